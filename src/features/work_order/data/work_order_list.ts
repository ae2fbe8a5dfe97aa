import { messageFor } from '../../../network/api_exception';
import { unlessDone } from '../../../services/send_once';
import { OwnListNotifier } from '../../auth/data/own_list';
import type { WorkOrderApi } from './work_order_api';
import type { WorkOrderItem } from './work_order_models';

/** The loaded tickets of the user. */
export class WorkOrderListNotifier extends OwnListNotifier<WorkOrderItem> {
  constructor(private readonly api: Pick<WorkOrderApi, 'getPage' | 'delete' | 'changed'>) {
    super({});
  }
  protected ask(pageNum: number) {
    return this.api.getPage(pageNum);
  }
  protected keyOf({ workOrderId }: WorkOrderItem) {
    return workOrderId;
  }
  protected override messageOf(error: unknown) {
    return messageFor(error, super.messageOf(error));
  }

  /** Deletes a ticket. If the server's answer is lost, its list shows whether the ticket is gone. */
  async delete({ workOrderId }: WorkOrderItem) {
    const { total } = this.state;
    const isThere = () => this.state.items.some(item => item.workOrderId === workOrderId);
    const isGone = async () => Boolean(await this.refresh()) && this.state.total < total && !isThere();
    await unlessDone(this.api.delete(workOrderId), isGone);
    const items = this.state.items.filter(item => item.workOrderId !== workOrderId);
    this.set({ items, total: total - 1 });
    this.api.changed.emit();
  }
}
