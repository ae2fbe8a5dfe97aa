import { showConfirm, showDialog } from '../../../../widgets/dialog';
import { timeText } from '../data/day_texts';
import styles from './prompts.module.css';

/** Asks whether to go on with the unsaved changes of an earlier edit. Returns nothing when the user goes back. */
export const offerDraft = (savedAt: Date) =>
  showDialog<boolean>({
    title: '检测到本地暂存',
    message: `是否恢复上次未保存的路书数据，保存时间：\n${timeText(savedAt)}`,
    choices: [
      { label: '放弃暂存数据', value: false },
      { label: '恢复本地数据', value: true },
    ],
    hasButtons: true,
    dismissible: false,
  });

/** Asks whether the changes to a trip that the server no longer has shall become a new trip. */
export const offerNewTrip = (refusal: string, otherwise = '取消') =>
  showDialog<boolean>({
    title: refusal,
    message: '您的更改还在手机上，可以另存为一份新路书。',
    choices: [
      { label: otherwise, value: false },
      { label: '另存为新路书', value: true },
    ],
    hasButtons: true,
    hasCross: true,
  });

/** Asks what to do with unsaved changes. Returns nothing when the user stays in the editor. */
export const askBeforeLeaving = () =>
  showDialog<'directExit' | 'saveAndExit'>({
    title: '退出编辑？',
    message: (
      <>
        您正在编辑路书，确定要退出吗？
        <span className={styles.warning}>直接退出将丢失未保存的更改。</span>
      </>
    ),
    choices: [
      { label: '直接退出', value: 'directExit' },
      { label: '保存并退出', value: 'saveAndExit' },
    ],
    hasButtons: true,
    hasCross: true,
  });

/** Asks where to go after saving. */
export const showSaved = () =>
  showDialog<'continueEdit' | 'viewTrip'>({
    role: 'dialog',
    title: '保存成功',
    message: <img src="/images/trip_saved.svg" alt="" className={styles.picture} />,
    choices: [
      { label: '继续编辑', value: 'continueEdit' },
      { label: '查看路书', value: 'viewTrip' },
    ],
    hasButtons: true,
  });

export const confirmOverwrite = () =>
  showConfirm({
    title: '路书已有新的修改',
    message: '您打开编辑后，这份路书又被保存过。继续保存会覆盖那些修改。',
    confirm: '覆盖保存',
    isDanger: true,
    hasButtons: true,
  });

/** Asks whether to delete a part of the trip. */
export const confirmDeletion = (title: string) =>
  showConfirm({ title, confirm: '确认', hasButtons: true, dismissible: false });
