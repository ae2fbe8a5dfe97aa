/*
 * Ties a page to the shared roadbook notifier, which may hold another page's book at the moment.
 * State and errors are matched by uid, and the page gets back its state and a function to load
 * again.
 */
import { useErrorToasts } from '../../../../navigation/error_toasts';
import { useOwnState } from '../../../../navigation/own_state';
import { toast } from '../../../../utils/toast';
import { useNewDay } from '../../../../widgets/use_today';
import { type RoadbookDetailState, roadbookDetailProvider } from '../../data/roadbook_detail';

export const missingBook = '路书信息缺失';

/** The roadbook of the calling page. */
export function useOwnBook(bookUid: string) {
  const notifier = roadbookDetailProvider();
  // An empty uid never matches, or a notifier without a book would pass as this page's own.
  const isOwn = (state: RoadbookDetailState) => bookUid !== '' && state.bookUid === bookUid;
  const load = () => (bookUid ? notifier.init(bookUid) : toast.text(missingBook));
  const state = useOwnState(notifier, { isOwn, isForgotten: ({ bookUid }) => !bookUid, load });
  useNewDay(load);
  useErrorToasts(notifier, news => (isOwn(news) ? news.errorMessage : undefined));
  return { state, load };
}
