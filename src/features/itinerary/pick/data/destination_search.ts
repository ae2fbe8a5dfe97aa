import { LatestWork } from '../../../../utils/latest_work';
import { type Loadable, Notifier } from '../../../../utils/notifier';
import type { ItineraryDestItem } from '../../trip/data/editor_lists';
import { type EditorRegion, itineraryApiProvider } from '../../trip/data/itinerary_api';

interface DestinationSearchState {
  /** The matching destinations, with their matching cities. Missing if nothing is searched. */
  found?: Loadable<readonly ItineraryDestItem[]>;
}

/** Finds destinations by their own names and by the names of their cities. */
export class DestinationSearch extends Notifier<DestinationSearchState> {
  private readonly work = new LatestWork();

  constructor() {
    super({});
  }
  async search(keyword: string, region: EditorRegion) {
    const wanted = keyword.trim();
    this.set({ found: wanted ? { status: 'loading' } : undefined });
    await this.work.run(async step => {
      if (!wanted) return;
      try {
        const { data: value } = await step(itineraryApiProvider().searchTripEditCityList(wanted, region));
        this.set({ found: { status: 'loaded', value } });
      } catch (error) {
        this.set({ found: { status: 'failed', error } });
      }
    });
  }
}
