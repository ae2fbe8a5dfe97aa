import { nav } from '../../../navigation/navigator';
import { useValue } from '../../../utils/notifier';
import { Button, ButtonRow } from '../../../widgets/button';
import { NetworkImageBox } from '../../../widgets/cached_image';
import { DialogCard } from '../../../widgets/dialog';
import { ListRow } from '../../../widgets/list_row';
import { destinationProvider } from '../data/destination_notifier';
import styles from './join_group_prompt.module.css';
import { PageLayer } from './page_layer';

/** Asks the user into the destination's WeChat groups. It stays while one of them is looked at. */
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
        <ul className={styles.groups}>
          {groups.map(({ wxGroupName = '', wxGroupQrImage = '', image = '' }, i) => (
            <ListRow
              key={wxGroupQrImage || i}
              icon={
                <span className={styles.picture}>
                  <NetworkImageBox imageUrl={image} width="100%" height="100%" />
                </span>
              }
              title={wxGroupName}
              onTap={() => nav.push('/destination/group-poster', { groupName: wxGroupName, wxGroupQrImage })}
            />
          ))}
        </ul>
        <p className={styles.hint}>点击上方按钮进群</p>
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
