import { useLayoutEffect, useRef, useState } from 'react';
import styles from './coord_notice_bar.module.css';

/** Reminds the user to check the place on the map. A text that is wider than the screen moves sideways. */
export function CoordNoticeBar() {
  const line = useRef<HTMLParagraphElement>(null);
  const [isMoving, setMoving] = useState(false);
  useLayoutEffect(() => {
    const { scrollWidth = 0, clientWidth = 0 } = line.current ?? {};
    setMoving(scrollWidth > clientWidth);
  }, []);
  return (
    <p ref={line} className={`${styles.bar} ${isMoving ? styles.moving : ''}`}>
      <Notice />
      {isMoving && <Notice isCopy />}
    </p>
  );
}

const Notice = ({ isCopy = false }) => (
  <span className={styles.text} aria-hidden={isCopy}>
    为确保导航准确，填写坐标后请点击下方“<u>查看位置</u>”，核对地点是否正确。
  </span>
);
