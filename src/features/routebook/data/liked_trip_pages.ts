import type { LikedTripItem, LikedTripPageCache } from './liked_trip_models';

export const likedPageSize = 20;

export interface LikedTripListState {
  /** All loaded pages. */
  items: readonly LikedTripItem[];
  /** How many trips the server has. */
  total: number;
  /** The last loaded page; they count from 1. */
  pageNum: number;
  pageSize: number;
  loadingMore: boolean;
  hasMore: boolean;
  /** Why the last page did not come. */
  errorMessage?: string;
  /** Changes when the list starts anew and must be shown from its top. */
  resetScrollToken: number;
}

export function fromStoredPages({ rows, ...pages }: LikedTripPageCache): LikedTripListState {
  return { ...pages, items: rows, loadingMore: false, hasMore: rows.length < pages.total, resetScrollToken: 0 };
}
export const toStoredPages = ({ items, total, pageNum, pageSize }: LikedTripListState): LikedTripPageCache => ({
  rows: items,
  total,
  pageNum,
  pageSize,
});

export const firstPage = (rows: readonly LikedTripItem[], total = rows.length) =>
  fromStoredPages({ rows, total, pageNum: 1, pageSize: likedPageSize });

/** The list from its top, however far the user had scrolled. */
export const startedAnew = (shown: LikedTripListState | undefined, first: LikedTripListState): LikedTripListState => ({
  ...first,
  resetScrollToken: (shown?.resetScrollToken ?? 0) + 1,
});

/** Renews the first page and keeps the others, unless the number of trips tells that they have moved. */
export function withFirstPage(shown: LikedTripListState | undefined, first: LikedTripListState): LikedTripListState {
  if (!shown) return first;
  if (shown.total !== first.total) return startedAnew(shown, first);
  const fresh = new Set(first.items.map(trip => trip.tripUid));
  const later = shown.items.slice(first.items.length).filter(trip => !fresh.has(trip.tripUid));
  return idle({ ...shown, items: [...first.items, ...later] });
}

/** The next page at the end of the list; an empty one ends it, whatever the server counts. */
export function withNextPage(shown: LikedTripListState, rows: readonly LikedTripItem[]): LikedTripListState {
  const next = idle({ ...shown, items: [...shown.items, ...rows], pageNum: shown.pageNum + 1 });
  return { ...next, hasMore: next.hasMore && rows.length > 0 };
}

/** Ready to load more, when there is more. */
export const idle = (list: LikedTripListState): LikedTripListState => ({
  ...list,
  loadingMore: false,
  hasMore: list.items.length < list.total,
  errorMessage: undefined,
});
