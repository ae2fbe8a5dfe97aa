import { RefreshCw } from 'lucide-react';
import { nav } from '../../../navigation/navigator';
import { Button } from '../../../widgets/button';
import { TabRow } from '../../../widgets/tab_row';
import styles from './recommend_header.module.css';

export type RecommendKind = 'tours' | 'trips';

interface Props {
  kind: RecommendKind;
  onSelect: (kind: RecommendKind) => void;
  /** Fetches other trips. */
  onReplace: () => void;
}

const tabs = [
  { value: 'tours', label: '自驾小团' },
  { value: 'trips', label: '热门路书' },
] as const;

/** Stays under the search bar while the recommendations scroll. */
export const RecommendHeader = ({ kind, onSelect, onReplace }: Props) => (
  <div className={styles.place}>
    <div className={styles.header}>
      <TabRow className={styles.tabs} tabs={tabs} selected={kind} onSelect={onSelect} />
      {kind === 'trips' ? (
        <Button look="outline" size="s" onClick={onReplace}>
          <RefreshCw size={12} strokeWidth={2.4} />
          换一批
        </Button>
      ) : (
        <Button look="outline" size="s" onClick={() => nav.push('/package-tour-list')}>
          全部团期
        </Button>
      )}
    </div>
  </div>
);
