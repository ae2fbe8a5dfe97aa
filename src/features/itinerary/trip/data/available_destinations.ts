import { Notifier, provider } from '../../../../utils/notifier';
import type { ItineraryDestItem } from './editor_lists';
import { type ItineraryApi, itineraryApiProvider } from './itinerary_api';

interface AvailableDestinationsState {
  /** With all their cities. */
  destList: readonly ItineraryDestItem[];
  errorMessage?: string;
}

/** Where trips can lead, and the places on them lie. */
export class AvailableDestinations extends Notifier<AvailableDestinationsState> {
  private isLoading = false;

  constructor(private readonly api: Pick<ItineraryApi, 'getAvailableDest'>) {
    super({ destList: [] });
  }
  /** Once for the run of the app. */
  async load() {
    if (this.isLoading || this.state.destList.length) return;
    this.isLoading = true;
    this.set({ errorMessage: undefined });
    try {
      this.set({ destList: (await this.api.getAvailableDest()).data });
    } catch {
      this.set({ errorMessage: '目的地加载失败，请稍候重试' });
    }
    this.isLoading = false;
  }
}

export const availableDestinationsProvider = provider(() => new AvailableDestinations(itineraryApiProvider()));
