import { expect, test } from 'vitest';
import { buildRelease, settingsFor } from './build_release';

test('a release is not built without the addresses of the operator’s server', async () => {
  await expect(buildRelease({})).rejects.toThrow('VITE_API_HOST, VITE_OVERSEAS_API_HOST');
  const settings = settingsFor(name => (name === 'VITE_API_HOST' ? '' : 'https://operator.example'));
  await expect(buildRelease(settings)).rejects.toThrow('VITE_API_HOST.');
});

test('a release contains no code that simulates WeChat, the phone or the server', async () => {
  const files = await buildRelease(settingsFor(name => `https://${name.toLowerCase()}.example`));
  const all = [...files.values()].join('\n');
  expect(all.includes('https://vite_api_host.example')).toBe(true);
  expect(all.match(/常用微信号|host-call|sandbox-|\/sandbox\//g)).toBeNull();
  expect([...files.keys()].filter(name => /stand_in|gallery/.test(name))).toEqual([]);
}, 60_000);
