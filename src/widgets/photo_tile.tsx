import { X } from 'lucide-react';
import type { MouseEvent, ReactNode } from 'react';
import { NetworkImageBox } from './cached_image';
import styles from './photo_tile.module.css';

interface Props {
  /** A web address, or the path of a file on the device. Without it, only the children show. */
  imageUrl?: string;
  /** Such as "照片2". */
  label: string;
  onTap?: () => void;
  onRemove: () => void;
  /** What lies over the photo. */
  children?: ReactNode;
}

/** When a photo was last taken out. */
let removedAt = Number.NEGATIVE_INFINITY;

/** A photo that the user has added, and the way to take it out again. It is a square as wide as its place. */
export function PhotoTile({ imageUrl, label, onTap, onRemove, children }: Props) {
  const content = (
    <>
      {imageUrl !== undefined && <NetworkImageBox imageUrl={imageUrl} height="100%" />}
      {children}
    </>
  );
  const remove = ({ timeStamp }: MouseEvent) => {
    if (timeStamp - removedAt < 500) return; // the next photo has just slid under the finger
    removedAt = timeStamp;
    onRemove();
  };
  return (
    <div className={styles.tile}>
      {onTap ? (
        <button type="button" className={styles.photo} aria-label={label} onClick={onTap}>
          {content}
        </button>
      ) : (
        <div className={styles.photo}>{content}</div>
      )}
      <button type="button" className={styles.remove} aria-label={`删除${label}`} onClick={remove}>
        <X size={14} />
      </button>
    </div>
  );
}
