import { useRef } from 'react';
import { Skeleton } from '../../../widgets/skeleton';
import { useHold } from '../../../widgets/use_hold';
import type { WorkOrderItem } from '../data/work_order_models';
import styles from './ticket_card.module.css';
import { TicketFacts, TicketFactsSkeleton } from './ticket_facts';

interface Props {
  ticket: WorkOrderItem;
  onOpen: () => void;
  /** Called after a long press on the card. */
  onHold: () => void;
}

/** A ticket in the list, with the beginning of its reply. */
export function TicketCard({ ticket, onOpen, onHold }: Props) {
  const card = useRef<HTMLButtonElement>(null);
  useHold(card, onHold);
  return (
    <button ref={card} type="button" className={styles.card} onClick={onOpen}>
      <TicketFacts ticket={ticket} />
      <span className={styles.content} data-lines="2">
        {ticket.content}
      </span>
      {ticket.reply && (
        <span className={styles.reply} data-lines="1">
          <b>回复：</b>
          {ticket.reply}
        </span>
      )}
    </button>
  );
}

export const TicketCardSkeletons = () => (
  <>
    {[1, 2, 3, 4, 5].map(card => (
      <div key={card} className={styles.card}>
        <TicketFactsSkeleton />
        <Skeleton height="0.28rem" className={styles.line} />
        <Skeleton width="60%" height="0.28rem" className={styles.line} />
      </div>
    ))}
  </>
);
