/** Waits for a promise. If newer work has begun in the meantime, the old work stops here. */
export type Step = <T>(promise: T | Promise<T>) => Promise<T>;

/**
 * For work of which only the latest run counts, such as loading what the user looks at. An outdated run stops silently
 * at its next `step`, even after an error. So it never changes the screen.
 */
export class LatestWork {
  private current = {};

  /** Begins anew. Resolves when the work is done or found to be outdated; fails as the work does. */
  run<R>(work: (step: Step) => Promise<R>): Promise<R | undefined> {
    this.end();
    return this.join(work);
  }
  /** Adds work to the current run, such as loading the next page of a list. It also stops when newer work begins. */
  join<R>(work: (step: Step) => Promise<R>): Promise<R | undefined> {
    const own = this.current;
    return new Promise((resolve, reject) => {
      const step: Step = async promise => {
        const [outcome] = await Promise.allSettled([promise]);
        if (this.current !== own) {
          resolve(undefined);
          return new Promise(() => {}); // never resolves, so the outdated work stops here
        }
        if (outcome.status === 'rejected') throw outcome.reason;
        return outcome.value;
      };
      work(step).then(resolve, reject);
    });
  }
  /** Makes the running work outdated. */
  end() {
    this.current = {};
  }
}
