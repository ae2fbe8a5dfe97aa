import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { AppRoot } from './app_root';
import { AppConfig } from './config/app_config';
import { destinationProvider } from './features/destination/data/destination_notifier';
import { StartImage } from './features/splash/pages/splash_page';
import { closedPages, followHistory } from './navigation/browser_history';
import { ignoreHastyTaps } from './navigation/hasty_taps';
import { nav, type RouteTable } from './navigation/navigator';
import type { TripEditArgs } from './navigation/route_types';
import { exitApp, onBackKey } from './platform/lifecycle';
import { keepAppFiles } from './platform/offline_start';
import { fetchAllPages } from './routes/loaded_page';
import { AgreementBootstrap } from './services/agreement_bootstrap';
import { AppLinkService } from './services/app_link_service';
import { RestoreCoordinator, rootUidOf } from './services/restore_coordinator';
import { keptOwnerKey } from './services/stored_login';
import { privacyConsent } from './utils/privacy_consent';
import { attempt, delay } from './utils/promises';
import { StorageUtil } from './utils/storage_util';

/** Starts the app. Nothing here waits for the network or for an SDK. */
export async function bootstrapApp(routes: RouteTable) {
  AppConfig.init();
  const root = createRoot(document.getElementById('app') as HTMLElement);
  const slowStart = setTimeout(() => root.render(<StartImage />), 400);
  const isAgreed = await readConsent();
  clearTimeout(slowStart);
  nav.start(routes, firstLocation(), closedPages(keptOwnerKey));
  resumeEdit();
  followHistory(keptOwnerKey);
  ignoreHastyTaps();
  onBackKey(() => nav.back() || exitApp());
  flushSync(() => root.render(<AppRoot />)); // draws at once, so that a link that comes next finds the splash
  requestAnimationFrame(() => {
    AppLinkService.onDestinationOpened.listen(uid => destinationProvider().switchDestination(uid));
    AppLinkService.initialize();
    if (isAgreed) AgreementBootstrap.ensureInitialized();
  });
  await delay(5000); // the first page has its content by then
  attempt('The app is not kept', keepAppFiles);
  fetchAllPages();
}

async function readConsent(): Promise<boolean> {
  try {
    await StorageUtil.init();
    return privacyConsent.isGiven();
  } catch (error) {
    console.debug(`Storage init failed: ${error}`);
    return false;
  }
}

/** After a reload an editor may be open again, also below other pages. It gets its interrupted edit back. */
function resumeEdit() {
  const editor = nav.entries.find(({ path }) => path === '/trip/edit');
  if (editor) RestoreCoordinator.instance.resume(rootUidOf(editor.args as TripEditArgs));
}

function firstLocation() {
  const { pathname, search } = location;
  return pathname === '/' && !search ? '/splash' : pathname + search;
}
