import { UserRound } from 'lucide-react';
import { nav } from '../../../routes/navigator';
import { textOf } from '../../../utils/json';
import { useValue } from '../../../utils/notifier';
import { AppCachedNetworkImage } from '../../../widgets/cached_image';
import { userSessionProvider } from '../../auth/data/user_session';
import styles from './profile_header.module.css';

/** Who is logged in, or the way to log in. */
export function ProfileHeader() {
  const session = userSessionProvider();
  const { loggedIn, userInfo } = useValue(session);
  const text = (name: string) => textOf(userInfo?.[name]) ?? '';

  const logIn = async () => {
    await nav.push('/auth');
    session.refresh();
  };

  if (!loggedIn)
    return (
      <button type="button" className={styles.login} onClick={logIn}>
        点击登录
      </button>
    );
  return (
    <header className={styles.header}>
      <Avatar url={text('avatarUrl')} />
      <div className={styles.words}>
        <p className={styles.name}>{text('nickName') || '--'}</p>
        <p className={styles.id}>ID: {text('identify') || '--'}</p>
      </div>
    </header>
  );
}

function Avatar({ url }: { url: string }) {
  const person = <UserRound size={30} />;
  return (
    <div className={styles.avatar}>
      {url ? <AppCachedNetworkImage imageUrl={url} width="100%" height="100%" errorView={person} /> : person}
    </div>
  );
}
