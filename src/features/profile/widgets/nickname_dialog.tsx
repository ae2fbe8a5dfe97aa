import { useEffect, useRef, useState } from 'react';
import { toldElsewhere } from '../../../navigation/error_toasts';
import { nav } from '../../../navigation/navigator';
import { useValue } from '../../../utils/notifier';
import { toast } from '../../../utils/toast';
import { Button, ButtonRow } from '../../../widgets/button';
import { DialogCard } from '../../../widgets/dialog';
import { TextInput } from '../../../widgets/text_input';
import { onUserGone } from '../../auth/data/user_session';
import { whileLoggedIn } from '../../auth/widgets/log_in_first';
import { profileEditProvider } from '../data/profile_edit';
import styles from './nickname_dialog.module.css';

/** Lets the user enter another name. Closes once the name is stored, or when the user cancels. */
export const askNickname = (nickname: string) =>
  nav.show<void>(close => <NicknameDialog nickname={nickname} onClose={() => close()} />);

function NicknameDialog({ nickname, onClose }: { nickname: string; onClose: () => void }) {
  const notifier = profileEditProvider();
  const { saving } = useValue(notifier);
  const [text, setText] = useState(nickname);
  const field = useRef<HTMLInputElement>(null);
  useEffect(() => {
    field.current?.focus();
  }, []);
  useEffect(() => onUserGone(() => onClose()), []); // the next user must neither read nor save it

  const confirm = async () => {
    if (!text.trim()) return toast.text('请输入昵称');
    const save = () => toldElsewhere(notifier, notifier.updateNickName(text.trim()), ({ message }) => message);
    if (!(await whileLoggedIn(save))) return;
    toast.success('修改成功');
    onClose();
  };
  return (
    <DialogCard title="修改昵称">
      <TextInput
        ref={field}
        className={styles.field}
        placeholder="输入新用户名"
        limit={20}
        text={text}
        onChange={setText}
      />
      <ButtonRow className={styles.buttons}>
        <Button look="grey" onClick={onClose}>
          取消
        </Button>
        <Button isBusy={saving} onClick={confirm}>
          确定
        </Button>
      </ButtonRow>
    </DialogCard>
  );
}
