import { type ApiService, apiServiceProvider } from '../../../../services/api_service';
import { type Json, objectOf } from '../../../../utils/json';
import { provider } from '../../../../utils/notifier';
import { BookkeepingPreview } from './bookkeeping_models';

/** Expense books belong to a trip or to a roadbook. */
export type BookkeepingSource = 'trip' | 'book';

/** The calls about expense books. */
export class BookkeepingApi {
  constructor(private readonly api: ApiService) {}

  getBookkeepingPreview(sourceType: BookkeepingSource, sourceUid: string, cancel?: AbortSignal) {
    const parse = (payload: Json | undefined) => BookkeepingPreview.fromJson(objectOf(payload));
    return this.api.get('/app/trip/bookkeeping/preview', { query: { sourceType, sourceUid }, parse, cancel });
  }
}

export const bookkeepingApiProvider = provider(() => new BookkeepingApi(apiServiceProvider()));
