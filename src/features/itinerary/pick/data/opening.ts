import type { ItineraryPoiSelectArgs } from '../../../../navigation/route_types';
import type { ItineraryDestCity, ItineraryDestItem } from '../../trip/data/editor_lists';
import type { SearchCopy } from './picker_memory';

/** What the picker opens on: an earlier search, or a destination, maybe with one of its cities. */
interface Opening {
  search?: SearchCopy;
  dest?: ItineraryDestItem;
  cityUid?: string;
}

/** The replaced stop's city goes first, then what was searched for the trip before, then where the trip leads. Without an answer the user has to say. */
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
