/*
 * Fetches places and articles, puts their media on the device and stores the answers with local
 * addresses. The public methods go through lists or follow links; the private `storePlace` and
 * `storeArticle` do the fetching and storing for one uid. What is already held is read from the
 * uid lists of the run's task, to which each stored item is added, so the class keeps no list of
 * its own. The links that articles return tell the caller what to store next.
 */
import { RoutebookOfflineCacheKeys } from '../../../../services/offline_store/offline_cache_keys';
import { payloadOf, withPayload } from '../../../../services/offline_store/payloads';
import { textOf } from '../../../../utils/json';
import { DestinationPoiDetail } from '../../../destination/data/poi_models';
import { RoadbookArticleDetail } from '../../../roadbook/data/article_models';
import { type DownloadRun, distinct } from './download_run';
import { articleMedia, poiMedia } from './local_media';
import type { DownloadSources } from './sources';

/** What an article leads to. */
export interface Links {
  /**
   * Both lists are trimmed, without blanks or repeats.
   */
  poiUids: readonly string[];
  /**
   * When they come from a single article, its own uid is left out.
   */
  articleUids: readonly string[];
}

/** Stores places and articles for whatever download needs them. */
export class PlacesAndArticles {
  constructor(
    private readonly run: DownloadRun,
    private readonly sources: Pick<DownloadSources, 'places' | 'articles'>,
  ) {}

  /** A place's page: the place, what can be read about it, and the places of which that tells. */
  async storePlaceWithLinks(poiUid: string) {
    // The place itself is required: a failure here reaches the caller, while the articles and
    // further places are stored as optional.
    const { articleList } = await this.storePlace(poiUid);
    const links = await this.storeArticles(named(articleList.map(({ uid }) => uid)));
    // The articles to which those articles lead are not followed, which keeps one page from
    // pulling in ever more.
    await this.storePlaces(links.poiUids);
  }
  /** An article, and the places and articles of which it tells. */
  async storeArticleWithLinks(articleUid: string) {
    const links = await this.storeArticle(articleUid);
    await this.storePlaces(links.poiUids);
    // The links that this returns are dropped, so the chain ends one step from the first article.
    await this.storeArticles(links.articleUids);
  }

  /** Those that the download has already are not fetched again. `afterEach` also follows what could not be had. */
  async storePlaces(poiUids: readonly string[], afterEach?: () => Promise<void>) {
    // One after the other, with the task's list looked up anew for each uid.
    for (const uid of poiUids) {
      if (!this.run.task.poiUidList.includes(uid))
        await this.run.optional(`the place ${uid}`, () => this.storePlace(uid));
      await afterEach?.();
    }
  }
  /** Answers where the articles lead. */
  async storeArticles(articleUids: readonly string[], afterEach?: () => Promise<void>): Promise<Links> {
    const found: Links[] = [];
    for (const uid of articleUids) {
      // An article that is held already is read from the device, because its links are needed even
      // when nothing is fetched.
      if (this.run.task.articleUidList.includes(uid)) found.push(linksOf(await this.readArticle(uid), uid));
      else
        await this.run.optional(`the article ${uid}`, async () => {
          // Runs only when storing succeeded, so an article that could not be had adds no links.
          found.push(await this.storeArticle(uid));
        });
      await afterEach?.();
    }
    // Articles that lead to places 1, 2 and 2, 3 give 1, 2, 3.
    return {
      poiUids: distinct(...found.map(links => links.poiUids)),
      articleUids: distinct(...found.map(links => links.articleUids)),
    };
  }

  private async storePlace(uid: string): Promise<DestinationPoiDetail> {
    const { raw } = await this.sources.places.getPoiDetail(uid, this.run.cancel);
    const place = DestinationPoiDetail.fromJson(payloadOf(raw));
    // Checked before any media is fetched, so an answer without a place stores nothing.
    if (!place.poiUid) throw new Error('The answer holds no place');
    const payload = await this.run.withLocalMedia(payloadOf(raw), poiMedia, `poi_detail_${uid}`);
    const key = RoutebookOfflineCacheKeys.poiDetail(uid);
    // The uid goes onto the task's list together with the payload; the list is what later calls
    // trust when they skip a place.
    await this.run.keepJson(key, withPayload(raw, payload), () => ({
      poiUidList: distinct(this.run.task.poiUidList, [uid]),
    }));
    // Parsed from the server's answer, so its media addresses are still those of the web.
    return place;
  }
  private async storeArticle(uid: string): Promise<Links> {
    const { raw } = await this.sources.articles.getArticleDetail(uid, { cancel: this.run.cancel });
    const article = RoadbookArticleDetail.fromJson(payloadOf(raw));
    if (!article.articleUid) throw new Error('The answer holds no article');
    // The task's setting decides whether videos are among the media to fetch.
    const media = articleMedia(this.run.task.cacheArticleVideos);
    const payload = await this.run.withLocalMedia(payloadOf(raw), media, uid);
    const key = RoutebookOfflineCacheKeys.articleDetail(uid);
    await this.run.keepJson(key, withPayload(raw, payload), () => ({
      articleUidList: distinct(this.run.task.articleUidList, [uid]),
    }));
    return linksOf(article, uid);
  }
  private async readArticle(uid: string) {
    const stored = await this.run.readJson(RoutebookOfflineCacheKeys.articleDetail(uid));
    return RoadbookArticleDetail.fromJson(payloadOf(stored));
  }
}

function linksOf({ contentList }: RoadbookArticleDetail, ownUid: string): Links {
  // The type is compared without surrounding blanks, so ` poi ` counts as `poi`.
  const linked = (type: string) => named(contentList.filter(item => item.type.trim() === type).map(item => item.uid));
  // An article may mention itself: if article 7 names 7, 8 and 8, the answer is just 8.
  return { poiUids: linked('poi'), articleUids: linked('article').filter(uid => uid !== ownUid) };
}
/** The uids that say something, each once. */
export const named = (uids: readonly (string | undefined)[]) =>
  distinct(uids.map(uid => textOf(uid)?.trim() ?? '')).filter(Boolean);
