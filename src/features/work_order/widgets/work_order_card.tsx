import { useRef } from 'react';
import { Skeleton } from '../../../widgets/skeleton';
import { useHold } from '../../../widgets/use_hold';
import type { WorkOrderItem } from '../data/work_order_models';
import { StatusTag } from './status_tag';
import styles from './work_order_card.module.css';

interface Props {
  ticket: WorkOrderItem;
  onOpen: () => void;
  /** A finger has rested on it. */
  onHold: () => void;
}

/** A ticket in the list, with the beginning of its reply. */
export function WorkOrderCard({ ticket, onOpen, onHold }: Props) {
  const card = useRef<HTMLButtonElement>(null);
  useHold(card, onHold);
  return (
    <button ref={card} type="button" className={styles.card} onClick={onOpen}>
      <span className={styles.facts}>
        <StatusTag status={ticket.status} />
        {ticket.createTime}
      </span>
      <span className={styles.content}>{ticket.content}</span>
      {ticket.reply && (
        <span className={styles.reply}>
          <b>回复：</b>
          {ticket.reply}
        </span>
      )}
    </button>
  );
}

export const WorkOrderCardSkeletons = () => (
  <>
    {[1, 2, 3, 4, 5].map(card => (
      <div key={card} className={styles.card}>
        <div className={styles.facts}>
          <Skeleton width="1.1rem" height="0.38rem" />
          <Skeleton width="2.4rem" height="0.24rem" />
        </div>
        <Skeleton height="0.28rem" className={styles.line} />
        <Skeleton width="60%" height="0.28rem" className={styles.line} />
      </div>
    ))}
  </>
);
