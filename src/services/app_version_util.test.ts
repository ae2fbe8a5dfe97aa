import { expect, test } from 'vitest';
import { AppVersionUtil } from './app_version_util';

test.each([
  ['1.0.0+29', '0.9.0+30', true],
  ['1.0.0+29', '2.0.0+29', false],
  ['2.9.5+', '2.10.0+30', true],
  ['2.0.0+29', '2.0+', false],
  ['1.2.3+', 'v1.2.3-beta+', false],
  ['+', '0.0.1+', true],
])('to the app %s the release %s is news: %s', (installed, released, expected) => {
  const [version = '', buildNumber = ''] = installed.split('+');
  const [remoteVersion = '', remoteBuildNumber = ''] = released.split('+');
  expect(AppVersionUtil.hasRemoteNewerVersion({ version, buildNumber }, remoteBuildNumber, remoteVersion)).toBe(
    expected,
  );
});
