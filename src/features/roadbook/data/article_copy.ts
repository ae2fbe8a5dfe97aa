import { RoutebookOfflineCacheKeys } from '../../../services/offline_store/offline_cache_keys';
import type { RootCopy } from '../../routebook/data/offline/root_copy';
import type { RoadbookArticleApi } from './article_api';
import type { RoadbookArticleDetail } from './article_models';

/** Stores an article with its pictures and videos. Its text keeps their addresses, see `downloadedFile`. */
export async function storeArticle(
  articleUid: string,
  api: Pick<RoadbookArticleApi, 'getArticleDetail'>,
  copy: RootCopy,
  cancel: AbortSignal,
) {
  const { data: article, raw } = await api.getArticleDetail(articleUid, { cancel });
  if (!article.articleUid) throw new Error('The answer holds no article');
  for (const url of mediaOf(article)) await copy.fetchMedia(articleUid, url);
  return copy.finish(RoutebookOfflineCacheKeys.articleDetail(articleUid), raw, {
    displayTitle: article.name,
    coverImage: article.coverImage,
    displayCategory: '攻略',
    articleUidList: [articleUid],
  });
}

/** The addresses of all pictures and videos. Sounds stay on the web. */
export function mediaOf({ coverImage, contentList }: RoadbookArticleDetail): string[] {
  const inText = /<img\b[^>]*?\ssrc\s*=\s*["']?([^"'\s>]+)/gi;
  const addresses = contentList.flatMap(({ type, url, content }) => {
    if (type === 'text') return [...(content ?? '').matchAll(inText)].map(([, src]) => src);
    return ['audio', 'website'].includes(type) ? [] : [url];
  });
  const found = [coverImage, ...addresses].map(url => url?.trim().replaceAll('&amp;', '&') ?? '');
  return [...new Set(found)].filter(url => /^https?:/i.test(url));
}
