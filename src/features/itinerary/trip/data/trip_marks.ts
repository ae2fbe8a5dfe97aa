import { StorageUtil } from '../../../../utils/storage_util';

const cityKey = (tripUid: string) => `itinerary_cityBrowsingHistory_${tripUid}`;
const articleKey = (tripUid: string) => `itinerary_itineraryArticleBrowsingHistory_${tripUid}`;
const travelModeKey = (tripUid: string) => `itinerary_auto_jump_to_today_${tripUid}`;

/** What the device remembers about a trip: what was read, and whether the user is travelling now. */
export const TripMarks = {
  /** The cities whose pages were opened from the trip, in that order. */
  browsedCities: (tripUid: string) => StorageUtil.getStringList(cityKey(tripUid)) ?? [],
  setBrowsedCities: (tripUid: string, cityUids: readonly string[]) =>
    StorageUtil.setStringList(cityKey(tripUid), [...cityUids]),
  areArticlesBrowsed: (tripUid: string) => StorageUtil.getBool(articleKey(tripUid)) ?? false,
  setArticlesBrowsed: (tripUid: string) => StorageUtil.setBool(articleKey(tripUid), true),
  isTravelModeOn: (tripUid: string) => StorageUtil.getBool(travelModeKey(tripUid)) ?? false,
  setTravelMode: (tripUid: string, isOn: boolean) => StorageUtil.setBool(travelModeKey(tripUid), isOn),
};
