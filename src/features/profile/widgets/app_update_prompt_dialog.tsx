import { showDialog } from '../../../widgets/dialog';
import { AppUpdateActionHelper } from '../data/app_update_action_helper';
import type { AppUpdateLog } from '../data/app_update_log';
import styles from './app_update_prompt_dialog.module.css';

/** Shows what is new in a newer release, and opens its download if the user wants. */
export const AppUpdatePromptDialog = {
  show: async ({ title, content }: AppUpdateLog) => {
    const isWanted = await showDialog<boolean>({
      title: title.trim() || '发现新版本',
      message: <p className={styles.notes}>{content.trim() || '当前有新版本可更新'}</p>,
      choices: [
        { label: '稍后再说', value: false },
        { label: '立即更新', value: true },
      ],
    });
    if (isWanted) await AppUpdateActionHelper.handleUpdateTap();
  },
};
