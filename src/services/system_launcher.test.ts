import { beforeEach, expect, test, vi } from 'vitest';
import { launchExternal } from '../platform/external_apps';
import { mapApps } from '../platform/map_apps';
import { allowedAddress } from './link_opener';
import { SystemLauncher } from './system_launcher';

vi.mock('../platform/external_apps', () => ({ launchExternal: vi.fn() }));
const launch = vi.mocked(launchExternal);
const launcher = new SystemLauncher();

beforeEach(() => {
  launch.mockReset().mockResolvedValue(true);
});

test.each([
  [' https://example.com/路书 ', 'https://example.com/%E8%B7%AF%E4%B9%A6'],
  ['HTTP://example.com', 'http://example.com/'],
  ['example.com/a', undefined],
  ['', undefined],
  [undefined, undefined],
  ['tel:110', undefined],
  ['javascript:alert(1)', undefined],
  [' java\nscript:alert(1)', undefined],
  ['data:text/html,x', undefined],
  ['intent://x#Intent;end', undefined],
])('without further schemes %j opens as %j', (address, expected) => {
  expect(allowedAddress(address)).toBe(expected);
});

test.each([
  ['12 34\u00a056', 'tel:123456'],
  ['+354 552 2222', 'tel:+3545522222'],
  ['*#06#', 'tel:*%2306%23'],
  ['110;phone-context=x?a', 'tel:110%3Bphone-context%3Dx%3Fa'],
  ['  ', undefined],
])('the number %j dials %s', async (phone, address) => {
  expect(await launcher.callPhone(phone)).toBe(address !== undefined);
  expect(launch.mock.calls).toEqual(address ? [[address]] : []);
});

test('a place is offered to the system in several kinds of addresses, until an app opens', async () => {
  launch.mockResolvedValueOnce(false).mockRejectedValueOnce(new Error('no app')).mockResolvedValueOnce(true);
  expect(await launcher.openSystemMap(' ', 39.9, 116)).toBe(true);
  expect(launch.mock.calls.flat()).toEqual([
    'geo:39.9,116.0?q=39.9,116.0(%E7%9B%AE%E7%9A%84%E5%9C%B0)',
    'geo:39.9,116.0',
    'maps://?daddr=39.9,116.0&dirflg=d',
  ]);
  launch.mockReset().mockResolvedValueOnce(true).mockResolvedValue(false);
  await launcher.openSystemMap('A&B #1)?z=2', 1.5, -2.25);
  expect(launch).toHaveBeenLastCalledWith('geo:1.5,-2.25?q=1.5,-2.25(A%26B%20%231)%3Fz%3D2)');
  launch.mockReset().mockResolvedValue(false);
  expect(await launcher.openSystemMap('x', 1, 2)).toBe(false);
});

test('if the host fails, no navigation apps are listed, and an unknown one does not open', async () => {
  const installed = await launcher.getInstalledMaps();
  expect(installed.map(app => launcher.getMapDisplayName(app))).toContain('高德地图');
  expect(launcher.getMapDisplayName({ mapType: 'toString', mapName: 'Own' })).toBe('Own');

  expect(await launcher.openMap({ mapType: 'amap', mapName: '' }, ' 塞里木湖&x ', 44.6, 81.2)).toBe(true);
  expect(launch.mock.lastCall?.[0]).toContain('to=81.2,44.6,%E5%A1%9E%E9%87%8C%E6%9C%A8%E6%B9%96%26x&');
  expect(await launcher.openMap({ mapType: 'gone', mapName: '' }, '', 1, 2)).toBe(false);
  vi.spyOn(mapApps, 'installed').mockRejectedValue(new Error('no host'));
  expect(await launcher.getInstalledMaps()).toEqual([]);
});
