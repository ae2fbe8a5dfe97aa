import { messageFor } from '../../../network/api_exception';
import { OwnListNotifier } from '../../auth/data/own_list';
import type { WorkOrderApi } from './work_order_api';
import type { WorkOrderItem } from './work_order_models';

/** What the user has told the operator, as far as it is loaded. */
export class WorkOrderListNotifier extends OwnListNotifier<WorkOrderItem> {
  constructor(private readonly api: Pick<WorkOrderApi, 'getPage' | 'delete'>) {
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

  /** Fails as the call does. The list is asked for again afterwards. */
  async delete({ workOrderId }: WorkOrderItem) {
    await this.api.delete(workOrderId);
    const { items, total } = this.state;
    this.set({ items: items.filter(item => item.workOrderId !== workOrderId), total: total - 1 });
    this.refresh();
  }
}
