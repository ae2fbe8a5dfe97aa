import { useLayoutEffect } from 'react';
import { settings } from '../../../../config/settings';
import { useErrorToasts } from '../../../../navigation/error_toasts';
import type { TripUidArgs } from '../../../../navigation/route_types';
import { useValue } from '../../../../utils/notifier';
import { thumbnailUrl } from '../../../../utils/thumbnail_url';
import { toast } from '../../../../utils/toast';
import { AppCachedNetworkImage } from '../../../../widgets/cached_image';
import { OfflineNoCacheView } from '../../../../widgets/network_state';
import { PageNav } from '../../../../widgets/page_nav';
import { openArticle } from '../../../../widgets/place_extras';
import { ShareChannelItem, ShareSheet } from '../../../../widgets/share_sheet';
import { LoadingView, StateView } from '../../../../widgets/state_view';
import { LoginView } from '../../../auth/widgets/with_login';
import { tripArticleListProvider } from '../../trip/data/trip_articles';
import type { TripArticleItem } from '../../trip/data/trip_models';
import styles from './itinerary_article_page.module.css';

/** All articles for a trip. */
export default function ItineraryArticlePage({ tripUid }: TripUidArgs) {
  const articles = tripArticleListProvider(tripUid);
  const { status, value: articleList = [], isNetworkPoor, isRefused, errorMessage, error } = useValue(articles);
  useErrorToasts(articles, ({ value, errorMessage }) => (value?.length ? errorMessage : undefined)); // else the page tells it
  useLayoutEffect(() => {
    articles.init();
  }, [articles]);

  const content = () => {
    if (articleList.length)
      return (
        <ul className={styles.list}>
          {articleList.map((article, i) => (
            <ArticleCard key={i} article={article} number={articleList.length > 1 ? i + 1 : undefined} />
          ))}
        </ul>
      );
    if (status === 'loading') return <LoadingView />;
    if (isRefused) return <LoginView onLogin={() => articles.init()} />;
    if (isNetworkPoor)
      return <OfflineNoCacheView error={error} text={errorMessage} onRefresh={() => articles.init()} />;
    return <StateView image="/images/no_articles.svg" text="暂无攻略" />;
  };
  return (
    <>
      <PageNav title="路书攻略" showShare onShare={() => shareArticles(tripUid.trim())} />
      {content()}
    </>
  );
}

interface CardProps {
  article: TripArticleItem;
  /** Missing if there is only one article. */
  number?: number;
}

const ArticleCard = ({ article, number }: CardProps) => {
  const cover = thumbnailUrl(article.coverImage?.trim(), 200);
  return (
    <li>
      <button type="button" className={styles.card} onClick={() => openArticle(article)}>
        {number && <span className={styles.number}>{number}</span>}
        <span className={styles.name}>{article.name}</span>
        <span className={styles.cover}>{cover && <AppCachedNetworkImage imageUrl={cover} height="100%" />}</span>
      </button>
    </li>
  );
};

/** Shares the list of articles, which opens in the mini program. */
const shareArticles = (tripUid: string) =>
  tripUid
    ? ShareSheet.show([
        ShareChannelItem.wechatSession({
          title: '路书攻略',
          description: '',
          webPageUrl: '',
          miniProgramPath: `/subPackage/pages/itinerary/article/article?tripUid=${encodeURIComponent(tripUid)}`,
          thumbUrl: `${settings.storageHost}/zdv/static/share_applet_index_v1.png`,
        }),
      ])
    : toast.text('分享信息不完整');
