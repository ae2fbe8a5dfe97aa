import { Tag } from '../../../widgets/tag';

/** How far the operator is with a ticket. */
export function StatusTag({ status }: { status: number }) {
  if (status === 0 || status === 1) return <Tag>处理中</Tag>;
  if (status === 2 || status === 3) return <Tag tone="green">已完成</Tag>;
  return <Tag tone="grey">未知</Tag>;
}
