import { useErrorToasts } from '../../../navigation/error_toasts';
import { storedNickname } from '../../../services/stored_login';
import { textOf } from '../../../utils/json';
import { useValue } from '../../../utils/notifier';
import { Button } from '../../../widgets/button';
import { ListRow } from '../../../widgets/list_row';
import { PageNav } from '../../../widgets/page_nav';
import { userSessionProvider } from '../../auth/data/user_session';
import { profileEditProvider } from '../data/profile_edit';
import { AvatarPreview } from '../widgets/avatar_preview';
import { changeAvatar } from '../widgets/change_avatar';
import { askNickname } from '../widgets/nickname_dialog';
import { useBackToProfile } from '../widgets/use_back_to_profile';
import styles from './profile_edit_page.module.css';

/** The user's picture and name. */
export default function ProfileEditPage() {
  const { loggedIn, userInfo } = useValue(userSessionProvider());
  const back = useBackToProfile();
  useErrorToasts(profileEditProvider(), ({ message }) => message);
  const nickname = storedNickname();
  return (
    <>
      <PageNav title="编辑资料" />
      {loggedIn ? (
        <ul className={styles.rows}>
          <ListRow
            title="头像"
            trailing={<AvatarPreview url={textOf(userInfo?.['avatarUrl']) ?? ''} />}
            onTap={changeAvatar}
          />
          <ListRow
            title="昵称"
            trailing={
              <span className={styles.name} data-lines="1">
                {nickname || '--'}
              </span>
            }
            onTap={() => askNickname(nickname)}
          />
        </ul>
      ) : (
        <div className={styles.nobody}>
          <Button look="plain" size="l" onClick={back}>
            请先登录
          </Button>
        </div>
      )}
    </>
  );
}
