import { ChevronDown, Pin } from 'lucide-react';
import { nav } from '../../../navigation/navigator';
import { openDocument } from '../../../navigation/open_document';
import { useValue } from '../../../utils/notifier';
import { toast } from '../../../utils/toast';
import { Button } from '../../../widgets/button';
import { ListRow } from '../../../widgets/list_row';
import { showPictures } from '../../../widgets/show_pictures';
import type { DestinationChatGroupNotifier } from '../data/chat_group';
import type { DestinationChatStickyItem } from '../data/chat_group_models';
import { openGroupDocument } from '../data/group_document';
import styles from './pinned_items.module.css';

interface Props {
  chat: DestinationChatGroupNotifier;
  destName: string;
}

/** The items that are pinned in a chat group. */
export function PinnedItems({ chat, destName }: Props) {
  const { stickyList, stickyExpand } = useValue(chat);
  if (!stickyList.length) return null;
  const shown = stickyList.slice(0, { one: 1, three: 3, all: undefined }[stickyExpand]);
  const isWhole = shown.length === stickyList.length;
  return (
    <section className={styles.pinned}>
      <ul>
        {shown.map((item, i) => (
          <ListRow key={i} icon={<Pin size={16} />} title={item.content} isOneLine onTap={() => open(item, destName)} />
        ))}
      </ul>
      {stickyList.length > 1 && (
        <Button look="plain" size="s" className={styles.toggle} onClick={() => chat.toggleStickyExpand()}>
          {isWhole ? '收起' : '查看全部'}
          <ChevronDown size={14} className={isWhole ? styles.up : undefined} />
        </Button>
      )}
    </section>
  );
}

/** An item without an address opens nothing. */
function open(item: DestinationChatStickyItem, destName: string) {
  const { type, articleUid, tripUid, imageList, destUid, pdfUrl } = item;
  if (type === 'article' && articleUid) nav.push('/roadbook/article', { articleUid });
  if (type === 'trip' && tripUid) nav.push('/trip/detail/browse', { tripUid });
  if (type === 'image') showPictures(imageList);
  if (type === 'dest_article' && destUid) nav.push('/destination/strategy', { countryUid: destUid, destName });
  if (type === 'pdf' && pdfUrl)
    openDocument(isAwaited => openGroupDocument(pdfUrl, isAwaited), { failure: '文件加载失败' });
  if (type === 'gzh' || type === 'sph') toast.text('请在微信中打开');
}
