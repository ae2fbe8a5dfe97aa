import { Notifier, provider } from '../../../../utils/notifier';
import { oneAtATime } from '../../../../utils/promises';
import type { ItineraryDestItem } from './editor_lists';
import { type ItineraryApi, itineraryApiProvider } from './itinerary_api';

interface AvailableDestinationsState {
  /** With all their cities. */
  destList: readonly ItineraryDestItem[];
  errorMessage?: string;
}

/** The destinations that trips and their places can have. */
class AvailableDestinations extends Notifier<AvailableDestinationsState> {
  constructor(private readonly api: Pick<ItineraryApi, 'getAvailableDest'>) {
    super({ destList: [] });
  }
  /** Asks the server, but only until it has answered once. */
  readonly load = oneAtATime(() => this.ask());
  private async ask() {
    if (this.state.destList.length) return;
    this.set({ errorMessage: undefined });
    try {
      this.set({ destList: (await this.api.getAvailableDest()).data });
    } catch {
      this.set({ errorMessage: '目的地加载失败，请稍候重试' });
    }
  }
}

export const availableDestinationsProvider = provider(() => new AvailableDestinations(itineraryApiProvider()));
