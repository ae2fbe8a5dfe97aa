import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import { expect, test } from 'vitest';

const root = import.meta.dirname;
const folderOf = (path: string) => path.split('/', 1)[0] as string;

/** Every import of one file by another, as paths below src/. */
const imports = readdirSync(root, { recursive: true, encoding: 'utf8' })
  .filter(file => /\.tsx?$/.test(file) && !file.includes('.test.'))
  .flatMap(file =>
    [...readFileSync(join(root, file), 'utf8').matchAll(/(?:from|import)\s*\(?\s*'(\.[^']+)'/g)].map(([, target]) => ({
      file,
      target: relative(root, join(root, dirname(file), target as string)),
    })),
  );
const breaches = (isBreach: (file: string, target: string) => boolean) =>
  imports.filter(({ file, target }) => isBreach(file, target)).map(({ file, target }) => `${file} -> ${target}`);

test('the platform knows nothing above it', () => {
  expect(breaches((file, target) => folderOf(file) === 'platform' && folderOf(target) !== 'platform')).toEqual([]);
});

test('shared code knows no feature', () => {
  const shared = ['config', 'constants', 'network', 'services', 'theme', 'utils', 'widgets'];
  expect(breaches((file, target) => shared.includes(folderOf(file)) && folderOf(target) === 'features')).toEqual([]);
});

test('features share their data and views, never pages; data knows no view', () => {
  const partOf = (path: string) => /^features\/([^/]+)\/([^/]+)/.exec(path) ?? [];
  expect(
    breaches((file, target) => {
      const [, feature, part] = partOf(file);
      const [, other, otherPart] = partOf(target);
      if (!feature || !other) return false;
      return (otherPart === 'pages' && other !== feature) || (part === 'data' && otherPart !== 'data');
    }),
  ).toEqual([]);
});
