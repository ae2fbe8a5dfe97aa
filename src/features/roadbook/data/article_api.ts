import { recordParser } from '../../../network/api_response';
import { type ApiService, apiServiceProvider } from '../../../services/api_service';
import { cachedGet, type SlowAnswer } from '../../../services/cached_request';
import { RoutebookOfflineCacheKeys } from '../../../services/offline_store/offline_cache_keys';
import {
  type RoutebookOfflineCacheStore,
  routebookOfflineCacheStoreProvider,
} from '../../../services/offline_store/routebook_offline_cache_store';
import { provider } from '../../../utils/notifier';
import { RoadbookArticleDetail } from './article_models';

interface Options {
  cancel?: AbortSignal;
  onSlow?: SlowAnswer<RoadbookArticleDetail>;
}

export class RoadbookArticleApi {
  constructor(
    private readonly api: ApiService,
    private readonly store: RoutebookOfflineCacheStore,
  ) {}

  /** Without an answer from the server, this is the downloaded copy. Only a download writes that copy. */
  getArticleDetail(articleUid: string, { cancel, onSlow }: Options = {}) {
    return cachedGet(this.api, '/app/poi/getArticleDetail', {
      key: RoutebookOfflineCacheKeys.articleDetail(articleUid),
      query: { articleUid },
      parse: recordParser(RoadbookArticleDetail),
      cancel,
      onSlow,
      store: this.store,
      keep: () => undefined,
    });
  }
}

export const roadbookArticleApiProvider = provider(
  () => new RoadbookArticleApi(apiServiceProvider(), routebookOfflineCacheStoreProvider()),
);
