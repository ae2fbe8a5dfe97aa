/*
 * Shows what the picker found as markers on a map, with a card for the tapped place. The items are
 * derived from the picker's state and the destination catalogue. A tap on a marker leads on to a
 * destination or city, or opens the card, from which that single place is applied and handed to
 * onDone. The open card and the count of fits belong to PlaceMap, while the day and the visibility
 * of the route live in the picker.
 */
import { ChevronDown, Maximize } from 'lucide-react';
import { useMemo, useState } from 'react';
import type { PoiPlaceResult } from '../../../../navigation/route_types';
import { refusalIn } from '../../../../network/api_exception';
import { useValue } from '../../../../utils/notifier';
import { Button } from '../../../../widgets/button';
import { MapButtonColumn } from '../../../../widgets/map/map_button_column';
import { MapToggleButton } from '../../../../widgets/map/map_toggle_button';
import { RoundCheck } from '../../../../widgets/round_check';
import { Spinner } from '../../../../widgets/spinner';
import { AppTextScaleScope } from '../../../../widgets/text_scale_scope';
import { unplannedDay } from '../../edit/data/stop_changes';
import type { ItineraryPoiSearchItem } from '../../trip/data/editor_lists';
import { destinationCatalogueProvider } from '../data/destination_catalogue';
import { emptinessOf, type ItineraryPoiSelectNotifier } from '../data/itinerary_poi_select';
import { type MapItem, mapItems, mapModeOf } from '../data/map_items';
import { dayLabel } from '../data/place_texts';
import { changeDay } from './pick_footer';
import { PlaceCard } from './place_card';
import { openCity } from './place_links';
import { nothingFound } from './place_list';
import styles from './place_map.module.css';
import { PlacesOnMap } from './places_on_map';
import { isFiltered, TypeFilter } from './type_filter';

interface Props {
  picker: ItineraryPoiSelectNotifier;
  onDone: (place: PoiPlaceResult) => void;
}

/** The found places on a map, to pick them there. */
export function PlaceMap({ picker, onDone }: Props) {
  const state = useValue(picker);
  const catalogue = useValue(destinationCatalogueProvider());
  // Opening a card or fitting the map renders again without changing these inputs, so the items
  // keep their identity. PlacesOnMap finds the open marker by comparing objects.
  const items = useMemo(() => mapItems(state, catalogue), [state, catalogue]);
  // A count and not a flag: two taps give 1 and then 2, and each new value makes PlacesOnMap fit
  // again. Setting true twice would do nothing the second time.
  const [fits, setFits] = useState(0);
  const [tapped, setTapped] = useState<ItineraryPoiSearchItem>();
  // The row is remembered instead of the item, because items are rebuilt when the state changes.
  // If the row is no longer among them, the card closes by itself. The check for a row matters
  // while nothing is tapped: an item without a row would otherwise match, as undefined equals
  // undefined.
  const open = items.find(({ row }) => row && row === tapped);
  // The row decides before the destination, so an item that has both is treated as a found row.
  const tap = ({ dest, city, row }: MapItem) => {
    if (row?.isCity) openCity(picker, row);
    else if (row) setTapped(row);
    else if (dest) picker.selectDest(dest, city);
  };
  // Applies this row alone, whatever else is selected. If the picker returns no place, onDone is
  // not called.
  const apply = (row: ItineraryPoiSearchItem) => {
    const place = picker.applySelection([row]);
    if (place) onDone(place);
  };
  return (
    <div className={styles.map}>
      <PlacesOnMap picker={picker} items={items} open={open} fits={fits} onTap={tap} />
      <RouteSwitch picker={picker} />
      <MapButtonColumn className={styles.side}>
        {isFiltered(state) && mapModeOf(state) === 'search' && <TypeFilter picker={picker} className={styles.types} />}
        {items.length > 0 && (
          <MapToggleButton icon={Maximize} onTap={() => setFits(fits + 1)}>
            全览
          </MapToggleButton>
        )}
      </MapButtonColumn>
      {open?.row ? (
        <PlaceCard
          row={open.row}
          isReplacing={picker.replaced !== undefined}
          onApply={apply}
          onClose={() => setTapped(undefined)}
        />
      ) : (
        <Notice picker={picker} />
      )}
    </div>
  );
}

function RouteSwitch({ picker }: Pick<Props, 'picker'>) {
  const { dayIndex, mapRouteVisible } = useValue(picker);
  // Unplanned places have no route, so the switch looks off and is disabled. mapRouteVisible
  // itself stays as it was and counts again once a real day is chosen.
  const hasRoute = dayIndex !== unplannedDay;
  return (
    <AppTextScaleScope>
      <div className={styles.route} data-over-map="bar">
        <button
          type="button"
          aria-pressed={hasRoute && mapRouteVisible}
          disabled={!hasRoute}
          onClick={() => picker.toggleMapRouteVisible()}
        >
          <RoundCheck isChecked={hasRoute && mapRouteVisible} />
          显示路线
        </button>
        <button type="button" onClick={() => changeDay(picker)}>
          {dayLabel(dayIndex)}
          <ChevronDown size={16} />
        </button>
      </div>
    </AppTextScaleScope>
  );
}

/** Explains an empty map: places are loading, the search has failed, or nothing was found. */
function Notice({ picker }: Pick<Props, 'picker'>) {
  const state = useValue(picker);
  const failure = (
    <>
      {refusalIn(state.error) ?? '加载失败，请稍候重试'}
      <Button look="plain" size="s" onClick={() => picker.retry()}>
        重新加载
      </Button>
    </>
  );
  const emptiness = emptinessOf(state);
  // Before the first search an empty map needs no explanation and stays uncovered. Past this line
  // emptiness is one of the three keys below.
  if (!emptiness || (emptiness === 'notFound' && !state.searched)) return null;
  const notices = { loading: <Spinner size={20} />, failed: failure, notFound: nothingFound(state) };
  return (
    <div className={styles.notice} data-over-map="bar">
      {notices[emptiness]}
    </div>
  );
}
