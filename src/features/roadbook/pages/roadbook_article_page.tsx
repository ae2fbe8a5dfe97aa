/*
 * Shows one article, with its cover, heading, content blocks and footer. The page checks the uid,
 * ArticleReader watches the article's notifier and chooses between login, skeleton, error and
 * content, and Article draws the content and handles the jump to a heading. An article that is
 * present is always shown, even if the network is poor; the other views appear only while there is
 * none. Readers who are not logged in get a mask over it, unless the article is downloaded.
 */
import { useRef } from 'react';
import { useWhenOnTop } from '../../../navigation/page_hooks';
import { RouteErrorPage } from '../../../navigation/route_error';
import type { RoadbookArticleArgs } from '../../../navigation/route_types';
import { animateScroll, scrollTopOf } from '../../../utils/animated_scroll';
import { useValue } from '../../../utils/notifier';
import { Button } from '../../../widgets/button';
import { AppCachedNetworkImage } from '../../../widgets/cached_image';
import { NetworkPoorTopHintBar, OfflineNoCacheView } from '../../../widgets/network_state';
import { PageNav } from '../../../widgets/page_nav';
import { userSessionProvider } from '../../auth/data/user_session';
import { LoginView } from '../../auth/widgets/with_login';
import { isOwnArticle } from '../../my_trips/data/offline_state';
import { headingsOf, type RoadbookArticleDetail } from '../data/article_models';
import { roadbookArticleProvider } from '../data/roadbook_article';
import { ArticleBlock } from '../widgets/article/article_blocks';
import { askForHeading } from '../widgets/article/article_contents';
import { ArticleFooter } from '../widgets/article/article_footer';
import { openFeedback, showMoreSheet } from '../widgets/article/article_more';
import { pictureAddress } from '../widgets/article/article_picture';
import { ArticleSkeleton } from '../widgets/article/article_skeleton';
import { LoginMask } from '../widgets/article/login_mask';
import styles from './roadbook_article_page.module.css';

/** An article about a journey, a town or a place. */
export default function RoadbookArticlePage({ articleUid }: RoadbookArticleArgs) {
  // The check sits outside ArticleReader, so no notifier is created for a blank uid.
  return articleUid.trim() ? <ArticleReader articleUid={articleUid} /> : <RouteErrorPage />;
}

function ArticleReader({ articleUid }: RoadbookArticleArgs) {
  const notifier = roadbookArticleProvider(articleUid);
  const { status, value: article, isNetworkPoor, isRefused, errorMessage, error } = useValue(notifier);
  const isLoggedIn = useValue(userSessionProvider(), ({ loggedIn }) => loggedIn);
  const isDownloaded = useValue(isOwnArticle(articleUid));
  // Loading is tied to the page being on top and not to its first display, so coming back from
  // another page calls init again.
  useWhenOnTop(() => notifier.init());

  // The order matters: a refused login is checked first, so it leads to the login view and not to
  // the error view. Any status other than failed shows the skeleton.
  const missing = () => {
    if (isRefused) return <LoginView />; // the article is loaded again when the user comes back from the login
    if (status !== 'failed') return <ArticleSkeleton />;
    return <OfflineNoCacheView error={error} text={errorMessage} onRefresh={() => notifier.init()} />;
  };
  if (!article)
    return (
      <>
        <PageNav title="攻略详情" />
        {missing()}
      </>
    );
  return (
    <>
      <PageNav title={article.name || '攻略详情'} showMore onMore={() => showMoreSheet(article)} />
      <div className={styles.page}>
        <Article article={article} isNetworkPoor={isNetworkPoor} />
        {!isLoggedIn && !isDownloaded && <LoginMask />}
      </div>
    </>
  );
}

interface ArticleProps {
  article: RoadbookArticleDetail;
  isNetworkPoor: boolean;
}

function Article({ article, isNetworkPoor }: ArticleProps) {
  const { name, createBy, coverImage = '', contentList } = article;
  const scroller = useRef<HTMLElement>(null);
  const body = useRef<HTMLDivElement>(null);
  // The position in this list is later used to pick an h2 in the body, so both must have the same
  // headings in the same order.
  const headings = headingsOf(article);
  const openContents = async () => {
    const index = await askForHeading(headings);
    // Only h2 elements directly inside the body count; one nested in a block would shift the
    // index. Index 2 picks the third heading, and undefined means that none was chosen.
    const heading = index === undefined ? undefined : body.current?.querySelectorAll(':scope > h2')[index];
    // The reader may have left the page while the contents were open, and then the refs are empty.
    if (!heading || !scroller.current) return;
    // The heading stops a tenth of the visible height below the top edge. With a height of 800 and
    // a heading at 1500, the target is 1420.
    const top = scrollTopOf(heading, scroller.current) - scroller.current.clientHeight / 10;
    animateScroll(scroller.current, { top }, { milliseconds: 300 });
  };
  return (
    <>
      <article ref={scroller} className={styles.article}>
        <div className={styles.cover}>
          {coverImage && <AppCachedNetworkImage imageUrl={pictureAddress(coverImage)} height="100%" />}
        </div>
        <header className={styles.header}>
          <h1>{name}</h1>
          {createBy && <p>{createBy}</p>}
        </header>
        <div ref={body} className={styles.body}>
          {contentList.map((block, i) => (
            <ArticleBlock key={i} block={block} article={article} />
          ))}
        </div>
        <Button look="plain" size="s" className={styles.feedback} onClick={() => openFeedback(article)}>
          问题反馈
        </Button>
      </article>
      {isNetworkPoor && <NetworkPoorTopHintBar />}
      <ArticleFooter article={article} onContents={headings.length ? openContents : undefined} />
    </>
  );
}
