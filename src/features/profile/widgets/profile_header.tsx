import { nav } from '../../../navigation/navigator';
import { storedNickname } from '../../../services/stored_login';
import { textOf } from '../../../utils/json';
import { Avatar } from '../../../widgets/avatar';
import { Button } from '../../../widgets/button';
import type { ProfileState } from '../data/profile';
import styles from './profile_header.module.css';

interface Props {
  profile: ProfileState;
  onLogin: () => void;
}

/** The logged-in user, or a button to log in. */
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
      <Avatar url={text('avatarUrl')} className={styles.avatar} />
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
