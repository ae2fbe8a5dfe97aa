/*
 * Gathers what the reader's sheet, buttons and other parts can do with the roadbook on show: offer
 * more actions, share it, keep its expenses, open it as a PDF. Actions that depend on the reader's
 * state take the whole reader, while those that need only the book take its detail. The shared
 * detail notifier links the expense page back to the reader, since it is refreshed once that page
 * is done.
 */
import { nav } from '../../../../navigation/navigator';
import { openDocument } from '../../../../navigation/open_document';
import { toast } from '../../../../utils/toast';
import { showJourneyMoreSheet } from '../../../../widgets/journey_more';
import { shareMiniProgram } from '../../../../widgets/share_sheet';
import { logInWhereNeeded } from '../../../auth/widgets/log_in_first';
import { roadbookDetailProvider } from '../../data/roadbook_detail';
import { roadbookDownloadProvider } from '../../data/roadbook_download';
import type { RoadbookDetail } from '../../data/roadbook_models';
import type { Reader } from './reader';

// Actions that several parts of the reader offer.

export const showMoreSheet = ({ state: { detail } }: Reader) =>
  showJourneyMoreSheet({
    travelMode: roadbookDetailProvider(),
    // Shares the detail that was on show when the sheet was opened.
    share: () => shareRoadbook(detail),
    source: `路书详情-${detail.name.trim() || detail.bookUid}`,
  });

/**
 * The uid is encoded because it ends up in a query string, where a character such as & would cut
 * it short. Without pictures the thumbnail is undefined.
 */
export const shareRoadbook = ({ bookUid, name, topImageList }: RoadbookDetail) =>
  shareMiniProgram({
    title: name || '路书详情',
    path: `/subPackage/pages/roadbook/travel/travel?fromShare=true&bookUid=${encodeURIComponent(bookUid)}`,
    thumbUrl: topImageList[0],
  });

/** Opens the journey's expense book, to add a bill or to read the bills. */
export async function openBookkeeping({ state: { detail, isNetworkPoor } }: Reader, initialTab: 'add' | 'bills') {
  const notifier = roadbookDetailProvider();
  if (isNetworkPoor) {
    toast.text('当前网络环境不佳');
    // The expense page is not opened in this case; loading the book again lets a later tap
    // succeed.
    return notifier.init(detail.bookUid); // the network may be back
  }
  await nav.push('/itinerary/bookkeeping', {
    sourceType: 'book',
    sourceUid: detail.bookUid,
    sourceName: detail.name,
    coverImage: detail.topImageList[0] ?? '',
    initialTab,
    notMine: false,
  });
  // Runs only after the awaited push has settled, so bills changed on that page can show up in the
  // preview.
  await notifier.refreshBookkeepingPreview();
}

/** Opens the journey as a PDF document in another app. */
export const openBookPdf = ({ bookUid, name }: RoadbookDetail) =>
  logInWhereNeeded(() =>
    openDocument(isAwaited => roadbookDownloadProvider().downloadAndOpenBookPdf(bookUid, name, isAwaited), {
      loadingText: '下载中~',
    }),
  );
