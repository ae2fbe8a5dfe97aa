import { offlineCode } from '../../../network/api_response';
import type { CopiedData } from '../../../services/copied_data';
import { PagedList, type Pages } from '../../../services/paged_list';
import { currentOwnerKey } from '../../../services/stored_login';
import { provider } from '../../../utils/notifier';
import { OwnDataNotifier } from '../../auth/data/own_data_notifier';
import type { LikedTripItem } from './liked_trip_models';
import { type RoutebookApi, routebookApiProvider } from './routebook_api';

export interface LikedTripListState extends Pages<LikedTripItem> {
  readonly pageSize: number;
  readonly hasMore: boolean;
  /** The reason why the last page could not be loaded. */
  readonly errorMessage?: string;
  /** Changes when the list starts again. The page then scrolls to its top. */
  readonly resetScrollToken: number;
}

const noTrips: LikedTripListState = {
  items: [],
  total: 0,
  pageNum: 1,
  pageSize: 20,
  loading: false,
  loadingMore: false,
  hasMore: false,
  resetScrollToken: 0,
};

/** The list has changed on the server since the first page was loaded, so the next page does not fit. */
class TripsMoved extends Error {}

/** The trips that the user likes, page by page. A refresh loads the first page again. */
export class LikedTripListNotifier extends OwnDataNotifier<LikedTripListState> {
  private readonly trips = new PagedList<LikedTripItem>({
    read: () => this.state.value ?? noTrips,
    write: change => this.change({ errorMessage: undefined, ...change }),
    ask: pageNum => this.ask(pageNum),
    keyOf: trip => trip.tripUid,
  });

  /** The user whose trips are in the list. */
  private owner = '';

  constructor(private readonly api: RoutebookApi) {
    super();
  }

  async loadMore() {
    try {
      if (await this.trips.next()) this.store();
    } catch (error) {
      if (error instanceof TripsMoved) return this.refresh();
      console.debug(`Liked trips were not loaded: ${error}`);
      this.change({ hasMore: false, errorMessage: '加载失败，请稍候重试' });
    }
  }

  /** Removes a trip that the user no longer likes. The others do not move. */
  remove(tripUid: string) {
    this.trips.remove(trip => trip.tripUid === tripUid);
  }

  protected override loadStored() {
    this.trips.reset();
    this.owner = currentOwnerKey();
    const { rows: items = [], ...pages } = this.api.loadMyLikedItineraryCache() ?? {};
    const stored = { ...noTrips, ...pages, items };
    return items.length ? { ...stored, hasMore: items.length < stored.total } : undefined;
  }
  protected async fetch(isQuiet: boolean): Promise<CopiedData<LikedTripListState>> {
    const before = this.state.value;
    await (isQuiet ? this.trips.renew() : this.trips.load());
    this.store();
    const value = this.state.value ?? noTrips;
    const isSame = !before || (isQuiet && value.total === before.total);
    const resetScrollToken = value.resetScrollToken + (isSame ? 0 : 1);
    return { status: 'loaded', value: { ...value, resetScrollToken }, isNetworkPoor: false };
  }

  private async ask(pageNum: number) {
    const { pageSize, total } = this.state.value ?? noTrips;
    const answer = await this.api.getMyLikedItinerary(pageNum, pageSize);
    const isNetworkPoor = answer.code === offlineCode;
    this.set({ isNetworkPoor });
    if (pageNum > 1 && !isNetworkPoor && (answer.total ?? total) !== total) throw new TripsMoved();
    return answer;
  }
  private store() {
    if (this.owner !== currentOwnerKey()) return; // the login is being removed
    const { items: rows, total, pageNum, pageSize } = this.state.value ?? noTrips;
    this.api.saveMyLikedItineraryCache({ rows, total, pageNum, pageSize });
  }
  private change(fields: Partial<LikedTripListState>) {
    const value = this.state.value ?? (fields.items && noTrips);
    if (value) this.set({ value: { ...value, ...fields } });
  }
}

export const likedTripPagedListProvider = provider(() => new LikedTripListNotifier(routebookApiProvider()));
