import { type AppTextSizeLevel, textSizeLevels } from '../data/display_settings';
import styles from './text_size_segmented_control.module.css';

const labels: Record<AppTextSizeLevel, string> = { normal: '普通', large: '大', extraLarge: '特大' };

interface Props {
  level: AppTextSizeLevel;
  onChange: (level: AppTextSizeLevel) => void;
}

export function TextSizeSegmentedControl({ level, onChange }: Props) {
  return (
    <div className={styles.control} role="radiogroup" aria-label="字体大小">
      <div className={styles.thumb} style={{ transform: `translateX(${textSizeLevels.indexOf(level) * 100}%)` }} />
      {textSizeLevels.map(each => (
        // biome-ignore lint/a11y/useSemanticElements: a native radio cannot be drawn as a sliding segment
        <button
          key={each}
          type="button"
          role="radio"
          aria-checked={each === level}
          className={styles.segment}
          onClick={() => onChange(each)}
        >
          {labels[each]}
        </button>
      ))}
    </div>
  );
}
