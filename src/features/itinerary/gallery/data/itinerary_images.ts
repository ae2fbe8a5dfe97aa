import { family, Notifier } from '../../../../utils/notifier';
import { attempt } from '../../../../utils/promises';
import { type ItineraryApi, itineraryApiProvider } from '../../trip/data/itinerary_api';
import { type TripGalleryImage, TripImageGallery } from '../../trip/data/trip_gallery';

interface ItineraryImageState {
  readonly status: 'loading' | 'loaded' | 'failed';
  readonly gallery: TripImageGallery;
}

/** The pictures of a trip's places. They stay for the run of the app. */
export class ItineraryImageNotifier extends Notifier<ItineraryImageState> {
  private loading?: Promise<void>;

  constructor(
    private readonly api: Pick<ItineraryApi, 'getTripImage'>,
    private readonly tripUid: string,
  ) {
    super({ status: 'loading', gallery: TripImageGallery.fromJson({}) });
  }

  init() {
    this.loading ??= this.load().finally(() => {
      this.loading = undefined;
    });
    return this.loading;
  }
  private async load() {
    if (!this.tripUid) return this.set({ status: 'loaded' });
    this.set({ status: 'loading' });
    const answer = await attempt('Pictures were not loaded', () => this.api.getTripImage(this.tripUid));
    if (!answer) return this.set({ status: 'failed' });
    const { gallery } = this.state;
    // What the user looks at stays in place unless there are other pictures.
    const isNew = allImages(answer.data).length > 0 && JSON.stringify(answer.data) !== JSON.stringify(gallery);
    this.set({ status: 'loaded', gallery: isNew ? answer.data : gallery });
  }
}

export const allImages = ({ scenicImage, foodImage, hotelImage }: TripImageGallery): readonly TripGalleryImage[] => [
  ...scenicImage,
  ...foodImage,
  ...hotelImage,
];

export const itineraryImageProvider = family(
  (tripUid: string) => new ItineraryImageNotifier(itineraryApiProvider(), tripUid.trim()),
);

/** The pictures in another order each time. */
export function shuffled<T>(items: readonly T[]): T[] {
  const rest = [...items];
  return items.map(() => rest.splice(Math.floor(Math.random() * rest.length), 1)[0] as T);
}
