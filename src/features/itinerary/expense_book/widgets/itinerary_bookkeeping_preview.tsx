/*
 * Shows a card with the total and the latest bills, or an invitation to start when there are none.
 * The total is in the settlement currency, but each bill keeps its own currency. The whole list is
 * one button that calls `onOpen`; the empty state and the button in the title call `onAdd`.
 */
import { NotebookPen, ReceiptText } from 'lucide-react';
import { longDate } from '../../../../utils/date_texts';
import { Button } from '../../../../widgets/button';
import { SectionCard } from '../../../../widgets/section_card';
import type { BookkeepingPreview } from '../data/bookkeeping_models';
import { priceIn } from '../data/money_texts';
import styles from './itinerary_bookkeeping_preview.module.css';

interface Props {
  preview: BookkeepingPreview | undefined;
  /** Opens the book at its bills. */
  onOpen: () => void;
  /** Opens the book to add a new bill. */
  onAdd: () => void;
}

/** The cost of a trip or a roadbook so far, with the latest bills. */
export function ItineraryBookkeepingPreview({ preview, onOpen, onAdd }: Props) {
  // A missing preview and one without bills look the same from here on: both lead to the empty
  // state and to "开始记账".
  const bills = preview?.previewList ?? [];
  return (
    <SectionCard
      title="旅行记账"
      trailing={
        <Button look="secondary" size="s" onClick={onAdd}>
          <NotebookPen size={14} />
          {bills.length ? '记一笔' : '开始记账'}
        </Button>
      }
    >
      {preview && bills.length > 0 ? (
        <button type="button" className={styles.bills} onClick={onOpen}>
          <Row className={styles.total} left="总计" right={priceIn(preview.settlementCurrency, preview.total)} />
          {bills.map(({ uid, spentAt, currency, val }, i) => (
            <Row key={uid || i} left={longDate(spentAt)} right={priceIn(currency, val)} />
          ))}
        </button>
      ) : (
        <button type="button" className={styles.empty} onClick={onAdd}>
          <ReceiptText size={30} strokeWidth={1.4} />
          暂无旅行记账记录
        </button>
      )}
    </SectionCard>
  );
}

/**
 * The empty default keeps the word "undefined" out of the class of a bill's row. These are spans
 * because the rows stand inside a button, which may not contain block elements.
 */
const Row = ({ className = '', left, right }: { className?: string; left: string; right: string }) => (
  <span className={`${styles.row} ${className}`}>
    <span>{left}</span>
    <span>{right}</span>
  </span>
);
