import { nav } from '../../../../navigation/navigator';
import { openDocument } from '../../../../navigation/open_document';
import { RoutebookOfflineCacheKeys } from '../../../../services/offline_store/offline_cache_keys';
import { useValue } from '../../../../utils/notifier';
import { toast } from '../../../../utils/toast';
import { AppActionSheet } from '../../../../widgets/action_sheet';
import { OfflineCacheActionHelper } from '../../../../widgets/offline_cache_action_helper';
import {
  routebookOfflineDownloadTaskProvider,
  routebookOfflineManifestProvider,
} from '../../../routebook/data/offline_state';
import { itineraryDownloadProvider, type TripDocument } from '../../trip/data/itinerary_download_service';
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
  const rootKey = RoutebookOfflineCacheKeys.rootKey('itinerary', trip.tripUid);
  const choice = await nav.show<TripDocument | 'offline'>(
    close => <TripDownloadSheet rootKey={rootKey} inChina={trip.inChina} onClose={close} />,
    { transition: 'sheet' },
  );
  if (choice === 'offline') await nav.push('/routebook/offline-progress', { rootKey });
  else if (choice) await openDocument(itineraryDownloadProvider().downloadAndOpenTripFile(trip, choice));
}

interface Props {
  rootKey: string;
  inChina?: boolean;
  onClose: (choice?: TripDocument | 'offline') => void;
}

function TripDownloadSheet({ rootKey, inChina, onClose }: Props) {
  const manifest = useValue(routebookOfflineManifestProvider()).value?.get(rootKey);
  const task = useValue(routebookOfflineDownloadTaskProvider()).value?.get(rootKey);
  const label = OfflineCacheActionHelper.cacheLabel(task?.status === 'downloading', manifest);
  const documents = inChina ? documentsAtHome : documentsAbroad;
  return <AppActionSheet title="下载行程" options={[{ label, value: 'offline' }, ...documents]} onClose={onClose} />;
}
