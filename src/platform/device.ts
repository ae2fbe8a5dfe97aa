import { App } from '@capacitor/app';
import { Device } from '@capacitor/device';

interface DeviceInfo {
  manufacturer: string;
  model: string;
  /** For example "14". */
  androidVersion: string;
}

/** Asks the device who it is: only with the user's consent. */
export async function deviceInfo(): Promise<DeviceInfo> {
  const info = await Device.getInfo();
  return { manufacturer: info.manufacturer, model: info.model, androidVersion: info.osVersion };
}

/** Version and build number of the installed app; fails where it was not installed, as in a plain browser. */
export async function packageInfo(): Promise<{ version: string; buildNumber: string }> {
  const info = await App.getInfo();
  return { version: info.version, buildNumber: info.build };
}

/** The name of the system as the web engine gives it. */
export function systemVersion(): string {
  return /\(([^;)]*;?[^;)]*)/.exec(globalThis.navigator?.userAgent ?? '')?.[1]?.trim() ?? '';
}
