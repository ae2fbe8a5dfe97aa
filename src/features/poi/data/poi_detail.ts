import { isLoginRefused } from '../../../network/api_exception';
import { isLikelyNetworkError } from '../../../network/network_error_util';
import { LatestWork } from '../../../utils/latest_work';
import { family, Notifier } from '../../../utils/notifier';
import { type DestinationApi, destinationApiProvider } from '../../destination/data/destination_api';
import type { DestinationPoiDetail } from './poi_models';

export interface DestinationPoiDetailState {
  /**
   * A place that shows stays "loaded" while it is renewed. "offline": there is neither a network nor a copy. "refused": the
   * server wants a login.
   */
  readonly status: 'loading' | 'loaded' | 'failed' | 'offline' | 'refused';
  /** As it was last loaded: a later failure leaves it. */
  readonly detail?: DestinationPoiDetail;
}

/** What is known of one place. It stays for the run of the app, so that a place opened again shows at once. */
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
        this.set({ status: shown ? 'failed' : reasonOf(error) });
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
