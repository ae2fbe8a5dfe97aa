import { Notifier, provider } from '../../../../utils/notifier';
import { attempt } from '../../../../utils/promises';
import { type ItineraryApi, itineraryApiProvider } from '../../trip/data/itinerary_api';
import type { TripGalleryImage } from '../../trip/data/trip_gallery';

interface ItineraryInfoEditState {
  /** A picture for the cover is being loaded or uploaded. Until this is done, no other can be chosen. */
  coverWork?: 'loading' | 'uploading';
  errorMessage?: string;
}

/** The server calls of the page for a trip's basic info. */
export class ItineraryInfoEditNotifier extends Notifier<ItineraryInfoEditState> {
  constructor(private readonly api: ItineraryApi) {
    super({});
  }

  /** The pictures of a trip that can become its cover. Returns nothing if they cannot be loaded. */
  async loadSysCoverList(tripUid: string): Promise<readonly TripGalleryImage[] | undefined> {
    const answer = await this.whileWorking('loading', () => this.api.getTripImage(tripUid));
    if (!answer) this.set({ errorMessage: '加载封面素材失败' });
    return answer?.data.scenicImage;
  }
  /** Returns the address of the uploaded picture, or nothing after a failure. */
  async uploadCoverImage(path: string): Promise<string | undefined> {
    const address = await this.whileWorking('uploading', () => this.api.uploadTripImage(path));
    if (!address) this.set({ errorMessage: '上传失败，请稍候重试' });
    return address || undefined;
  }
  private async whileWorking<T>(coverWork: 'loading' | 'uploading', work: () => Promise<T>): Promise<T | undefined> {
    this.set({ coverWork, errorMessage: undefined });
    const result = await attempt('A cover did not come through', work);
    this.set({ coverWork: undefined });
    return result;
  }
}

export const itineraryInfoEditProvider = provider(() => new ItineraryInfoEditNotifier(itineraryApiProvider()));
