import { ApiException } from '../../../../network/api_exception';
import { isLikelyNetworkError } from '../../../../network/network_error_util';
import { TransportError } from '../../../../network/transport';
import { ApiService, type Options, type PostOptions } from '../../../../services/api_service';
import type { Json } from '../../../../utils/json';
import { delay } from '../../../../utils/promises';

/** Milliseconds to wait before each new try. */
const pauses = [250, 500, 1000, 2000];
/** After a request has failed for good, its place gets only one try per request for this time, in milliseconds. */
const restTime = 30_000;

/** Whether the server or network is out of reach or busy. Otherwise the error is a real answer. */
export function isOutage(error: unknown): boolean {
  return isLikelyNetworkError(error) || statusOf(error).some(code => [429, 502, 503, 504].includes(code ?? 0));
}
/** Whether the same request may succeed soon. A server that fails now and then answers with any status from 500. */
const mayPass = (error: unknown) => isOutage(error) || (statusOf(error)[0] ?? 0) >= 500;
/** Whether the server has answered, and will most likely give the same answer again. */
export const isRefusal = (error: unknown) => statusOf(error)[0] !== undefined && !mayPass(error);
/** The HTTP status and the server's own code of a failed request. */
export function statusOf(error: unknown): (number | undefined)[] {
  if (error instanceof TransportError) return [error.response?.status];
  return error instanceof ApiException ? [error.status, error.code] : [];
}

/** Repeats requests that fail because of a busy or failing server or a poor network. */
export class Patience {
  private readonly restsUntil = new Map<string, number>();

  /** `place` is what fails as a whole: a host, or one of its calls. */
  async ask<T>(place: string, request: () => Promise<T>, cancel?: AbortSignal, left = pauses): Promise<T> {
    try {
      return await request();
    } catch (error) {
      const isResting = performance.now() < (this.restsUntil.get(place) ?? 0);
      if (!mayPass(error) || isResting || cancel?.aborted) throw error;
      const [pause, ...others] = left;
      if (pause === undefined) {
        this.restsUntil.set(place, performance.now() + restTime);
        throw error;
      }
      await wait(pause, cancel);
      return this.ask(place, request, cancel, others);
    }
  }
}

/** Ends early if it is cancelled. */
export async function wait(milliseconds: number, cancel?: AbortSignal) {
  let stop = () => {};
  const cancelled = new Promise<void>(resolve => {
    stop = resolve;
  });
  cancel?.addEventListener('abort', stop);
  if (!cancel?.aborted) await Promise.race([delay(milliseconds), cancelled]);
  cancel?.removeEventListener('abort', stop);
}

/** The API for downloads: it repeats failed requests, because no user waits for each of them. */
export class PatientApiService extends ApiService {
  private readonly patience = new Patience();

  override get<T = Json | undefined>(path: string, options?: Options<T>) {
    return this.patience.ask(path, () => super.get(path, options), options?.cancel);
  }
  override post<T = Json | undefined>(path: string, options?: PostOptions<T>) {
    return this.patience.ask(path, () => super.post(path, options), options?.cancel);
  }
}
