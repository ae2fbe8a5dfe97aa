import { isLoginRefused } from '../network/api_exception';
import { Notifier } from '../utils/notifier';
import { oneAtATime } from '../utils/promises';

export interface PlacePhoto {
  readonly image: string;
  readonly name: string;
  readonly poiUid: string;
}
/** Pictures of the places on a journey. */
export interface PlaceGallery {
  readonly scenicImage: readonly PlacePhoto[];
  readonly foodImage: readonly PlacePhoto[];
  readonly hotelImage: readonly PlacePhoto[];
}
interface PlaceGalleryState {
  /** "refused": the server wants a login. */
  readonly status: 'loading' | 'loaded' | 'failed' | 'refused';
  readonly error?: unknown;
  readonly gallery: PlaceGallery;
}

/** Loads the pictures of a journey's places. */
export class PlaceGalleryNotifier extends Notifier<PlaceGalleryState> {
  private readonly loadOnce = oneAtATime(() => this.load());

  constructor(private readonly ask: () => Promise<PlaceGallery>) {
    super({ status: 'loading', gallery: { scenicImage: [], foodImage: [], hotelImage: [] } });
  }

  init(): Promise<void> {
    return this.loadOnce();
  }
  private async load() {
    this.set({ status: 'loading' });
    try {
      const answer = await this.ask();
      const { gallery } = this.state;
      // The same pictures stay in place, because the user may be looking at them.
      const isNew = allPhotos(answer).length > 0 && JSON.stringify(answer) !== JSON.stringify(gallery);
      this.set({ status: 'loaded', gallery: isNew ? answer : gallery });
    } catch (error) {
      console.debug(`Pictures were not loaded: ${error}`);
      this.set({ status: isLoginRefused(error) ? 'refused' : 'failed', error });
    }
  }
}

export const allPhotos = ({ scenicImage, foodImage, hotelImage }: PlaceGallery): readonly PlacePhoto[] => [
  ...scenicImage,
  ...foodImage,
  ...hotelImage,
];

/** The pictures in another order each time. */
export function shuffled<T>(items: readonly T[]): T[] {
  const rest = [...items];
  return items.map(() => rest.splice(Math.floor(Math.random() * rest.length), 1)[0] as T);
}
