export class TimeoutError extends Error {
  override readonly name = 'TimeoutError';
}

export const delay = (milliseconds: number) => new Promise<void>(resolve => setTimeout(resolve, milliseconds));

/** Resolves once what was just rendered is on the screen. */
export const painted = () =>
  new Promise<void>(resolve => {
    requestAnimationFrame(() => setTimeout(resolve));
  });

/** Resolves when the page is drawn and the phone is idle. If something keeps moving, it resolves after 2 seconds. */
export const idle = () =>
  new Promise<void>(resolve => {
    requestIdleCallback(() => resolve(), { timeout: 2000 });
  });

/** Repeats the work until it succeeds. For code that a page can miss for a while: an error would close the page. */
export async function insist<T>(work: () => Promise<T>): Promise<T> {
  for (;;) {
    try {
      return await work();
    } catch (error) {
      console.debug(`Tried again later: ${error}`);
      await delay(5000);
    }
  }
}

/** The result of the work. If it fails, the failure is logged and the result is undefined. */
export async function attempt<T>(failure: string, work: () => Promise<T>): Promise<T | undefined> {
  try {
    return await work();
  } catch (error) {
    console.debug(`${failure}: ${error}`);
    return undefined;
  }
}

/** Whether the work is done; a failure is only written down. */
export async function succeeds(failure: string, work: () => Promise<unknown>): Promise<boolean> {
  const isDone = await attempt(failure, async () => {
    await work();
    return true;
  });
  return isDone ?? false;
}

/** Work that never runs twice at the same time. A call during a run gets the result of that run. */
export function oneAtATime<Args extends unknown[], T>(work: (...args: Args) => Promise<T>) {
  let running: Promise<T> | undefined;
  return (...args: Args): Promise<T> => {
    running ??= work(...args).finally(() => {
      running = undefined;
    });
    return running;
  };
}

/** Waits for the work, but no longer than the given time; the work itself goes on. */
export async function within<T>(milliseconds: number, work: Promise<T>): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const limit = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new TimeoutError(`no answer within ${milliseconds} ms`)), milliseconds);
  });
  try {
    return await Promise.race([work, limit]);
  } finally {
    clearTimeout(timer);
  }
}

/** Works on a few items at a time. A failure is thrown once nothing runs any more. */
export async function fewAtOnce<T>(items: readonly T[], count: number, work: (item: T) => Promise<unknown>) {
  const rest = items.values();
  const workers = Array.from({ length: count }, async () => {
    for (const item of rest) await work(item);
  });
  const failure = (await Promise.allSettled(workers)).find(end => end.status === 'rejected');
  if (failure) throw failure.reason;
}
