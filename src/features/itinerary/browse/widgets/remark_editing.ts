import { withLoadingToast } from '../../../../navigation/loading_toast';
import { copyText } from '../../../../platform/clipboard';
import { toast } from '../../../../utils/toast';
import { showConfirm, showDialog } from '../../../../widgets/dialog';
import { whileLoggedIn } from '../../../auth/widgets/log_in_first';
import { itineraryDetailProvider } from '../../trip/data/itinerary_detail_notifier';
import type { TripDetail } from '../../trip/data/trip_models';
import {
  isSamePlace,
  isSameRemark,
  type NotePlace,
  noteAt,
  notePlace,
  type Place,
  placeIn,
  type Remark,
} from '../../trip/data/trip_notes';
import { UnsavedRemarks } from '../../trip/data/unsaved_remark';
import { TripPoiRemarkEditorSheet } from '../../trip/widgets/trip_poi_remark_editor_sheet';

/**
 * Lets the user write a note about a day or a stop of a trip, and saves it at once. If the app or the page ends before
 * that, the text is there again the next time.
 */
export async function writeRemark(
  trip: TripDetail,
  at: Place,
  texts: { heading: string; title: string; hint: string },
) {
  const { tripUid } = trip;
  const unsaved = UnsavedRemarks.of(tripUid).find(remark => isSamePlace(placeIn(trip, remark), at));
  const key = unsaved?.key ?? UnsavedRemarks.newKey();
  let place: NotePlace = unsaved ?? notePlace(trip, at);
  let isOpen = true;
  const keep = (remark: Remark) => UnsavedRemarks.keep(key, { ...place, ...remark, tripUid });
  const know = (remark: Remark) => {
    place = { ...place, known: [...place.known, remark] };
  };

  const save = async (remark: Remark): Promise<boolean> => {
    know(remark); // the server may store it although its answer is lost
    await keep(remark);
    const send = () => itineraryDetailProvider().saveRemarkFromView(tripUid, place, remark);
    const end = await whileLoggedIn(
      () => withLoadingToast(send(), '保存中'),
      end => !('failure' in end),
    );
    if (!end) return false;
    if ('isSaved' in end) {
      const kept = UnsavedRemarks.of(tripUid).find(remark => remark.key === key);
      if (kept && isSameRemark(kept, remark)) await UnsavedRemarks.forget(key); // else the user has written more
      return true;
    }
    if ('failure' in end) toast.text(end.failure);
    else if (!isOpen) toast.text('备注未保存，请重新打开');
    else if (await confirmReplacement(end.theirs)) {
      know(end.theirs);
      return save(remark);
    }
    return false;
  };

  const remark = noteAt(trip, at);
  const isDone = await TripPoiRemarkEditorSheet.show({ ...texts, remark, unsaved, onChange: keep, onSave: save });
  isOpen = false;
  if (isDone) await UnsavedRemarks.forget(key);
}

/** Offers the notes that were never saved and can no longer be, because their places are not in the trip any more. */
export async function offerLostRemarks(trip: TripDetail) {
  const lost = UnsavedRemarks.of(trip.tripUid).filter(remark => inWords(remark) && !placeIn(trip, remark));
  for (const remark of lost) {
    const choice = await showDialog({
      title: '有一条备注未保存',
      message: `路书有变动，找不到这条备注的位置：\n${inWords(remark)}`,
      choices: [
        { label: '丢弃', value: 'drop', isDanger: true },
        { label: '复制', value: 'copy' },
      ],
    });
    if (!choice) return; // the user is asked again when the trip opens the next time
    if (choice === 'copy') {
      const isCopied = await copyText([remark.content, ...remark.imageList].filter(Boolean).join('\n'));
      toast.text(isCopied ? '已复制' : '复制失败');
      if (!isCopied) return;
    }
    await UnsavedRemarks.forget(remark.key);
  }
}

function inWords({ content, imageList }: Remark) {
  const photos = imageList.length > 0 && `${imageList.length}张照片`;
  return [content.trim() && `“${content.trim()}”`, photos].filter(Boolean).join('\n');
}

function confirmReplacement(theirs: Remark) {
  return showConfirm({
    title: '备注已有新的修改',
    message: `您开始写之后，这条备注又被改为：\n${inWords(theirs) || '（空）'}\n继续保存会覆盖它。`,
    confirm: '覆盖保存',
    isDanger: true,
    hasButtons: true,
  });
}
