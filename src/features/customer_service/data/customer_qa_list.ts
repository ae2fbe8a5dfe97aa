import { type Loadable, Notifier, provider } from '../../../utils/notifier';
import { type CustomerQa, type CustomerServiceApi, customerServiceApiProvider } from './customer_service_api';

interface CustomerQaListState extends Loadable<readonly CustomerQa[]> {
  readonly errorMessage?: string;
}

/** The common questions: once they are there, they serve until the app ends. */
export class CustomerQaListNotifier extends Notifier<CustomerQaListState> {
  private isLoading = false;

  constructor(private readonly api: Pick<CustomerServiceApi, 'getCustomerQaList'>) {
    super({ status: 'loading' });
  }
  /** Never fails: a message tells of it. */
  async load() {
    if (this.isLoading || this.state.value?.length) return;
    this.isLoading = true;
    this.set({ status: 'loading', errorMessage: undefined });
    try {
      this.set({ status: 'loaded', value: await this.api.getCustomerQaList() });
    } catch (error) {
      console.debug(`The common questions were not loaded: ${error}`);
      this.set({ status: 'failed', errorMessage: '加载常见问题失败，请稍候重试' });
    }
    this.isLoading = false;
  }
}

export const customerQaListProvider = provider(() => new CustomerQaListNotifier(customerServiceApiProvider()));
