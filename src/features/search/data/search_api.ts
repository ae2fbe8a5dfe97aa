import { type ApiService, apiServiceProvider } from '../../../services/api_service';
import { type Json, listOf } from '../../../utils/json';
import { provider } from '../../../utils/notifier';
import { searchResultFromJson } from './search_result';

/** Both calls look at one destination, or at all when none is given. */
export class SearchApi {
  constructor(private readonly api: Pick<ApiService, 'get'>) {}

  search({ destUid, keyword }: { destUid?: string; keyword: string }) {
    const query = { keyword, destUid: destUid || undefined };
    return this.api.get('/app/index/search', { query, parse: searchResultFromJson });
  }
  getHotKeywords(destUid?: string) {
    return this.api.get('/app/dest/hotKeywords', { query: { destUid: destUid || undefined }, parse: keywordsFromJson });
  }
}

export const searchApiProvider = provider(() => new SearchApi(apiServiceProvider()));

const keywordsFromJson = (payload: Json | undefined) => listOf(payload).map(String);
