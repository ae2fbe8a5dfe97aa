import { isLoginRefused } from '../../../../network/api_exception';
import { dayText, today } from '../../../../utils/calendar_day';
import { family, type Loadable, Notifier } from '../../../../utils/notifier';
import { oneAtATime } from '../../../../utils/promises';
import { onUserGone } from '../../../auth/data/user_session';
import { type ItineraryApi, itineraryApiProvider } from '../../trip/data/itinerary_api';
import { tripKind } from '../../trip/data/trip_kinds';
import { emptyTrip, type TripDetail } from '../../trip/data/trip_models';

export interface ItineraryPosterState {
  /** "refused": the server wants a login. */
  status: Loadable<never>['status'] | 'refused';
  error?: unknown;
  /** Its uid is empty until a trip is known. */
  detail: TripDetail;
  /** The picture of the code that opens the trip in the mini program: base64, sometimes as a data URL. */
  qrcode: string;
}

const nothingYet = { status: 'loading', detail: emptyTrip, qrcode: '' } as const;

/** The content of a trip's poster. Kept for the next time. */
export class ItineraryPosterNotifier extends Notifier<ItineraryPosterState> {
  constructor(
    private readonly tripUid: string,
    private readonly api: Pick<ItineraryApi, 'getTripMainDetail' | 'getTripQrcode'>,
  ) {
    super(nothingYet);
    onUserGone(() => this.set(nothingYet));
  }

  /** Loads the code and, if it is not given, the trip. Returns whether both worked. */
  readonly load = oneAtATime((trip?: TripDetail) => this.ask(trip));
  private async ask(trip?: TripDetail): Promise<boolean> {
    if (!this.tripUid) {
      this.set({ status: 'loaded' });
      return false;
    }
    const known = trip?.tripUid === this.tripUid ? trip : this.state.detail;
    this.set({ status: 'loading', detail: known });
    try {
      const detail = known.tripUid ? known : (await this.api.getTripMainDetail(this.tripUid)).data;
      this.set({ detail });
      const qrcode = await this.api.getTripQrcode(this.tripUid);
      this.set({ status: 'loaded', qrcode });
      return qrcode !== '';
    } catch (error) {
      console.debug(`A poster was not loaded: ${error}`);
      this.set({ status: isLoginRefused(error) ? 'refused' : 'failed', error });
      return false;
    }
  }
}

export const itineraryPosterProvider = family(
  (tripUid: string) => new ItineraryPosterNotifier(tripUid, itineraryApiProvider()),
);

/** The texts of a trip's poster, and the address of its picture. */
export function posterOf({ name, type, author, startDate, coverImage, tripImageList }: TripDetail) {
  const date = type === tripKind.template ? dayText(today()) : startDate;
  return {
    title: name || '暂无标题',
    author: type === tripKind.own ? (author ?? '') : '栖岚驿旅行',
    date: date?.replaceAll('-', '/') || '--',
    image: coverImage?.trim() || tripImageList[0]?.src.trim() || '',
  };
}
export type PosterTexts = ReturnType<typeof posterOf>;
