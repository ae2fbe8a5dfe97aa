import { ApiException } from './api_exception';
import { TransportError } from './transport';

/** Whether a failure looks like a missing network rather than an answer of the server. */
export function isLikelyNetworkError(error: unknown): boolean {
  const cause = error instanceof ApiException ? error.error : error;
  return cause instanceof TransportError && !cause.response && cause.kind !== 'badResponse' && cause.kind !== 'cancel';
}
