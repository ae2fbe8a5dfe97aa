import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import { expect, test } from 'vitest';

/** A folder may import only from itself and from the folders before it. Files directly in src/ may import all. */
const floors = [
  'platform',
  'utils',
  'config',
  'network',
  'navigation',
  'services',
  'widgets',
  'features',
  'routes',
  'testing',
];

const root = import.meta.dirname;
const floorOf = (path: string) => {
  const [folder = '', ...rest] = path.split('/');
  return rest.length ? floors.indexOf(folder) : floors.length;
};

const withEnding = (path: string) =>
  ['.tsx', '.ts', ''].map(ending => path + ending).find(file => existsSync(join(root, file))) ?? path;

/** Every import of one file by another, as paths below src/. */
const imports = readdirSync(root, { recursive: true, encoding: 'utf8' })
  .filter(file => /\.tsx?$/.test(file) && !file.includes('.test.'))
  .flatMap(file =>
    [...readFileSync(join(root, file), 'utf8').matchAll(/(?:from|import)\s*\(?\s*'(\.[^']+)'/g)].map(([, target]) => ({
      file,
      target: withEnding(relative(root, join(root, dirname(file), target as string))),
    })),
  )
  .filter(({ target }) => !target.endsWith('.css'));
const breaches = (isBreach: (file: string, target: string) => boolean) =>
  imports.filter(({ file, target }) => isBreach(file, target)).map(({ file, target }) => `${file} -> ${target}`);

test('no folder uses one above it', () => {
  expect(imports.length).toBeGreaterThan(500);
  expect(breaches((file, target) => floorOf(target) > floorOf(file))).toEqual([]);
});

/** Which feature a file belongs to, and whether to its data, its widgets or its pages, however deep they lie. */
function partOf(path: string) {
  const [, feature, part] = /^features\/([^/]+)(?:\/.+)?\/(data|widgets|pages|map)\//.exec(path) ?? [];
  return [feature, part === 'map' ? 'widgets' : part];
}

test('features share their data and views, never pages; data knows no view', () => {
  expect(
    breaches((file, target) => {
      const [feature, part] = partOf(file);
      const [other, otherPart] = partOf(target);
      if (part === 'data' && (target.endsWith('.tsx') || (other && otherPart !== 'data'))) return true;
      return feature !== undefined && otherPart === 'pages' && other !== feature;
    }),
  ).toEqual([]);
});

test('data holds no component', () => {
  const files = readdirSync(join(root, 'features'), { recursive: true, encoding: 'utf8' });
  expect(files.filter(file => /\/data\/.*\.(tsx|css)$/.test(file))).toEqual([]);
});

test('colours and text sizes have names in theme.css; a line that needs its own ends in "/* own */"', () => {
  const raw = /#[\da-f]{3,8}\b|\b(rgb|hsl)a?\(|font-size: (?!.*var\(--font|inherit|0;)/i;
  const styles = readdirSync(root, { recursive: true, encoding: 'utf8' }).filter(file => file.endsWith('.module.css'));
  const lines = styles
    .filter(file => !file.startsWith('platform/')) // draws other apps
    .flatMap(file =>
      readFileSync(join(root, file), 'utf8')
        .replaceAll(/url\("[^"]*"\)/g, '')
        .split('\n')
        .map(line => `${file}: ${line.trim()}`),
    );
  expect(lines.length).toBeGreaterThan(1000);
  expect(lines.filter(line => raw.test(line) && !line.includes('/* own'))).toEqual([]);
});
