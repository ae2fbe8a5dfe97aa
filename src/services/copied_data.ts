import { type ApiResponse, offlineCode } from '../network/api_response';
import { derived, type Loadable, type Source } from '../utils/notifier';

/** Set while something that shows comes from a stored copy, or could not be brought up to date. */
export interface NetworkHint {
  readonly errorMessage?: 'network_poor';
}
export const networkHint = (isPoor: boolean): NetworkHint => ({ errorMessage: isPoor ? 'network_poor' : undefined });

/** A value of the server that may come from a stored copy. */
export type CopiedData<T> = Loadable<T> & NetworkHint;

export const fromAnswer = <T>({ code, data }: Pick<ApiResponse<T>, 'code' | 'data'>): CopiedData<T> => ({
  status: 'loaded',
  value: data,
  ...networkHint(code === offlineCode),
});
/** After a failure: what there is instead, if anything. */
export const withoutAnswer = <T>(value: T | undefined): CopiedData<T> => ({
  status: value === undefined ? 'failed' : 'loaded',
  value,
  ...networkHint(true),
});

/** Whether a page that shows all of these hints at the network. */
export const networkPoorOf = (shown: () => Source<NetworkHint>[]) =>
  derived(shown, () => shown().some(({ state }) => state.errorMessage !== undefined));
