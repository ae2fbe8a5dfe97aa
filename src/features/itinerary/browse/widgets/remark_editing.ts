import { withLoadingToast } from '../../../../navigation/loading_toast';
import { toast } from '../../../../utils/toast';
import { showConfirm } from '../../../../widgets/dialog';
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
import { UnsavedRemark } from '../../trip/data/unsaved_remark';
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
  const unsaved = unsavedAt(trip, at);
  let place: NotePlace = unsaved ?? notePlace(trip, at);
  let isOpen = true;
  const keep = (remark: Remark) => UnsavedRemark.keep(tripUid, { ...place, ...remark });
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
      const kept = UnsavedRemark.of(tripUid); // the user may have written more meanwhile
      if (kept && isSameRemark(kept, remark)) await UnsavedRemark.forget();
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
  if (isDone && unsavedAt(trip, at)) await UnsavedRemark.forget();
}

/** The note that was written at this place and never saved. */
function unsavedAt(trip: TripDetail, at: Place) {
  const unsaved = UnsavedRemark.of(trip.tripUid);
  return unsaved && isSamePlace(placeIn(trip, unsaved), at) ? unsaved : undefined;
}

function confirmReplacement({ content, imageList }: Remark) {
  const photos = imageList.length > 0 && `${imageList.length}张照片`;
  const theirs = [content.trim() && `“${content.trim()}”`, photos].filter(Boolean).join('\n');
  return showConfirm({
    title: '备注已有新的修改',
    message: `您开始写之后，这条备注又被改为：\n${theirs || '（空）'}\n继续保存会覆盖它。`,
    confirm: '覆盖保存',
    isDanger: true,
    hasButtons: true,
  });
}
