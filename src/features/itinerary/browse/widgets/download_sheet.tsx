import { nav } from '../../../../navigation/navigator';
import { openDocument } from '../../../../navigation/open_document';
import { useValue } from '../../../../utils/notifier';
import { toast } from '../../../../utils/toast';
import { AppActionSheet } from '../../../../widgets/action_sheet';
import { OfflineCacheActionHelper } from '../../../../widgets/offline_cache_action_helper';
import { logInWhereNeeded } from '../../../auth/widgets/log_in_first';
import { copyOf } from '../../../my_trips/data/offline_state';
import { openDownload } from '../../../my_trips/widgets/offline_download_actions';
import { itineraryDownloadProvider, type TripDocument } from '../../trip/data/itinerary_download_service';
import { tripArticleListProvider } from '../../trip/data/trip_articles';
import type { TripDetail } from '../../trip/data/trip_models';

const chinese = { isChinese: true, isEnglish: false, isSpreadsheet: false };
const english = { isChinese: false, isEnglish: true, isSpreadsheet: false };
const bilingual = { isChinese: true, isEnglish: true, isSpreadsheet: false };
const spreadsheet = { isChinese: false, isEnglish: false, isSpreadsheet: true };

const documentsAtHome = [
  { label: '行程单(PDF)', value: chinese },
  { label: '行程单(EXCEL)', value: spreadsheet },
];
const documentsAbroad = [
  { label: '中文·行程单(PDF)', value: chinese },
  { label: '英文·行程单(PDF)', value: english },
  { label: '中英文·行程单(PDF)', value: bilingual },
  { label: '中英文·行程单(EXCEL)', value: spreadsheet },
];

/** Offers the trip for reading without a network, and as a document. */
export async function showDownloadSheet(trip: TripDetail) {
  if (!trip.tripUid) return toast.text('行程不存在');
  const { tripUid, name } = trip;
  const choice = await nav.show<TripDocument | 'offline'>(
    close => <TripDownloadSheet tripUid={tripUid} inChina={trip.inChina} onClose={close} />,
    { transition: 'sheet' },
  );
  const articleListSeed = tripArticleListProvider(tripUid).state.value;
  if (choice === 'offline') await openDownload({ rootType: 'itinerary', rootUid: tripUid, name, articleListSeed });
  else if (choice)
    await logInWhereNeeded(() =>
      openDocument(isAwaited => itineraryDownloadProvider().downloadAndOpenTripFile(trip, choice, isAwaited)),
    );
}

interface Props {
  tripUid: string;
  inChina?: boolean;
  onClose: (choice?: TripDocument | 'offline') => void;
}

function TripDownloadSheet({ tripUid, inChina, onClose }: Props) {
  const { isDownloading, manifest } = useValue(copyOf('itinerary', tripUid));
  const label = OfflineCacheActionHelper.cacheLabel(isDownloading, manifest);
  const documents = inChina ? documentsAtHome : documentsAbroad;
  return <AppActionSheet title="下载行程" options={[{ label, value: 'offline' }, ...documents]} onClose={onClose} />;
}
