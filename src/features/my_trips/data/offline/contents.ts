import type { TripArticleItem } from '../../../itinerary/trip/data/trip_models';
import type { DownloadRun } from './download_run';
import { type DownloadContents, PlacesAndArticles } from './place_and_article';
import { roadbookContents } from './roadbook_download';
import type { DownloadSources } from './sources';
import { tripContents } from './trip_download';

/** The content of a download. The articles of a trip may be known already. */
export function contentsOf(
  run: DownloadRun,
  sources: DownloadSources,
  knownArticles: readonly TripArticleItem[] = [],
): DownloadContents {
  const { rootType, rootUid } = run.task;
  return {
    itinerary: () => tripContents(run, sources, rootUid, knownArticles),
    roadbook: () => roadbookContents(run, sources, rootUid),
    article: () => new PlacesAndArticles(run, sources).articlePage(rootUid),
    poi: () => new PlacesAndArticles(run, sources).placePage(rootUid),
  }[rootType]();
}
