import { isLocalFile } from '../../../services/offline_store/media_addresses';
import { viewedTripsKey } from '../../../services/stored_login';
import { objectsOf, tryParseJson } from '../../../utils/json';
import { provider } from '../../../utils/notifier';
import { integer, type RecordOf, record, text } from '../../../utils/record';
import { StorageUtil } from '../../../utils/storage_util';
import type { TripDayItem, TripDetail } from '../../itinerary/trip/data/trip_models';

/** A viewed trip, as the device stores it. Missing values are written as null. */
export const ProfilePvItem = record({
  pvType: text('trip'),
  tripUid: text(''),
  name: text(''),
  /** Names separated by commas. */
  place: text().writtenAs(orNull),
  label: text().writtenAs(orNull),
  dayNumber: integer(0),
  /** Kilometres driven per day. */
  avgMileage: integer().writtenAs(orNull),
  coverImage: text().writtenAs(orNull),
  /** The number of people who have made this trip. */
  peopleCount: integer().writtenAs(orNull),
});
export interface ProfilePvItem extends RecordOf<typeof ProfilePvItem> {}

function orNull<T>(value: T | undefined) {
  return value ?? null;
}

const pageSize = 20;

/** The trips that were viewed on this device, newest first. They are deleted when another user logs in. */
export class ProfilePvApi {
  getPvList(): ProfilePvItem[] {
    return objectsOf(tryParseJson(StorageUtil.getString(viewedTripsKey))).map(ProfilePvItem.fromJson);
  }
  getPvCount(): number {
    return this.getPvList().length;
  }
  /** Pages count from 1. A smaller number returns all trips. */
  getPvPage(pageNum: number): { items: ProfilePvItem[]; total: number } {
    const viewed = this.getPvList();
    const items = pageNum < 1 ? viewed : viewed.slice((pageNum - 1) * pageSize, pageNum * pageSize);
    return { items, total: viewed.length };
  }

  async recordTrip(trip: TripDetail) {
    if (!trip.tripUid) return;
    const isThis = ({ pvType, tripUid }: ProfilePvItem) => pvType === 'trip' && tripUid === trip.tripUid;
    const list = this.getPvList();
    const view = viewOf(trip);
    // A downloaded picture disappears with its download, so the web address of an earlier view is kept.
    const coverImage = isLocalFile(view.coverImage ?? '') ? list.find(isThis)?.coverImage : undefined;
    const viewed = [{ ...view, ...(coverImage && { coverImage }) }, ...list.filter(each => !isThis(each))];
    await StorageUtil.setString(viewedTripsKey, JSON.stringify(viewed.map(ProfilePvItem.toJson)));
  }
}

export const profilePvApiProvider = provider(() => new ProfilePvApi());

const viewOf = (trip: TripDetail): ProfilePvItem => ({
  pvType: 'trip',
  tripUid: trip.tripUid,
  name: trip.name,
  place: trip.place,
  label: trip.label,
  dayNumber: trip.dayNumber >= 1 ? trip.dayNumber : trip.dayList.length,
  avgMileage: trip.avgMileage ?? averageDistance(trip.dayList),
  coverImage: trip.coverImage ?? trip.topImage,
  peopleCount: trip.recommendInfo?.peopleCount,
});

function averageDistance(days: readonly TripDayItem[]): number {
  const total = days.reduce((sum, { dayDistance = 0 }) => sum + dayDistance, 0);
  return days.length ? Math.round(total / days.length) : 0;
}
