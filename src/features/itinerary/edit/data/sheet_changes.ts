import type { TripDetail } from '../../trip/data/trip_models';
import { remarkOf } from '../../trip/data/trip_notes';
import { changeDay } from './day_changes';
import { finishedDay } from './day_draft';
import type { OpenSheet } from './open_sheet';
import { changeStop, stopAt } from './stop_changes';

/** The trip with the text of the open sheet, because closing the sheet in any way applies it. */
export function withOpenSheet(trip: TripDetail, sheet: OpenSheet | undefined): TripDetail {
  if (sheet?.kind === 'dayEdit') {
    const day = trip.dayList[sheet.dayIndex];
    return day && sheet.draft ? changeDay(trip, sheet.dayIndex, finishedDay(sheet.draft, day)) : trip;
  }
  if (sheet?.kind === 'poiRemark') {
    const { content = '', imageList = [] } = stopAt(trip, sheet)?.tripRemarkVo ?? {};
    const isSame = content === sheet.content && `${imageList}` === `${sheet.images}`;
    return isSame ? trip : changeStop(trip, sheet, { tripRemarkVo: remarkOf(sheet.content, sheet.images) });
  }
  // Only typed values are needed: the others can be looked up again.
  if (sheet?.kind === 'poiTravelEdit' && sheet.draft?.travelInfoEdited) return changeStop(trip, sheet, sheet.draft);
  return trip;
}
