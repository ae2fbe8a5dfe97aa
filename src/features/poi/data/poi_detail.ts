import { isLoginRefused } from '../../../network/api_exception';
import { isLikelyNetworkError } from '../../../network/network_error_util';
import { LatestWork } from '../../../utils/latest_work';
import { family, Notifier } from '../../../utils/notifier';
import { type DestinationApi, destinationApiProvider } from '../../destination/data/destination_api';
import type { DestinationPoiDetail } from './poi_models';

export interface DestinationPoiDetailState {
  /**
   * Stays "loaded" while a shown place is loaded again. "offline": there is no network and no stored copy. "refused":
   * the server asks for a login.
   */
  readonly status: 'loading' | 'loaded' | 'failed' | 'offline' | 'refused';
  readonly error?: unknown;
  /** The last loaded version. It stays after a failure. */
  readonly detail?: DestinationPoiDetail;
}

/** The data of a place. Kept until the app ends, so that the place shows at once when it is opened again. */
export class DestinationPoiDetailNotifier extends Notifier<DestinationPoiDetailState> {
  private readonly latest = new LatestWork();

  constructor(
    private readonly api: Pick<DestinationApi, 'getPoiDetail'>,
    private readonly poiUid: string,
  ) {
    super({ status: 'loading' });
  }

  init() {
    const { detail: shown } = this.state;
    if (!shown) this.set({ status: 'loading' });
    return this.latest.run(async step => {
      try {
        const onSlow = ({ data }: { data: DestinationPoiDetail }) =>
          step(data).then(detail => shown || this.set({ status: 'loaded', detail }));
        const { data } = await step(this.api.getPoiDetail(this.poiUid, undefined, onSlow));
        if (!data.poiUid) throw new Error('The answer holds no place');
        this.set({ status: 'loaded', detail: data });
      } catch (error) {
        this.set({ status: shown ? 'failed' : reasonOf(error), error });
      }
    });
  }
}

function reasonOf(error: unknown) {
  if (isLoginRefused(error)) return 'refused';
  return isLikelyNetworkError(error) ? 'offline' : 'failed';
}

export const destinationPoiDetailProvider = family(
  (poiUid: string) => new DestinationPoiDetailNotifier(destinationApiProvider(), poiUid),
);
