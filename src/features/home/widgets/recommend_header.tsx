import { RefreshCw } from 'lucide-react';
import type { ReactNode } from 'react';
import { nav } from '../../../navigation/navigator';
import styles from './recommend_header.module.css';

export type RecommendKind = 'tours' | 'trips';

interface Props {
  kind: RecommendKind;
  onSelect: (kind: RecommendKind) => void;
  /** Fetches other trips. */
  onReplace: () => void;
}

/** Stays under the search bar while the recommendations scroll. */
export const RecommendHeader = ({ kind, onSelect, onReplace }: Props) => (
  <div className={styles.place}>
    <div className={styles.header}>
      <div className={styles.tabs} role="tablist">
        <Tab label="自驾小团" isSelected={kind === 'tours'} onTap={() => onSelect('tours')} />
        <Tab label="热门路书" isSelected={kind === 'trips'} onTap={() => onSelect('trips')} />
      </div>
      {kind === 'trips' ? (
        <Action onTap={onReplace}>
          <RefreshCw size={12} strokeWidth={2.4} />
          换一批
        </Action>
      ) : (
        <Action onTap={() => nav.push('/package-tour-list')}>全部团期</Action>
      )}
    </div>
  </div>
);

const Tab = ({ label, isSelected, onTap }: { label: string; isSelected: boolean; onTap: () => void }) => (
  <button type="button" role="tab" aria-selected={isSelected} className={styles.tab} onClick={onTap}>
    {label}
    {isSelected && (
      <svg className={styles.line} viewBox="0 0 110 12" aria-hidden="true">
        <path d="M4 4c30 6 72 6 102 0" />
      </svg>
    )}
  </button>
);

const Action = ({ children, onTap }: { children: ReactNode; onTap: () => void }) => (
  <button type="button" className={styles.action} onClick={onTap}>
    <span>{children}</span>
  </button>
);
