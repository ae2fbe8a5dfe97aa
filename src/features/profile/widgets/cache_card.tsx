import { nav } from '../../../navigation/navigator';
import { sizeText } from '../../../utils/size_text';
import { Button } from '../../../widgets/button';
import { NetworkImageBox } from '../../../widgets/cached_image';
import { Tag, Tags } from '../../../widgets/tag';
import type { CacheManageItem } from '../data/cached_items';
import styles from './cache_card.module.css';

interface Props {
  item: CacheManageItem;
  /** The download is being deleted. */
  isBusy: boolean;
  onRemove: () => void;
}

export const cacheSize = (bytes: number) => sizeText(bytes, ['K', 'M']);

/** A download. A tap beside its button opens what was downloaded. */
export function CacheCard({ item, isBusy, onRemove }: Props) {
  const { coverImage = '', displayTitle, displayCategory, totalBytes } = item.manifest;
  return (
    <li className={styles.card}>
      <NetworkImageBox imageUrl={coverImage.trim()} className={styles.cover} />
      <div className={styles.words}>
        <button type="button" className={styles.title} onClick={() => open(item)}>
          <span data-lines="2">{displayTitle || '--'}</span>
        </button>
        <Tags>
          {displayCategory && <Tag tone="grey">{displayCategory}</Tag>}
          <Tag tone="grey">{cacheSize(totalBytes)}</Tag>
        </Tags>
      </div>
      <Button
        look="outline"
        size="s"
        className={styles.remove}
        data-text-scale="fixed"
        disabled={isBusy}
        onClick={onRemove}
      >
        {isBusy ? '清理中' : '清除下载数据'}
      </Button>
    </li>
  );
}

function open({ rootType, manifest: { rootUid } }: CacheManageItem) {
  if (rootType === 'itinerary') nav.push('/trip/detail/browse', { tripUid: rootUid });
  else if (rootType === 'roadbook') nav.push('/roadbook/detail', { bookUid: rootUid });
  else if (rootType === 'article') nav.push('/roadbook/article', { articleUid: rootUid });
  else nav.push('/poi/detail', { poiUid: rootUid });
}
