import { ChevronLeft, Ellipsis, Share2 } from 'lucide-react';
import type { ReactNode } from 'react';
import { nav } from '../navigation/navigator';
import { useEntry } from '../navigation/page_hooks';
import styles from './page_nav.module.css';

interface Props extends RightProps {
  title: string;
  /** Shown in place of the title, such as tabs. */
  children?: ReactNode;
  /** Called by the back button. Without it the page closes; if no page is below, the home tab opens. */
  onBack?: () => void;
  /** White text on a transparent bar. */
  isClear?: boolean;
}
interface RightProps {
  showShare?: boolean;
  onShare?: () => void;
  showMore?: boolean;
  onMore?: () => void;
  /** The page's own item; it takes the place of "more" and "share". */
  rightItem?: ReactNode;
  onRightTap?: () => void;
}

/** The white top bar of pushed pages. */
export function PageNav({ title, children, onBack, isClear = false, ...right }: Props) {
  const isTab = useEntry().path === 'shell';
  return (
    <header className={`${styles.bar} ${isClear ? styles.clear : ''}`}>
      <AppCaptureTitle />
      {children ? (
        <div className={styles.middle}>{children}</div>
      ) : (
        <h1 className={styles.title} data-lines="1">
          {title}
        </h1>
      )}
      <div className={styles.left}>{(onBack || !isTab) && <BackNavItem onTap={onBack ?? (() => nav.pop())} />}</div>
      <div className={styles.right}>
        <RightItem {...right} />
      </div>
    </header>
  );
}

function RightItem({ rightItem, onRightTap, showMore, onMore, showShare, onShare }: RightProps) {
  if (rightItem && onRightTap)
    return (
      <button type="button" className={styles.item} onClick={onRightTap}>
        {rightItem}
      </button>
    );
  if (rightItem) return <div className={styles.item}>{rightItem}</div>;
  if (showMore) return <MoreNavItem onTap={onMore} />;
  if (showShare) return <ShareNavItem onTap={onShare} />;
  return null;
}

interface ItemProps {
  onTap?: () => void;
}

/** These buttons take the colour of the text around them, so that they can also lie over a picture. */
export const BackNavItem = ({ onTap }: ItemProps) => (
  <button type="button" className={styles.item} aria-label="返回" onClick={onTap}>
    <ChevronLeft size={30} strokeWidth={1.7} />
  </button>
);
export const ShareNavItem = ({ onTap }: ItemProps) => (
  <button type="button" className={styles.item} aria-label="分享" onClick={onTap}>
    <Share2 size={20} strokeWidth={1.8} />
  </button>
);
const MoreNavItem = ({ onTap }: ItemProps) => (
  <button type="button" className={styles.item} aria-label="更多" onClick={onTap}>
    <Ellipsis size={26} />
  </button>
);

/** The app's name in small type under the status bar: it stays readable on screenshots that users share. */
const AppCaptureTitle = () => (
  <div className={styles.caption} aria-hidden="true">
    栖岚驿旅行
  </div>
);
