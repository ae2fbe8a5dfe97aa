import { useEffect, useSyncExternalStore } from 'react';
import { agreementStatusProvider } from '../features/agreement/data/agreement_status';
import type { AppUpdateLog } from '../features/profile/data/app_update_log';
import { appUpdatePromptProvider } from '../features/profile/data/app_update_prompt';
import { nav } from '../navigation/navigator';
import { useValue } from '../utils/notifier';
import { insist } from '../utils/promises';

/**
 * Looks for a newer release shortly after the start, or as soon as the user has agreed. The message waits until nothing
 * covers the tabs, so that it does not interrupt anybody.
 */
export function useUpdatePrompt() {
  const { pendingPrompt } = useValue(appUpdatePromptProvider());
  const isUncovered = useSyncExternalStore(nav.subscribe, () => nav.top.path === 'shell');

  useEffect(() => {
    const agreement = agreementStatusProvider();
    const timer = setTimeout(checkAtHome, 800);
    const end = agreement.subscribe(() => agreement.state.agreed && checkAtHome());
    return () => {
      clearTimeout(timer);
      end();
    };
  }, []);

  useEffect(() => {
    if (!pendingPrompt || !isUncovered) return;
    let isStill = true;
    announce(pendingPrompt, () => isStill);
    return () => {
      isStill = false;
    };
  }, [pendingPrompt, isUncovered]);
}

/** Without the user's consent this does nothing. */
function checkAtHome() {
  if (nav.tab === '/home') appUpdatePromptProvider().checkForStartupPrompt();
}

async function announce(release: AppUpdateLog, isUncovered: () => boolean) {
  const { AppUpdatePromptDialog } = await insist(() => import('../features/profile/widgets/app_update_prompt_dialog'));
  if (!isUncovered()) return;
  appUpdatePromptProvider().markPromptDisplayed(release);
  await AppUpdatePromptDialog.show(release);
}
