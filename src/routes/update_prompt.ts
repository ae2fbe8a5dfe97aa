import { useEffect } from 'react';
import { agreementStatusProvider } from '../features/agreement/data/agreement_status';
import type { AppUpdateLog } from '../features/profile/data/app_update_log';
import { appUpdatePromptProvider } from '../features/profile/data/app_update_prompt';
import { nav } from '../navigation/navigator';
import { useValue } from '../utils/notifier';
import { insist } from '../utils/promises';

/** Announces a newer release over the home tab: shortly after the start, or as soon as the user has agreed. */
export function useUpdatePrompt() {
  const { pendingPrompt } = useValue(appUpdatePromptProvider());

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
    if (pendingPrompt) announce(pendingPrompt);
  }, [pendingPrompt]);
}

/** Without the user's consent this does nothing. */
function checkAtHome() {
  if (nav.tab === '/home') appUpdatePromptProvider().checkForStartupPrompt();
}

async function announce(release: AppUpdateLog) {
  const { AppUpdatePromptDialog } = await insist(() => import('../features/profile/widgets/app_update_prompt_dialog'));
  if (nav.entries[0]?.path !== 'shell') return; // a link has replaced the tabs meanwhile
  await appUpdatePromptProvider().markPromptDisplayed(release);
  await AppUpdatePromptDialog.show(release);
}
