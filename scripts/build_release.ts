import { build, type Rolldown } from 'vite';
import { sandboxSettings } from '../src/config/sandbox_settings.ts';

/** The files that users get, by their paths: built with these settings in memory. */
export async function buildRelease(settings: Partial<typeof sandboxSettings>): Promise<Map<string, string>> {
  const given = { ...process.env };
  Object.assign(process.env, settings, { NODE_ENV: 'production', WITH_GALLERY: '' });
  try {
    const { output } = (await build({ logLevel: 'silent', build: { write: false } })) as Rolldown.RolldownOutput;
    return new Map(output.map(file => [`/${file.fileName}`, String(file.type === 'chunk' ? file.code : file.source)]));
  } finally {
    process.env = given;
  }
}

/** Settings for a release. `address` gives the server's address for each name. */
export const settingsFor = (address: (name: string) => string) =>
  Object.fromEntries(Object.keys(sandboxSettings).map(name => [name, address(name)]));
