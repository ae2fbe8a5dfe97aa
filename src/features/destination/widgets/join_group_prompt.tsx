import { useValue } from '../../../utils/notifier';
import { Button, ButtonRow } from '../../../widgets/button';
import { DialogCard } from '../../../widgets/dialog';
import { destinationProvider } from '../data/destination_notifier';
import { GroupRows } from './group_rows';
import styles from './join_group_prompt.module.css';
import { PageLayer } from './page_layer';

/** Invites the user to the destination's WeChat groups. It stays open while the user looks at a group. */
export function JoinGroupPrompt() {
  const destination = destinationProvider();
  const { isShown, groups } = useValue(destination, ({ joinWxGroupPrompt, chatGroupList }) => ({
    isShown: joinWxGroupPrompt,
    groups: chatGroupList,
  }));
  if (!isShown) return null;
  const close = () => destination.closeWxGroupPrompt(false);
  return (
    <PageLayer onBack={close}>
      <DialogCard title="进群通知">
        <GroupRows groups={groups} />
        <ButtonRow className={styles.buttons}>
          <Button look="grey" onClick={() => destination.closeWxGroupPrompt(true)}>
            不再提示
          </Button>
          <Button onClick={close}>我知道了</Button>
        </ButtonRow>
      </DialogCard>
    </PageLayer>
  );
}
