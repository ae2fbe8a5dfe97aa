import { RoutebookOfflineCacheKeys } from '../../../../services/offline_store/offline_cache_keys';
import { payloadOf, withPayload } from '../../../../services/offline_store/payloads';
import { textOf } from '../../../../utils/json';
import { DestinationPoiDetail } from '../../../poi/data/poi_models';
import { RoadbookArticleDetail } from '../../../roadbook/data/article_models';
import { type DownloadRun, distinct, NothingThereError } from './download_run';
import { articleMedia, poiMedia } from './local_media';
import type { DownloadSources } from './sources';

/** The places and articles that an article refers to. */
export interface Links {
  poiUids: readonly string[];
  articleUids: readonly string[];
}

/** The content of one download. */
export interface DownloadContents {
  /** Loads everything from the server, or continues an earlier run. */
  download(): Promise<unknown>;
  /** Loads what is still missing. */
  lookThrough(): Promise<unknown>;
}

/** Stores places and articles, for all kinds of downloads. */
export class PlacesAndArticles {
  constructor(
    private readonly run: DownloadRun,
    private readonly sources: Pick<DownloadSources, 'places' | 'articles'>,
  ) {}

  /** The page of a place: the place, its articles, and the places in those articles. */
  placePage = (poiUid: string): DownloadContents => ({
    download: () => this.storePlace(poiUid),
    lookThrough: async () => {
      await this.completeMedia();
      const { articleList } = DestinationPoiDetail.fromJson(
        await this.read(RoutebookOfflineCacheKeys.poiDetail(poiUid)),
      );
      const links = await this.storeArticles(named(articleList.map(({ uid }) => uid)));
      await this.storePlaces(links.poiUids);
    },
  });
  /** An article, and the places and articles that it refers to. */
  articlePage = (articleUid: string): DownloadContents => ({
    download: () => this.storeArticle(articleUid),
    lookThrough: async () => {
      await this.completeMedia();
      const links = await this.linksOfStored(articleUid);
      await this.storePlaces(links.poiUids);
      await this.storeArticles(links.articleUids);
    },
  });

  /** Downloads the pictures and videos that are still missing in stored places and articles. */
  async completeMedia() {
    const { poiUidList, articleUidList } = this.run.task;
    for (const uid of poiUidList)
      await this.run.completeMedia(RoutebookOfflineCacheKeys.poiDetail(uid), poiMedia, placeScope(uid));
    for (const uid of articleUidList)
      await this.run.completeMedia(RoutebookOfflineCacheKeys.articleDetail(uid), this.articleMedia, uid);
  }
  private get articleMedia() {
    return articleMedia(this.run.task.cacheArticleVideos);
  }

  /** Stores places. Those that the download already has are skipped. `afterEach` is also called after a failure. */
  async storePlaces(poiUids: readonly string[], afterEach?: () => Promise<void>) {
    for (const uid of poiUids) {
      if (!this.run.task.poiUidList.includes(uid))
        await this.run.optional(`the place ${uid}`, () => this.storePlace(uid));
      await afterEach?.();
    }
  }
  /** Stores articles. Returns the places and articles that they refer to. */
  async storeArticles(articleUids: readonly string[], afterEach?: () => Promise<void>): Promise<Links> {
    const found: Links[] = [];
    for (const uid of articleUids) {
      if (this.run.task.articleUidList.includes(uid)) found.push(await this.linksOfStored(uid));
      else
        await this.run.optional(`the article ${uid}`, async () => {
          found.push(await this.storeArticle(uid));
        });
      await afterEach?.();
    }
    return {
      poiUids: distinct(...found.map(links => links.poiUids)),
      articleUids: distinct(...found.map(links => links.articleUids)),
    };
  }

  private async storePlace(uid: string) {
    const { raw } = await this.sources.places.getPoiDetail(uid, this.run.cancel);
    if (!DestinationPoiDetail.fromJson(payloadOf(raw)).poiUid) throw new NothingThereError('The answer holds no place');
    const payload = await this.run.withLocalMedia(payloadOf(raw), poiMedia, placeScope(uid));
    await this.run.keepJson(RoutebookOfflineCacheKeys.poiDetail(uid), withPayload(raw, payload), () => ({
      poiUidList: distinct(this.run.task.poiUidList, [uid]),
    }));
  }
  private async storeArticle(uid: string): Promise<Links> {
    const { raw } = await this.sources.articles.getArticleDetail(uid, { cancel: this.run.cancel });
    const article = RoadbookArticleDetail.fromJson(payloadOf(raw));
    if (!article.articleUid) throw new NothingThereError('The answer holds no article');
    const payload = await this.run.withLocalMedia(payloadOf(raw), this.articleMedia, uid);
    await this.run.keepJson(RoutebookOfflineCacheKeys.articleDetail(uid), withPayload(raw, payload), () => ({
      articleUidList: distinct(this.run.task.articleUidList, [uid]),
    }));
    return linksOf(article, uid);
  }
  private async linksOfStored(articleUid: string) {
    const stored = await this.read(RoutebookOfflineCacheKeys.articleDetail(articleUid));
    return linksOf(RoadbookArticleDetail.fromJson(stored), articleUid);
  }
  private read = async (key: string) => payloadOf(await this.run.readJson(key));
}
const placeScope = (poiUid: string) => `poi_detail_${poiUid}`;

function linksOf({ contentList }: RoadbookArticleDetail, ownUid: string): Links {
  const linked = (type: string) => named(contentList.filter(item => item.type.trim() === type).map(item => item.uid));
  return { poiUids: linked('poi'), articleUids: linked('article').filter(uid => uid !== ownUid) };
}
/** The uids without empty ones and repetitions. */
export const named = (uids: readonly (string | undefined)[]) =>
  distinct(uids.map(uid => textOf(uid)?.trim() ?? '')).filter(Boolean);
