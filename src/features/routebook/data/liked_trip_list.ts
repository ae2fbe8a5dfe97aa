/*
 * Holds the liked trips loaded so far and adds pages as the user scrolls. The base class runs
 * refreshes through fetch and the stored copy, while loadMore appends to the list by itself; the
 * rules for merging pages are pure functions elsewhere. Both ways can overlap, so loadMore checks
 * after its request that the list is still the one it started from.
 */
import { offlineCode } from '../../../network/api_response';
import { provider } from '../../../utils/notifier';
import { attempt } from '../../../utils/promises';
import {
  firstPage,
  fromStoredPages,
  idle,
  type LikedTripListState,
  likedPageSize,
  startedAnew,
  toStoredPages,
  withFirstPage,
  withNextPage,
} from './liked_trip_pages';
import { networkPoorOf, OwnDataNotifier } from './own_data_notifier';
import { type RoutebookApi, routebookApiProvider } from './routebook_api';

/** The trips the user likes, page by page. A refresh starts the list anew. */
export class LikedTripListNotifier extends OwnDataNotifier<LikedTripListState> {
  constructor(private readonly api: RoutebookApi) {
    super();
  }

  async loadMore() {
    const shown = this.state.value;
    // Repeated scroll events end here: one page at a time, and none after the last.
    if (!shown || shown.loadingMore || !shown.hasMore) return;
    // Copies the state but keeps the same items array, on which the comparison after the request
    // relies.
    this.change({ loadingMore: true, errorMessage: undefined });
    const answer = await attempt('Liked trips were not loaded', () =>
      this.api.getMyLikedItinerary(shown.pageNum + 1, shown.pageSize),
    );
    if (this.state.value?.items !== shown.items) return; // a refresh has brought another list
    if (answer) this.set({ isNetworkPoor: answer.code === offlineCode });
    if (!answer || answer.code === offlineCode) {
      // With hasMore off, scrolling does not ask again and again; a refresh works it out anew.
      this.change({ loadingMore: false, hasMore: false, errorMessage: '加载失败，请稍候重试' });
    } else if ((answer.total ?? shown.total) !== shown.total) {
      // Another total means that trips have moved between pages, so appending could repeat or skip
      // some. The fetched page is dropped and the first one is loaded instead.
      this.change({ loadingMore: false });
      await this.refresh();
    } else {
      // With 40 of 45 trips shown, five more rows make 45 and hasMore turns false.
      const value = withNextPage(shown, answer.data);
      this.set({ value });
      this.store(value);
    }
  }
  clearError() {
    if (this.state.value?.errorMessage) this.change({ errorMessage: undefined });
  }

  protected override loadStored() {
    const stored = this.api.loadMyLikedItineraryCache();
    // A stored list without rows counts as nothing stored.
    return stored?.rows.length ? fromStoredPages(stored) : undefined;
  }
  protected override store(list: LikedTripListState) {
    this.api.saveMyLikedItineraryCache(toStoredPages(list));
  }
  protected async fetch(isQuiet: boolean) {
    const { code, data, total } = await this.api.getMyLikedItinerary(1, likedPageSize);
    const shown = this.state.value;
    // Offline, the list on show comes first, then the stored one, then an empty one. idle also
    // ends a pending loadingMore and removes an old error.
    if (code === offlineCode) return { value: idle(shown ?? this.loadStored() ?? firstPage([])), isNetworkPoor: true };
    const first = firstPage(data, total);
    // A quiet refresh keeps later pages and the scroll position if the total is unchanged; any
    // other one goes back to the top.
    return { value: isQuiet ? withFirstPage(shown, first) : startedAnew(shown, first), isNetworkPoor: false };
  }

  private change(fields: Partial<LikedTripListState>) {
    const { value } = this.state;
    // Does nothing before the first list is there, so no half-filled state can arise.
    if (value) this.set({ value: { ...value, ...fields } });
  }
}

export const likedTripPagedListProvider = provider(() => new LikedTripListNotifier(routebookApiProvider()));
export const likedTripNetworkPoorProvider = networkPoorOf(likedTripPagedListProvider);
