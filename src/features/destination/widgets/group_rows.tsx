import { nav } from '../../../navigation/navigator';
import { NetworkImageBox } from '../../../widgets/cached_image';
import { ListRow } from '../../../widgets/list_row';
import type { DestinationGroup } from '../data/chat_group_models';
import styles from './group_rows.module.css';

/** WeChat groups; each leads to its QR code. */
export const GroupRows = ({ groups }: { groups: readonly DestinationGroup[] }) => (
  <div>
    <ul className={styles.groups}>
      {groups.map(({ wxGroupName = '', wxGroupQrImage = '', image = '' }, i) => (
        <ListRow
          key={wxGroupQrImage || i}
          icon={<NetworkImageBox imageUrl={image} className={styles.picture} />}
          title={wxGroupName}
          onTap={() => nav.push('/destination/group-poster', { groupName: wxGroupName, wxGroupQrImage })}
        />
      ))}
    </ul>
    <p className={styles.hint}>点击上方按钮进群</p>
  </div>
);
