import type { ItineraryPoiSelectArgs } from '../../../../navigation/route_types';
import type { ItineraryDestCity, ItineraryDestItem } from '../../trip/data/editor_lists';
import type { SearchCopy } from './picker_memory';

/** What the picker shows first: an earlier search, or a destination or city. */
interface Opening {
  search?: SearchCopy;
  dest?: ItineraryDestItem;
  cityUid?: string;
}

/**
 * Chooses the city of the replaced stop, else the trip's earlier search, else the trip's destination. If all are
 * unknown, the user must choose.
 */
export function openingFor(
  { cityUid, destUid, place }: Pick<ItineraryPoiSelectArgs, 'cityUid' | 'destUid' | 'place'>,
  search: SearchCopy | undefined,
  destList: readonly ItineraryDestItem[],
  citiesOf: (dest: ItineraryDestItem) => readonly ItineraryDestCity[],
): Opening | undefined {
  const ofUid = destList.find(({ uid }) => uid === destUid?.trim());
  if (cityUid && cityUid !== search?.destSecondary?.uid) {
    const dest = destList.find(dest => citiesOf(dest).some(({ uid }) => uid === cityUid)) ?? ofUid;
    if (dest) return { dest, cityUid };
  }
  if (search) return { search };
  if (destUid?.trim()) return { dest: ofUid };
  const name = place?.split(',')[0]?.trim();
  return name ? { dest: destList.find(({ cnName }) => cnName === name) } : undefined;
}
