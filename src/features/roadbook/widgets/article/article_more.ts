import { nav } from '../../../../navigation/navigator';
import { OfflineCacheActionHelper } from '../../../../widgets/offline_cache_action_helper';
import { shareMiniProgram } from '../../../../widgets/share_sheet';
import { ensureLoggedIn } from '../../../auth/widgets/log_in_first';
import { copyOf } from '../../../my_trips/data/offline_state';
import { downloadFromPage } from '../../../my_trips/widgets/page_download';
import type { RoadbookArticleDetail } from '../../data/article_models';

/** Further actions for an article. */
export async function showMoreSheet(article: RoadbookArticleDetail) {
  const { isDownloading, isDone, manifest } = copyOf('article', article.articleUid).state;
  const choice = await OfflineCacheActionHelper.showMoreSheet(isDownloading, isDone ? manifest : undefined);
  if (choice === 'cache' || choice === 'manage') await keepArticle(article);
  if (choice === 'share') await shareArticle(article);
  if (choice === 'feedback') openFeedback(article);
}

/** Downloads the article. If it is downloaded already, the user sees it among the downloads. */
export async function keepArticle({ articleUid }: RoadbookArticleDetail) {
  if (!(await ensureLoggedIn())) return;
  if (copyOf('article', articleUid).state.isDone) OfflineCacheActionHelper.openCacheManage();
  else await downloadFromPage('article', articleUid);
}

const shareArticle = ({ articleUid, name, coverImage }: RoadbookArticleDetail) =>
  shareMiniProgram({
    title: name || '攻略详情',
    path: `/subPackage/pages/roadbook/article/article?fromShare=true&articleUid=${encodeURIComponent(articleUid)}`,
    thumbUrl: coverImage,
  });

export const openFeedback = ({ name }: RoadbookArticleDetail) =>
  nav.push('/profile/feedback/create', { source: `攻略详情-${name}` });
