/** Waits until no other tab runs work with this name, and then runs the work. */
export const whileNoOtherTab = <T>(name: string, work: () => Promise<T>): Promise<T> =>
  globalThis.navigator?.locks ? navigator.locks.request(name, work) : work();

/** Gives a reserved name back. */
export type Release = () => void;

/** Reserves a name, so that no other tab gets it. Resolves with nothing if another tab has it. */
export async function reserve(name: string): Promise<Release | undefined> {
  if (!globalThis.navigator?.locks) return () => {};
  const ask = () =>
    new Promise<Release | undefined>(resolve => {
      navigator.locks.request(name, { ifAvailable: true }, lock =>
        lock ? new Promise<void>(release => resolve(release)) : resolve(undefined),
      );
    });
  // A page that was just closed or reloaded may need a moment to give the name back.
  for (let tries = 0; tries < 5; tries++) {
    const release = await ask();
    if (release) return release;
    await new Promise(resolve => setTimeout(resolve, 100));
  }
  return undefined;
}

const claims = globalThis.document && new BroadcastChannel('claimed names');

/** Reserves a name after asking the tab that has it to give it back. */
export function takeOver(name: string): Promise<Release | undefined> {
  claims?.postMessage(name);
  return reserve(name);
}
/** Calls back when another tab wants a name. */
export function onTakeOver(listener: (name: string) => void) {
  claims?.addEventListener('message', ({ data }: MessageEvent<string>) => listener(data));
}
