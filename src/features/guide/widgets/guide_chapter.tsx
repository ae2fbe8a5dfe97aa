import { CircleX } from 'lucide-react';
import { type CSSProperties, useEffect, useState } from 'react';
import type { GuideItem } from '../data/guide_content';
import styles from './guide_chapter.module.css';
import { GuidePictures } from './guide_pictures';

interface Props {
  items: readonly GuideItem[];
  onClose: () => void;
}

/** A chapter of the guide over the dimmed page. Each item fills a page, and a swipe shows the next one. */
export function GuideChapter({ items, onClose }: Props) {
  const [index, setIndex] = useState(0);
  useEffect(() => {
    for (const url of items[index + 1]?.images ?? []) new Image().src = url;
  }, [items, index]);

  return (
    <div className={styles.overlay} data-careful>
      <button type="button" className={styles.shade} aria-label="关闭指南" onClick={onClose} />
      <div className={styles.card} role="dialog" aria-label={items[index]?.title}>
        <div
          className={styles.pager}
          onScroll={event => {
            const { scrollLeft, clientWidth } = event.currentTarget;
            if (event.target === event.currentTarget) setIndex(Math.round(scrollLeft / clientWidth));
          }}
        >
          {items.map(item => (
            <section key={item.title} className={styles.item}>
              <div className={styles.content}>
                <GuidePictures images={item.images} />
                <h2 className={styles.title}>{item.title}</h2>
                <p className={styles.text}>{item.text}</p>
              </div>
            </section>
          ))}
        </div>
        <div
          className={styles.track}
          role="progressbar"
          aria-label="进度"
          aria-valuemin={1}
          aria-valuemax={items.length}
          aria-valuenow={index + 1}
          style={{ '--count': items.length, '--index': index } as CSSProperties}
        />
      </div>
      <button type="button" className={styles.close} aria-label="关闭" onClick={onClose}>
        <CircleX strokeWidth={1.3} />
      </button>
    </div>
  );
}
