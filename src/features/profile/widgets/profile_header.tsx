import { UserRound } from 'lucide-react';
import { nav } from '../../../navigation/navigator';
import { storedNickname } from '../../../services/stored_login';
import { textOf } from '../../../utils/json';
import { Button } from '../../../widgets/button';
import { AppCachedNetworkImage } from '../../../widgets/cached_image';
import type { ProfileState } from '../data/profile';
import styles from './profile_header.module.css';

interface Props {
  profile: ProfileState;
  onLogin: () => void;
}

/** Who is logged in, or the way to log in. */
export function ProfileHeader({ profile: { loggedIn, userInfo }, onLogin }: Props) {
  const text = (name: string) => textOf(userInfo?.[name]) ?? '';
  if (!loggedIn)
    return (
      <Button look="plain" size="l" className={styles.login} onClick={onLogin}>
        点击登录
      </Button>
    );
  return (
    <header className={styles.header}>
      <Avatar url={text('avatarUrl')} />
      <div className={styles.words}>
        <p className={styles.name}>{storedNickname() || '--'}</p>
        <p className={styles.id}>ID: {text('identify') || '--'}</p>
      </div>
      <button type="button" className={styles.edit} onClick={() => nav.push('/profile/edit')}>
        编辑资料
      </button>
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
