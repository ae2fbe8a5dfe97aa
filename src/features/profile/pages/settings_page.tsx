import { useEffect, useState } from 'react';
import { withLoadingToast } from '../../../navigation/loading_toast';
import { nav } from '../../../navigation/navigator';
import { useEntry, useWhenOnTop } from '../../../navigation/page_hooks';
import { onReturningToForeground } from '../../../platform/lifecycle';
import { useValue } from '../../../utils/notifier';
import { toast } from '../../../utils/toast';
import { useBusy } from '../../../utils/use_busy';
import { showConfirm } from '../../../widgets/dialog';
import { ListRow } from '../../../widgets/list_row';
import { PageNav } from '../../../widgets/page_nav';
import { Tag } from '../../../widgets/tag';
import { userSessionProvider } from '../../auth/data/user_session';
import { cancelAccount, logOut } from '../data/leaving';
import { onlyOnPhone } from '../data/only_on_phone';
import { profileProvider } from '../data/profile';
import { PushSwitchNotifier } from '../data/push_switch';
import { useBackToProfile } from '../widgets/use_back_to_profile';
import styles from './settings_page.module.css';

export default function SettingsPage() {
  const loggedIn = useValue(userSessionProvider(), session => session.loggedIn);
  const hasNewVersion = useValue(profileProvider(), profile => profile.hasNewVersion);
  return (
    <>
      <PageNav title="设置" />
      <div className={styles.page}>
        <header className={styles.brand}>
          <img src="/images/app_icon.svg" alt="" />
          <h2>栖岚驿旅行</h2>
        </header>
        <ul className={styles.card}>
          <ListRow
            title="功能介绍"
            trailing={
              hasNewVersion && (
                <Tag tone="orange" isPill>
                  有新版本!
                </Tag>
              )
            }
            onTap={() => nav.push('/app-update-log')}
          />
          <ListRow title="关于栖岚驿" onTap={() => nav.push('/about-us')} />
          <ListRow title="服务协议及隐私政策" onTap={() => nav.push('/service-privacy')} />
          <PushRow />
        </ul>
        {loggedIn && <Leaving />}
      </div>
    </>
  );
}

function PushRow() {
  const [push] = useState(() => new PushSwitchNotifier());
  const { isBusy } = useValue(push);
  useWhenOnTop(() => push.read());
  useEffect(() => onReturningToForeground(() => push.read()), [push]);
  return <ListRow title="消息通知" isOn={push.isOn} isDisabled={isBusy} onTap={() => push.toggle()} />;
}

/** The buttons to log out and to cancel the account. */
function Leaving() {
  const entry = useEntry();
  const back = useBackToProfile();
  const [isLeaving, whileLeaving] = useBusy();
  const leave = async (work: Promise<string>, success: string) => {
    const problem = await whileLeaving(withLoadingToast(work));
    if (!nav.entries.includes(entry)) return;
    if (problem) return toast.text(problem);
    toast.success(success);
    back();
  };
  const goOut = async () => {
    const lost = onlyOnPhone();
    const message = ['退出后，手机上的这些内容会被删除：', ...lost].join('\n');
    if (
      !lost.length ||
      (await showConfirm({ title: '确定退出登录吗？', message, confirm: '退出登录', isDanger: true }))
    )
      await leave(logOut(), '退出登录成功');
  };
  const cancel = async () => {
    if ((await showConfirm(firstQuestion)) && (await showConfirm(secondQuestion)))
      await leave(cancelAccount(), '账号注销成功');
  };
  return (
    <>
      <button type="button" className={`${styles.card} ${styles.logout}`} disabled={isLeaving} onClick={goOut}>
        退出登录
      </button>
      <button type="button" className={styles.cancel} disabled={isLeaving} onClick={cancel}>
        注销账号
      </button>
    </>
  );
}

const firstQuestion = { title: '确认注销账号', message: '注销账号后将无法恢复,\n确定要注销吗？' };
const secondQuestion = {
  title: '注销账号',
  message: '账号内的所有数据将被清空。\n若再次登录，会重新创建新账号。\n确定要继续注销吗？',
  confirm: '确定注销',
  isDanger: true,
};
