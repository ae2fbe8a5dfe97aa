import { showChoice } from '../../../../widgets/show_choice';
import { itineraryEditProvider } from '../../edit/data/itinerary_edit_notifier';
import { unplannedDay } from '../../edit/data/stop_changes';
import { dayLabel, titledDay } from '../data/place_texts';

/** Lets the user choose a day of the edited trip, or the list of unplanned places. */
export function chooseDay(title: string, current: number): Promise<number | undefined> {
  const { dayList } = itineraryEditProvider().state.detail;
  const days = dayList.map((day, value) => ({ label: titledDay(day, value), value }));
  return showChoice({ title, options: [{ label: dayLabel(unplannedDay), value: unplannedDay }, ...days], current });
}
