import { expect, test } from 'vitest';
import { AppUpdateLog, isSameUpdate } from './app_update_log';

test.each([
  [{ id: 5, version: '1.1.0' }, { id: 5, version: '1.1' }, true],
  [{ id: 5, version: '1.1.0' }, { id: 4, version: '1.1.0' }, false],
  [{ id: 5, version: '1.1.0', versionCode: 30 }, { version: '1.1.0', versionCode: '30' }, true],
  [{ version: '1.1.0', versionCode: 30 }, { version: '1.1.0', versionCode: 31 }, false],
  [{ id: 5 }, undefined, false],
])('%j and %j are the same release: %s', (a, b, isSame) => {
  expect(isSameUpdate(AppUpdateLog.fromJson(a), b && AppUpdateLog.fromJson(b))).toBe(isSame);
});
