import { ApiException } from './api_exception';
import { TransportError } from './transport';

/** Whether a failure looks like a missing network rather than an answer of the server. */
export function isLikelyNetworkError(error: unknown): boolean {
  const cause = transportErrorOf(error);
  return cause !== undefined && !cause.response && cause.kind !== 'badResponse' && cause.kind !== 'cancel';
}
/** True if the connection broke. A timeout does not count. */
export const isConnectionLost = (error: unknown) => transportErrorOf(error)?.kind === 'connectionError';

/** A page shows such messages in its hint bar, not as a toast. */
export const isNetworkMessage = (message: string) =>
  message.includes('网络') || (message.includes('失败') && /加载|获取/.test(message));

function transportErrorOf(error: unknown): TransportError | undefined {
  const cause = error instanceof ApiException ? error.error : error;
  return cause instanceof TransportError ? cause : undefined;
}
