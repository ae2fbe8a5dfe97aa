import { registerPlugin, WebPlugin } from '@capacitor/core';

/** One of the app's own channels to its native host. */
interface HostChannel {
  /** Fails when the host has no such channel or method, or reports an error. */
  invoke(method: string, args?: object): Promise<unknown>;
  onCall(method: string, handle: (argument: unknown) => void): void;
}

type Plugin = {
  [method: string]: (args?: object) => Promise<{ value?: unknown } | undefined>;
} & { addListener(event: string, handle: (data: { value?: unknown }) => void): Promise<unknown> };

/** Takes the host's place in a plain browser. */
export class BrowserHost extends WebPlugin {
  /** Plays a call from the host to the app. */
  call(method: string, value?: unknown) {
    this.notifyListeners(method, { value }, true);
  }
}

/** On Android the host's plugin of that name answers; in a plain browser the methods of `browser` do. */
export function hostChannel(name: string, browser: BrowserHost = new BrowserHost()): HostChannel {
  const plugin = registerPlugin<Plugin>(name, { web: browser });
  if (import.meta.env.MODE !== 'production') playCalls(name, browser);
  return {
    invoke: async (method, args) => (await plugin[method]?.(args))?.value,
    onCall: (method, handle) => {
      plugin
        .addListener(method, data => handle(data.value))
        .catch(error => console.debug(`Host channel ${name} is unavailable: ${error}`));
    },
  };
}

/** Browser tests play the host: they dispatch a CustomEvent "host-call" with `{ channel, method, value }`. */
function playCalls(name: string, browser: BrowserHost) {
  globalThis.addEventListener?.('host-call', event => {
    const { channel, method, value } = (event as CustomEvent).detail;
    if (channel === name) browser.call(method, value);
  });
}
