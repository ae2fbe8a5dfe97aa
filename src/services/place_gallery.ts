import { Notifier } from '../utils/notifier';
import { attempt, oneAtATime } from '../utils/promises';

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
  readonly status: 'loading' | 'loaded' | 'failed';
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
    const answer = await attempt('Pictures were not loaded', this.ask);
    if (!answer) return this.set({ status: 'failed' });
    const { gallery } = this.state;
    // What the user looks at stays in place unless there are other pictures.
    const isNew = allPhotos(answer).length > 0 && JSON.stringify(answer) !== JSON.stringify(gallery);
    this.set({ status: 'loaded', gallery: isNew ? answer : gallery });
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
