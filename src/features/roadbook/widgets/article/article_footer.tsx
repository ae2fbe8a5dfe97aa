import { useValue } from '../../../../utils/notifier';
import { Button, FooterBar } from '../../../../widgets/button';
import { OfflineCacheActionHelper } from '../../../../widgets/offline_cache_action_helper';
import { AppTextScaleScope } from '../../../../widgets/text_scale_scope';
import { copyOf } from '../../../my_trips/data/offline_state';
import type { RoadbookArticleDetail } from '../../data/article_models';
import styles from './article_footer.module.css';
import { keepArticle } from './article_more';

interface Props {
  article: RoadbookArticleDetail;
  /** Missing if the article has no headings. */
  onContents?: () => void;
}

/** The buttons for the table of contents and for the download of the article. */
export const ArticleFooter = ({ article, onContents }: Props) => {
  const { isDownloading, isDone, manifest } = useValue(copyOf('article', article.articleUid));
  return (
    <AppTextScaleScope>
      <FooterBar>
        {onContents && (
          <Button look="secondary" size="l" onClick={onContents}>
            目录
          </Button>
        )}
        <Button size="l" className={styles.download} disabled={isDownloading} onClick={() => keepArticle(article)}>
          {!isDownloading && !isDone ? '下载到本地' : OfflineCacheActionHelper.cacheLabel(isDownloading, manifest)}
          {!isDownloading && !isDone && <small>没网也能看</small>}
        </Button>
      </FooterBar>
    </AppTextScaleScope>
  );
};
