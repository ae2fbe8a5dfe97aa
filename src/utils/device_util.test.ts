/*
 * Follows the request headers across the user's consent, with storage in a fake database and the
 * device calls mocked, to show that headers begun earlier do not stay cached.
 */
import 'fake-indexeddb/auto';
import { expect, test, vi } from 'vitest';
import * as device from '../platform/device';
import { DeviceUtil } from './device_util';
import { StorageUtil } from './storage_util';

vi.mock('../platform/device');

test('the device is named from the consent on, also when a request was under way', async () => {
  await StorageUtil.init();
  vi.mocked(device.systemVersion).mockReturnValue('Linux');
  vi.mocked(device.deviceInfo).mockResolvedValue({ manufacturer: ' ', model: 'Pixel 8', androidVersion: '14' });
  let tellPackage = (_: { version: string; buildNumber: string }) => {};
  // Keeps the first request waiting for its package until the test calls tellPackage.
  vi.mocked(device.packageInfo).mockImplementationOnce(() => new Promise(resolve => (tellPackage = resolve)));
  const before = DeviceUtil.getRequestHeaders();
  await StorageUtil.setBool('privacy_agreement_accepted', true);
  expect(device.deviceInfo).not.toHaveBeenCalled();
  // Must come before the next request, which would otherwise get the stored promise with the
  // unknown model.
  DeviceUtil.clearRequestHeadersCache();
  tellPackage({ version: '1.0.0', buildNumber: '' });
  expect(await before).toMatchObject({ 'X-Device-Model': 'unknown', 'X-App-Version': '1.0.0' });

  vi.mocked(device.packageInfo).mockRejectedValue(new Error('no package'));
  // The blank manufacturer adds neither a header nor a space before the model.
  expect(await DeviceUtil.getRequestHeaders()).toEqual({
    'X-Device-Platform': 'Android',
    'X-Device-Model': 'Pixel 8',
    'X-Device-System-Version': '14',
    'X-App-Version': 'unknown',
    'X-App-Build-Number': 'unknown',
  });
});
