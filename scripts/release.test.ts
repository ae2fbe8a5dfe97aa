import type { Rolldown } from 'vite';
import { build } from 'vite';
import { expect, test, vi } from 'vitest';
import { sandboxSettings } from '../src/config/sandbox_settings';

/** The files of a release, as texts. */
async function buildRelease(settings: Record<string, string>): Promise<Map<string, string>> {
  vi.stubEnv('NODE_ENV', 'production');
  vi.stubEnv('WITH_GALLERY', '');
  for (const [name, value] of Object.entries(settings)) vi.stubEnv(name, value);
  const { output } = (await build({ logLevel: 'silent', build: { write: false } })) as Rolldown.RolldownOutput;
  return new Map(output.map(file => [file.fileName, String(file.type === 'chunk' ? file.code : file.source)]));
}

test('a release that would talk to itself is not built', async () => {
  await expect(buildRelease({})).rejects.toThrow('VITE_API_HOST, VITE_OVERSEAS_API_HOST');
  await expect(buildRelease({ ...sandboxSettings, VITE_API_HOST: '' })).rejects.toThrow('VITE_API_HOST.');
});

test('a release holds nothing of what stands for WeChat, the phone and the server in tests', async () => {
  const settings = Object.keys(sandboxSettings).map(name => [name, `https://${name.toLowerCase()}.example`]);
  const files = await buildRelease(Object.fromEntries(settings));
  const all = [...files.values()].join('\n');
  expect(all.includes('https://vite_api_host.example')).toBe(true);
  expect(all.match(/常用微信号|host-call|sandbox-|\/sandbox\//g)).toBeNull();
  expect([...files.keys()].filter(name => /stand_in|gallery/.test(name))).toEqual([]);
}, 60_000);
