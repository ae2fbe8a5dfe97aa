import { provider, type Source } from '../../../../utils/notifier';
import { onUserGone } from '../../../auth/data/user_session';
import { type ItineraryEditState, itineraryEditProvider } from '../../edit/data/itinerary_edit_notifier';
import type { ItineraryPoiSelectState } from './itinerary_poi_select';

/** A search with its results. */
export type SearchCopy = Pick<
  ItineraryPoiSelectState,
  | 'destPrimary'
  | 'destSecondary'
  | 'keyword'
  | 'filterType'
  | 'poiList'
  | 'total'
  | 'pageNum'
  | 'recommendPoiList'
  | 'recommendTotal'
  | 'recommendPageNum'
>;

/** What the picker remembers until the app ends: its view, and the last search for each trip. */
class PickerMemory {
  mapView = true;
  mapRouteVisible = false;
  /** The day that the open picker searches places for. */
  dayIndex?: number;
  /** The keys are the uids of the trips. '' stands for the new trip in the editor. */
  readonly searches = new Map<string, SearchCopy>();

  constructor(editor: Source<ItineraryEditState>) {
    onUserGone(() => this.searches.clear());
    let before = editor.state;
    editor.subscribe(() => {
      const { editMode, detail } = editor.state;
      const wasNew = before.editMode && !before.detail.tripUid;
      before = editor.state;
      const search = this.searches.get('');
      if (!wasNew || !search || (editMode && !detail.tripUid)) return;
      this.searches.delete('');
      if (editMode) this.searches.set(detail.tripUid, search); // the new trip was saved and now has a uid
    });
  }
}

export const pickerMemoryProvider = provider(() => new PickerMemory(itineraryEditProvider()));
