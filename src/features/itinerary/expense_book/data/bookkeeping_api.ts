import { listParser, recordParser } from '../../../../network/api_response';
import { type ApiService, apiServiceProvider } from '../../../../services/api_service';
import { Events } from '../../../../utils/events';
import { provider } from '../../../../utils/notifier';
import {
  BookkeepingCurrency,
  BookkeepingDetail,
  BookkeepingExchangeRate,
  BookkeepingItem,
  BookkeepingPreview,
} from './bookkeeping_models';

/** What a book belongs to: a trip ("trip") or a roadbook ("book"). */
interface BookOwner {
  sourceType: string;
  sourceUid: string;
}

const folder = '/app/trip/bookkeeping';

/** The calls about expense books. */
export class BookkeepingApi {
  constructor(private readonly api: ApiService) {}

  getBookkeepingPreview(sourceType: string, sourceUid: string, cancel?: AbortSignal) {
    const parse = recordParser(BookkeepingPreview);
    return this.api.get(`${folder}/preview`, { query: { sourceType, sourceUid }, parse, cancel });
  }
  getBookkeepingDetail({ sourceType, sourceUid }: BookOwner) {
    const parse = recordParser(BookkeepingDetail);
    return this.api.get(`${folder}/detail`, { query: { sourceType, sourceUid }, parse });
  }
  getBookkeepingCurrencyList() {
    return this.api.get(`${folder}/currency/list`, { parse: listParser(BookkeepingCurrency) });
  }
  getBookkeepingExchangeRate(sourceCurrency: string, targetCurrency: string) {
    const parse = recordParser(BookkeepingExchangeRate);
    return this.api.get(`${folder}/exchangeRate`, { query: { sourceCurrency, targetCurrency }, parse });
  }

  /** Saves a new bill or a changed one. */
  async editBookkeeping(bill: BookkeepingItem, { sourceType, sourceUid }: BookOwner) {
    const data = { sourceType, sourceUid, bookkeeping: BookkeepingItem.toJson(bill) };
    await this.api.post(`${folder}/edit`, { data });
  }
  async deleteBookkeeping(uid: string) {
    await this.api.delete(`${folder}/delete`, { uid });
  }
  /** Sets the exchange rates of all bills in these currencies. */
  async updateBookkeepingExchangeRate(
    currencyList: readonly BookkeepingExchangeRate[],
    { sourceType, sourceUid }: BookOwner,
  ) {
    await this.api.post(`${folder}/exchangeRate/update`, { data: { sourceType, sourceUid, currencyList } });
  }
  async updateBookkeepingSettlementCurrency(settlementCurrency: string, { sourceType, sourceUid }: BookOwner) {
    await this.api.post(`${folder}/settlementCurrency/update`, { data: { sourceType, sourceUid, settlementCurrency } });
  }
}

/** Emits the `sourceUid` of a book that was changed after the user had closed it. The total below is outdated then. */
export const changedLate = provider(() => new Events<string>());

export const bookkeepingApiProvider = provider(() => new BookkeepingApi(apiServiceProvider()));
