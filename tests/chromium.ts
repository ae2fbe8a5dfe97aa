import { spawnSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

const onPath = (...names: string[]): string | undefined => {
  for (const dir of (process.env['PATH'] ?? '').split(delimiter))
    for (const name of names)
      try {
        accessSync(join(dir, name), constants.X_OK);
        return join(dir, name);
      } catch {}
  return undefined;
};
const find = () =>
  process.env['CHROMIUM'] ??
  onPath('chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome-stable', 'google-chrome');

/** The Chromium the browser tests drive: $CHROMIUM, else the one on PATH, else (root on Debian) installed now. */
export function chromium(): string {
  const apt = process.getuid?.() === 0 ? onPath('apt-get') : undefined;
  if (!find() && apt) {
    console.log('Chromium is missing: installing it with apt-get');
    const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
    for (const args of [
      ['update'],
      ['install', '-y', '--no-install-recommends', 'chromium-headless-shell', 'fonts-noto-cjk'],
    ])
      if (spawnSync(apt, ['-qq', ...args], { env, stdio: ['ignore', 'ignore', 'inherit'] }).status !== 0) break;
  }
  const path = find();
  if (!path)
    throw new Error(
      'No Chromium found. Install one (Debian: apt-get install chromium-headless-shell fonts-noto-cjk) or set CHROMIUM to its path.',
    );
  return path;
}
