import { nav } from '../../../navigation/navigator';
import { toLocalImagePath } from '../../../widgets/image_source';
import { OfflineCacheActionHelper } from '../../../widgets/offline_cache_action_helper';
import { ShareChannelItem, ShareSheet } from '../../../widgets/share_sheet';
import { ensureLoggedIn } from '../../auth/widgets/log_in_first';
import { copyOf } from '../../routebook/data/offline_state';
import { downloadFromPage } from '../../routebook/widgets/page_download';
import type { RoadbookArticleDetail } from '../data/article_models';

/** What else can be done with an article. */
export async function showMoreSheet(article: RoadbookArticleDetail) {
  const { isDownloading, manifest } = copyOf('article', article.articleUid).state;
  const choice = await OfflineCacheActionHelper.showMoreSheet(isDownloading, manifest);
  if (choice === 'cache' || choice === 'manage') await keepArticle(article);
  if (choice === 'share') await ShareSheet.show([ShareChannelItem.wechatSession(shareConfig(article))]);
  if (choice === 'feedback') openFeedback(article);
}

/** Downloads the article; one that is there already is shown among the downloads. */
export async function keepArticle({ articleUid }: RoadbookArticleDetail) {
  if (!(await ensureLoggedIn())) return;
  if (copyOf('article', articleUid).state.manifest) OfflineCacheActionHelper.openCacheManage();
  else await downloadFromPage('article', articleUid);
}

/** The article's card in a chat; a picture that lies on this phone is none for anybody else. */
const shareConfig = ({ articleUid, name, coverImage }: RoadbookArticleDetail) => ({
  title: name || '攻略详情',
  description: '',
  webPageUrl: '',
  miniProgramPath: `/subPackage/pages/roadbook/article/article?fromShare=true&articleUid=${encodeURIComponent(articleUid)}`,
  thumbUrl: coverImage && toLocalImagePath(coverImage) === undefined ? coverImage : undefined,
});

export const openFeedback = ({ name }: RoadbookArticleDetail) =>
  nav.push('/profile/feedback/create', { source: `攻略详情-${name}` });
