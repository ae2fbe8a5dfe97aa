import { family, Notifier } from '../../../utils/notifier';
import { oneAtATime } from '../../../utils/promises';
import { type PackageTourApi, packageTourApiProvider } from './package_tour_api';
import { emptyTour, type PackageTourDetail } from './package_tour_models';

export interface PackageTourDetailState {
  status: 'loading' | 'loaded' | 'failed';
  detail: PackageTourDetail;
  errorMessage?: string;
  error?: unknown;
}

/** A tour. Kept until the app ends. */
export class PackageTourDetailNotifier extends Notifier<PackageTourDetailState> {
  constructor(
    private readonly api: Pick<PackageTourApi, 'getRouteDetail'>,
    private readonly routeUid: string,
  ) {
    super({ status: 'loading', detail: emptyTour });
  }

  /** Loads the tour if it is not loaded yet. Never rejects. */
  readonly init = oneAtATime(() => this.load());
  private async load() {
    if (this.state.detail.name) return;
    this.set({ status: 'loading', errorMessage: undefined });
    if (!this.routeUid) return this.set({ status: 'failed', errorMessage: '路由参数异常' });
    try {
      const { data } = await this.api.getRouteDetail(this.routeUid);
      this.set({ status: 'loaded', detail: data });
    } catch (error) {
      console.debug(`The tour was not loaded: ${error}`);
      this.set({ status: 'failed', errorMessage: '加载自驾小团详情失败，请稍候重试', error });
    }
  }
}

export const packageTourDetailProvider = family(
  (routeUid: string) => new PackageTourDetailNotifier(packageTourApiProvider(), routeUid),
);
