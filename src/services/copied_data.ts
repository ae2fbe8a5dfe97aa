import { type ApiResponse, offlineCode } from '../network/api_response';
import { derived, type Loadable, type Source } from '../utils/notifier';

/** A state that may be partly older than what the server has. Pages then show their network hint. */
export interface CopiedState {
  /** Something on the page comes from a stored copy, or its last update failed. */
  readonly isNetworkPoor: boolean;
}
/** A value of the server that may come from a stored copy. */
export type CopiedData<T> = Loadable<T> & CopiedState;

export const fromAnswer = <T>({ code, data }: Pick<ApiResponse<T>, 'code' | 'data'>): CopiedData<T> => ({
  status: 'loaded',
  value: data,
  isNetworkPoor: code === offlineCode,
});
/** The state after a failed request, with the older value if there is one. */
export const withoutAnswer = <T>(value: T | undefined, error?: unknown): CopiedData<T> => ({
  status: value === undefined ? 'failed' : 'loaded',
  value,
  error,
  isNetworkPoor: true,
});

/** Whether a page that shows these states needs a network hint. */
export const networkPoorOf = (shown: () => Source<CopiedState>[]) =>
  derived(shown, () => shown().some(({ state }) => state.isNetworkPoor));
