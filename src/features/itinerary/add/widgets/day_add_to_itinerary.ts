import { toast } from '../../../../utils/toast';
import { itineraryApiProvider } from '../../trip/data/itinerary_api';
import type { TripDayItem } from '../../trip/data/trip_models';
import { tripWithDay, withDay } from '../data/trip_additions';
import { addToTrip, offerTrip } from './add_to_trip';
import type { Additions } from './additions';

/** Copies a day into one of the user's trips: it replaces a day, follows a day, or begins a new trip. */
export async function showDayAddToItinerary(day: TripDayItem, sourceTripUid: string) {
  const api = itineraryApiProvider();
  const additions: Additions = ({ itineraryList, itineraryIndex, dayIndex }) => [
    {
      label: `替换第${dayIndex + 1}天`,
      title: '替换日程',
      message: `将路书第${dayIndex + 1}天替换`,
      confirm: '确认替换',
      change: trip => withDay(api, trip, dayIndex, day, 'instead'),
    },
    {
      label: `添加至第${dayIndex + 1}天后`,
      title: `添加至：${itineraryList[itineraryIndex]?.name}`,
      message: `添加至第${dayIndex + 1}天后`,
      dayIndex,
      change: trip => withDay(api, trip, dayIndex, day, 'after'),
    },
  ];
  const tripUid = await addToTrip(additions, {
    title: '暂无路书',
    message: '创建路书，并添加为第1天',
    isNewTrip: true,
    change: () => tripWithDay(day),
  });
  const isShown = tripUid !== '' && tripUid === sourceTripUid; // the page of that trip shows the day by itself
  if (isShown) toast.text('添加成功');
  else if (tripUid !== undefined) await offerTrip(tripUid);
}
