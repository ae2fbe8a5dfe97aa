import { ChevronDown } from 'lucide-react';
import type { PoiPlaceResult } from '../../../../navigation/route_types';
import { useValue } from '../../../../utils/notifier';
import { Button, FooterBar } from '../../../../widgets/button';
import { itineraryEditProvider } from '../../edit/data/itinerary_edit_notifier';
import { stopAt } from '../../edit/data/stop_changes';
import type { ItineraryPoiSelectNotifier } from '../data/itinerary_poi_select';
import { dayLabel } from '../data/place_texts';
import { chooseDay } from './choose_day';

interface Props {
  picker: ItineraryPoiSelectNotifier;
  onDone: (place: PoiPlaceResult) => void;
}

/** Adds the picked places to the trip. */
export function PickFooter({ picker, onDone }: Props) {
  const { dayIndex, selectedList } = useValue(picker);
  const { detail } = useValue(itineraryEditProvider());
  const apply = () => {
    const place = picker.applySelection();
    if (place) onDone(place);
  };
  if (picker.replaced) {
    const name = stopAt(detail, picker.replaced)?.cnName?.trim();
    return (
      <FooterBar>
        <Button onClick={apply}>
          <span data-lines="1">{name ? `替换 (${name})` : '替换'}</span>
        </Button>
      </FooterBar>
    );
  }
  return (
    <FooterBar>
      <Button look="secondary" onClick={() => changeDay(picker)}>
        {dayLabel(dayIndex)}
        <ChevronDown size={18} />
      </Button>
      <Button onClick={apply}>{selectedList.length ? `加入路线(${selectedList.length})` : '加入路线'}</Button>
    </FooterBar>
  );
}

export async function changeDay(picker: ItineraryPoiSelectNotifier) {
  const chosen = await chooseDay('选择天数', picker.state.dayIndex);
  if (chosen !== undefined) picker.setDayIndex(chosen);
}
