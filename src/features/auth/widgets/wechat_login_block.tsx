import { useEffect, useState } from 'react';
import { withLoadingToast } from '../../../navigation/loading_toast';
import { nav } from '../../../navigation/navigator';
import { useEntry } from '../../../navigation/page_hooks';
import { tokenOf } from '../../../services/stored_login';
import { WeChatEnvUtil } from '../../../services/wechat_env_util';
import { flagOf } from '../../../utils/json';
import { useValue } from '../../../utils/notifier';
import { attempt } from '../../../utils/promises';
import { toast } from '../../../utils/toast';
import { authApiProvider } from '../data/auth_api';
import { WeChatLoginNotifier } from '../data/wechat_login';
import styles from './wechat_login_block.module.css';

interface Props {
  ensureAgreed: () => Promise<boolean>;
  onLoggedIn: () => void;
}

/** The login with WeChat. Without WeChat the space stays empty, so that the form does not move. */
export function WeChatLoginBlock({ ensureAgreed, onLoggedIn }: Props) {
  const entry = useEntry();
  const isOpen = () => nav.entries.includes(entry);

  /** After a failure the page stays open. */
  const logIn = async (code: string, state: string) => {
    const api = authApiProvider();
    const answer = await attempt('WeChat login failed', () => withLoadingToast(api.loginByWeChat(code, state)));
    if (!answer?.data) return;
    const token = tokenOf(answer.data['token']);
    if (!token) toast.text('登录失败，请重试');
    else if (flagOf(answer.data['needBindPhone'])) {
      if (isOpen() && (await nav.push('/bind-phone', { token }))) onLoggedIn();
    } else if (await api.saveLoginSession(answer.data)) onLoggedIn();
    else toast.text('存储空间不足');
  };

  const [login] = useState(() => new WeChatLoginNotifier(logIn));
  useEffect(() => () => login.dispose(), [login]);
  const { available, inProgress } = useValue(login);

  const start = async () => {
    if (inProgress || !(await WeChatEnvUtil.ensureAvailable())) return;
    if (await ensureAgreed()) login.requestCode();
  };

  return (
    <div className={styles.block} style={{ visibility: available ? 'visible' : 'hidden' }}>
      <p className={styles.title}>其他登录方式</p>
      <button type="button" className={styles.icon} aria-label="微信登录" onClick={start}>
        <ChatBubbles />
      </button>
    </div>
  );
}

const ChatBubbles = () => (
  <svg viewBox="0 0 44 44" aria-hidden="true">
    <circle cx="22" cy="22" r="22" fill="#22c15e" />
    <path
      fill="#fff"
      d="M18.3 11.5c-5.5 0-9.8 3.6-9.8 8.2 0 2.6 1.4 4.8 3.6 6.3l-.9 2.9 3.4-1.8c1.1.4 2.3.6 3.6.6h.7a7.3 7.3 0 0 1-.3-2c0-4.4 4.1-7.7 9-7.8-1-3.7-4.8-6.4-9.3-6.4z"
    />
    <path
      fill="#fff"
      d="M27.9 19.4c-4.4 0-7.7 2.9-7.7 6.4s3.3 6.4 7.7 6.4c1 0 1.9-.1 2.7-.4l2.7 1.5-.7-2.4c1.8-1.2 2.9-3 2.9-5.1 0-3.5-3.3-6.4-7.6-6.4z"
    />
    <g fill="#22c15e">
      <circle cx="15" cy="17.4" r="1.25" />
      <circle cx="21.5" cy="17.4" r="1.25" />
      <circle cx="25.3" cy="24" r="1.05" />
      <circle cx="30.5" cy="24" r="1.05" />
    </g>
  </svg>
);
