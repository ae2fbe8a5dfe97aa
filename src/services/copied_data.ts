import { type ApiResponse, offlineCode } from '../network/api_response';
import { derived, type Loadable, type Source } from '../utils/notifier';

/** Every state of which a part may be older than what the server has: pages then hint at the network. */
export interface CopiedState {
  /** Something that shows comes from a stored copy, or could not be brought up to date. */
  readonly isNetworkPoor: boolean;
}
/** A value of the server that may come from a stored copy. */
export type CopiedData<T> = Loadable<T> & CopiedState;

export const fromAnswer = <T>({ code, data }: Pick<ApiResponse<T>, 'code' | 'data'>): CopiedData<T> => ({
  status: 'loaded',
  value: data,
  isNetworkPoor: code === offlineCode,
});
/** After a failure: what there is instead, if anything. */
export const withoutAnswer = <T>(value: T | undefined): CopiedData<T> => ({
  status: value === undefined ? 'failed' : 'loaded',
  value,
  isNetworkPoor: true,
});

/** Whether a page that shows all of these hints at the network. */
export const networkPoorOf = (shown: () => Source<CopiedState>[]) =>
  derived(shown, () => shown().some(({ state }) => state.isNetworkPoor));
