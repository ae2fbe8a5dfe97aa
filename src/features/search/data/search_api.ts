import { recordParser } from '../../../network/api_response';
import { type ApiService, apiServiceProvider } from '../../../services/api_service';
import { textsOf } from '../../../utils/json';
import { provider } from '../../../utils/notifier';
import { SearchResult } from './search_result';

/** Both calls use one destination, or all if none is given. */
export class SearchApi {
  constructor(private readonly api: Pick<ApiService, 'get'>) {}

  search({ destUid, keyword }: { destUid?: string; keyword: string }) {
    const query = { keyword, destUid: destUid || undefined };
    return this.api.get('/app/index/search', { query, parse: recordParser(SearchResult) });
  }
  getHotKeywords(destUid?: string) {
    return this.api.get('/app/dest/hotKeywords', { query: { destUid: destUid || undefined }, parse: textsOf });
  }
}

export const searchApiProvider = provider(() => new SearchApi(apiServiceProvider()));
