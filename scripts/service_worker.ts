import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Plugin } from 'vite';

const file = 'service_worker.js';

/** The paths of all pages. In the source they exist only as a type, so this reads the source. */
function routes(): string[] {
  const types = readFileSync('src/navigation/route_types.ts', 'utf8');
  return ['/', ...[...types.matchAll(/^ {2}'(\/[^']+)':/gm)].map(([, path]) => path as string)];
}

/** Writes the list of the release's files into the service worker. */
export function serviceWorkerFiles(): Plugin {
  return {
    name: 'service-worker-files',
    apply: 'build',
    writeBundle({ dir = 'dist' }) {
      const sum = (content: string | Buffer) => `sha256-${createHash('sha256').update(content).digest('base64')}`;
      const paths = readdirSync(dir, { recursive: true, withFileTypes: true })
        .filter(entry => entry.isFile() && entry.name !== file)
        .map(entry => join(entry.parentPath, entry.name));
      const files = Object.fromEntries(
        paths.map(path => [path.slice(dir.length).replaceAll('\\', '/'), sum(readFileSync(path))]),
      );
      const release = { files, routes: routes() };
      const code = readFileSync(join(dir, file), 'utf8');
      writeFileSync(join(dir, file), `const release = ${JSON.stringify(release)};\n${code}`);
    },
  };
}
