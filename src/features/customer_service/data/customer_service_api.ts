import { type ApiService, apiServiceProvider } from '../../../services/api_service';
import { type Json, objectOf, objectsOf } from '../../../utils/json';
import { provider } from '../../../utils/notifier';
import { type RecordOf, record, text } from '../../../utils/record';

/** A common question and its answer. */
export const CustomerQa = record({
  question: text('').from('Q', 'q', 'question', 'title'),
  answer: text('').from('A', 'a', 'answer', 'content'),
});
export interface CustomerQa extends RecordOf<typeof CustomerQa> {}

export class CustomerServiceApi {
  constructor(private readonly api: ApiService) {}

  async getCustomerQaList(): Promise<CustomerQa[]> {
    return (await this.api.get('/app/common/getCustomerQA', { parse: parseQaList })).data;
  }
}

/** The server sends the list either directly or inside an object. */
export const parseQaList = (payload: Json | undefined) =>
  objectsOf(Array.isArray(payload) ? payload : objectOf(payload)['list']).map(CustomerQa.fromJson);

export const customerServiceApiProvider = provider(() => new CustomerServiceApi(apiServiceProvider()));
