import { recordParser } from '../../../../network/api_response';
import { type ApiService, apiServiceProvider } from '../../../../services/api_service';
import { provider } from '../../../../utils/notifier';
import { BookkeepingPreview } from './bookkeeping_models';

/** Expense books belong to a trip or to a roadbook. */
export type BookkeepingSource = 'trip' | 'book';

/** The calls about expense books. */
export class BookkeepingApi {
  constructor(private readonly api: ApiService) {}

  getBookkeepingPreview(sourceType: BookkeepingSource, sourceUid: string, cancel?: AbortSignal) {
    const parse = recordParser(BookkeepingPreview);
    return this.api.get('/app/trip/bookkeeping/preview', { query: { sourceType, sourceUid }, parse, cancel });
  }
}

export const bookkeepingApiProvider = provider(() => new BookkeepingApi(apiServiceProvider()));
