import { expect, test, vi } from 'vitest';
import { freshDevice, logInAs } from '../../../testing/device';
import { Events } from '../../../utils/events';
import { WorkOrderListNotifier } from './work_order_list';
import { WorkOrderItem } from './work_order_models';

test('a ticket that is gone although the answer was lost counts as deleted, one that is still there does not', async () => {
  await freshDevice();
  await logInAs(1);
  let stored = ['1', '2'].map(workOrderId => WorkOrderItem.fromJson({ workOrderId }));
  const remove = vi.fn(async () => {
    throw new Error('connection reset');
  });
  const tickets = new WorkOrderListNotifier({
    getPage: async () => ({ data: stored, total: stored.length }),
    delete: remove,
    changed: new Events(),
  });
  await tickets.refresh();
  const [ticket] = stored as [WorkOrderItem, WorkOrderItem];
  await expect(tickets.delete(ticket)).rejects.toThrow('connection reset');
  stored = stored.slice(1);
  await tickets.delete(ticket);
  expect(tickets.state.items).toEqual(stored);
});
