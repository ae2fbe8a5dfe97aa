import { settings } from '../config/settings';
import { packageInfo } from '../platform/device';
import { integerOf } from '../utils/json';

export interface AppVersionInfo {
  version: string;
  buildNumber: string;
}

export const AppVersionUtil = {
  load: async (): Promise<AppVersionInfo> => {
    try {
      const { version, buildNumber } = await packageInfo();
      const read = { version: version.trim(), buildNumber: buildNumber.trim() };
      if (read.version || read.buildNumber) return read;
    } catch {} // no package information here
    return AppVersionUtil.builtVersion();
  },

  /** The version that was set when the app was built. */
  builtVersion: (): AppVersionInfo => {
    const [version = '', buildNumber = ''] = settings.appVersion.split('+');
    return { version, buildNumber };
  },

  /** Build numbers decide; only without them the version texts are compared. */
  hasRemoteNewerVersion: (local: AppVersionInfo, remoteBuildNumber: string, remoteVersion: string): boolean => {
    const [localBuild, remoteBuild] = [integerOf(local.buildNumber), integerOf(remoteBuildNumber)];
    if (localBuild !== undefined && remoteBuild !== undefined) return remoteBuild > localBuild;
    return compareVersion(remoteVersion, local.version) > 0;
  },
};

/** Compares the runs of digits; a missing part counts as 0. */
function compareVersion(a: string, b: string): number {
  const [left, right] = [a, b].map(text => (text.match(/\d+/g) ?? []).map(Number)) as [number[], number[]];
  for (let i = 0; i < Math.max(left.length, right.length); i++) {
    const difference = (left[i] ?? 0) - (right[i] ?? 0);
    if (difference) return Math.sign(difference);
  }
  return 0;
}
