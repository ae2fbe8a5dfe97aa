import { systemLauncherProvider } from '../../../services/system_launcher';
import { toast } from '../../../utils/toast';

export const AppUpdateActionHelper = {
  /** Opens the operator's page for the newest version. */
  handleUpdateTap: async () => {
    if (!(await systemLauncherProvider().openInSystemBrowser())) toast.text('无法打开更新链接，请稍后重试');
  },
};
