import { Skeleton } from '../../../widgets/skeleton';
import { Tag } from '../../../widgets/tag';
import type { WorkOrderItem } from '../data/work_order_models';
import styles from './ticket_facts.module.css';

/** The state of a ticket, and when it was written. */
export const TicketFacts = ({ ticket: { status, createTime } }: { ticket: WorkOrderItem }) => (
  <span className={styles.facts}>
    <StatusTag status={status} />
    {createTime}
  </span>
);

function StatusTag({ status }: { status: number }) {
  if (status === 0 || status === 1) return <Tag>处理中</Tag>;
  if (status === 2 || status === 3) return <Tag tone="green">已完成</Tag>;
  return <Tag tone="grey">未知</Tag>;
}

export const TicketFactsSkeleton = () => (
  <div className={styles.facts}>
    <Skeleton width="1.1rem" height="0.4rem" />
    <Skeleton width="2.4rem" height="0.24rem" />
  </div>
);
