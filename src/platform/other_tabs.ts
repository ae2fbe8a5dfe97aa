/** Runs the work once no other tab of the browser does work of that name. */
export const whileNoOtherTab = <T>(name: string, work: () => Promise<T>): Promise<T> =>
  globalThis.navigator?.locks ? navigator.locks.request(name, work) : work();
