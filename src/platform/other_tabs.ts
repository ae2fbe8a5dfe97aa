/** Waits until no other tab runs work with this name, and then runs the work. */
export const whileNoOtherTab = <T>(name: string, work: () => Promise<T>): Promise<T> =>
  globalThis.navigator?.locks ? navigator.locks.request(name, work) : work();
