import { toast } from '../../../../utils/toast';
import { itineraryApiProvider } from '../../trip/data/itinerary_api';
import type { TripDayItem } from '../../trip/data/trip_models';
import { type DayPlace, tripWithDay, withDay } from '../data/trip_additions';
import { addToTrip, offerTrip } from './add_to_trip';

/** Puts a copy of a day into one of the user's trips: in the place of a day, after it, or as the first day of a new trip. */
export async function showDayAddToItinerary(day: TripDayItem, sourceTripUid: string) {
  const tripUid = await addToTrip(
    ({ itineraryList, itineraryIndex, dayIndex }) => {
      const number = dayIndex + 1;
      const copied = (place: DayPlace) => ({
        change: (trip: Parameters<typeof withDay>[1]) => withDay(itineraryApiProvider(), trip, dayIndex, day, place),
      });
      return {
        [`替换第${number}天`]: {
          title: '替换日程',
          message: `将路书第${number}天替换`,
          confirm: '确认替换',
          ...copied('instead'),
        },
        [`添加至第${number}天后`]: {
          title: `添加至：${itineraryList[itineraryIndex]?.name}`,
          message: `添加至第${number}天后`,
          ...copied('after'),
        },
      };
    },
    { title: '暂无路书', message: '创建路书，并添加为第1天', isNewTrip: true, change: () => tripWithDay(day) },
  );
  if (tripUid === undefined) return;
  if (tripUid && tripUid === sourceTripUid)
    toast.text('添加成功'); // it shows the day by itself
  else await offerTrip(tripUid);
}
