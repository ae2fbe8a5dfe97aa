import { settings } from '../config/settings';
import { nav, pathOf, queryOf } from '../navigation/navigator';
import type { RoutebookOfflineProgressPageArgs } from '../navigation/route_types';
import { linkChannel } from '../platform/app_link';
import { Events } from '../utils/events';
import { provider } from '../utils/notifier';

const progressPath = '/routebook/offline-progress';

interface Target {
  path: string;
  /** Names of the values that a link may carry. Without the first value the link opens nothing. */
  values: string[];
}
const targets = new Map<string | undefined, Target>([
  ['destination-home', { path: '/destination', values: ['destUid'] }],
  ['package-tour-detail', { path: '/package-tour/detail', values: ['routeUid'] }],
  ['h5', { path: '/poi/website', values: ['url', 'title'] }],
  ['settings', { path: '/settings', values: [] }],
  ['offline-download', { path: progressPath, values: ['rootKey'] }],
]);

/** Opens pages for links from outside the app. */
export const AppLinkService = {
  /** The uid of the destination that a link leads to. */
  onDestinationOpened: new Events<string>(),

  /** Runs once, after the first frame: the host keeps the link that launched the app until it is asked. */
  initialize: provider(openLinksOfHost),
};

async function openLinksOfHost() {
  linkChannel.onCall('onLinkReceived', openExternalLink);
  openExternalLink(await linkChannel.invoke('getInitialLink').catch(() => undefined));
}

function openExternalLink(link: unknown) {
  const route = typeof link === 'string' ? tryMapExternalUri(link) : undefined;
  if (route) openResolvedRoute(route);
}

/** The address of the page that a link stands for; undefined for links that open nothing. */
export function tryMapExternalUri(link: string): string | undefined {
  const target = targets.get(targetName(link.trim()));
  if (!target) return undefined;
  const [required] = target.values;
  if (!required) return target.path;

  const given = queryOf(link);
  const values = target.values.map(name => [name, given.get(name)?.trim() ?? '']).filter(([, value]) => value);
  const query = new URLSearchParams(values);
  return query.has(required) ? `${target.path}?${query}` : undefined;
}

/** Split by hand: older Chromiums find no host in an address of the app's own scheme. */
function targetName(link: string): string | undefined {
  const [, origin = '', path = ''] = /^([^:/?#]+:\/\/[^/?#]*)\/?([^?#]*)/.exec(link) ?? [];
  const [first, second] = path.split('/');
  const { siteHost } = settings;
  const isSite = [`https://${siteHost}`, `https://www.${siteHost}`].includes(origin.toLowerCase());
  if (isSite) return first === 'open' ? second : undefined;
  return origin.toLowerCase() === 'oruvanta://open' ? first : undefined;
}

/** The progress of a download opens above the page that shows. Every other page replaces that page. */
export function openResolvedRoute(route: string) {
  const path = pathOf(route);
  const query = queryOf(route);
  if (!nav.knows(path)) nav.go('/home');
  else if (path === progressPath) pushProgress(route, query.get('rootKey'));
  else {
    const destUid = path === '/destination' && query.get('destUid');
    if (destUid) AppLinkService.onDestinationOpened.emit(destUid);
    nav.go(route);
  }
}
function pushProgress(route: string, rootKey: string | null) {
  const shown = nav.topPage;
  const isShown = shown?.path === progressPath && (shown.args as RoutebookOfflineProgressPageArgs).rootKey === rootKey;
  if (isShown) return;
  if (shown?.path === '/splash') nav.go('/home'); // the splash would close the page when its time is over
  nav.pushLocation(route);
}
