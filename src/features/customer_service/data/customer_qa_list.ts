import { type Loadable, Notifier, provider } from '../../../utils/notifier';
import { oneAtATime } from '../../../utils/promises';
import { type CustomerQa, type CustomerServiceApi, customerServiceApiProvider } from './customer_service_api';

interface CustomerQaListState extends Loadable<readonly CustomerQa[]> {
  readonly errorMessage?: string;
}

/** The common questions. Once loaded, they are kept until the app ends. */
export class CustomerQaListNotifier extends Notifier<CustomerQaListState> {
  constructor(private readonly api: Pick<CustomerServiceApi, 'getCustomerQaList'>) {
    super({ status: 'loading' });
  }
  /** Never rejects: a failure becomes a message. */
  readonly load = oneAtATime(() => this.ask());
  private async ask() {
    if (this.state.value?.length) return;
    this.set({ status: 'loading', errorMessage: undefined });
    try {
      this.set({ status: 'loaded', value: await this.api.getCustomerQaList() });
    } catch (error) {
      console.debug(`The common questions were not loaded: ${error}`);
      this.set({ status: 'failed', errorMessage: '加载常见问题失败，请稍候重试', error });
    }
  }
}

export const customerQaListProvider = provider(() => new CustomerQaListNotifier(customerServiceApiProvider()));
