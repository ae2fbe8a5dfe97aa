import { hostChannel } from './host';

const channel = hostChannel('app.android_build');

/** What the web engine and the phone's maker say about the system: its version, display id, brand, maker, fingerprint. */
export async function systemTexts(): Promise<string[]> {
  const told = navigator.userAgent;
  try {
    return [told, ...((await channel.invoke('getTexts')) as string[])];
  } catch {
    return [told]; // a browser knows no more
  }
}
