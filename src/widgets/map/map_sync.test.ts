import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { EngineMap, MapLine, MapMarker, MapOptions } from '../../platform/map/types';
import { delay } from '../../utils/promises';
import { type MapContent, MapSync } from './map_sync';

const options: MapOptions = {
  center: { latitude: 64, longitude: -20 },
  zoom: 12,
  isSatellite: false,
  canZoom: true,
  canScroll: true,
  canRotate: true,
  canTilt: true,
};
const marker = (id: string, change: Partial<MapMarker> = {}): MapMarker => ({
  id,
  position: { latitude: 64, longitude: -20 },
  icon: 'stop.svg',
  title: '',
  labels: [],
  anchorX: 0.5,
  anchorY: 1,
  scaleX: 1,
  scaleY: 1,
  zIndex: 100,
  ...change,
});
const line = (color: string, to = -19): MapLine => ({
  points: [
    { latitude: 64, longitude: -20 },
    { latitude: 64, longitude: to },
  ],
  color,
  width: 9,
});

/** Writes down what the engine is asked for, after answering as slowly as told. */
function fakeEngine(answerTime = 0) {
  const calls: string[] = [];
  const answer =
    <A extends unknown[], R>(name: (...args: A) => string, result: (...args: A) => R) =>
    async (...args: A) => {
      if (answerTime) await delay(answerTime);
      calls.push(name(...args));
      return result(...args);
    };
  const refused = new Set<string>();
  const map = {
    updateOptions: answer(
      (o: MapOptions) => `options ${o.zoom}`,
      () => true,
    ),
    addMarker: answer(
      (m: MapMarker) => `add ${m.id}`,
      () => true,
    ),
    updateMarker: answer(
      (m: MapMarker) => `update ${m.id}`,
      m => !refused.has(m.id),
    ),
    clearMarkers: answer(
      () => 'clear',
      () => undefined,
    ),
    addLine: answer(
      (l: MapLine) => `draw ${l.color}`,
      l => l.color,
    ),
    removeLine: answer(
      (name: string) => `erase ${name}`,
      () => undefined,
    ),
  };
  return { map: map as unknown as EngineMap, refused, take: () => calls.splice(0) };
}

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());
const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);

/** A map that has loaded and shows the content. */
async function loadedMap(content: Partial<MapContent>) {
  const engine = fakeEngine();
  const first = { options, markers: [], lines: [], ...content };
  const sync = new MapSync(engine.map, first);
  await pass(0);
  engine.take();
  return { engine, sync, update: (change: Partial<MapContent>) => sync.update({ ...first, ...change }) };
}

test('a new map gets its content at once and in its order', async () => {
  const engine = fakeEngine();
  new MapSync(engine.map, {
    options,
    markers: [marker('a'), marker('b')],
    lines: [line('dark'), line('bright')],
  });
  await pass(0);
  expect(engine.take()).toEqual(['clear', 'add a', 'add b', 'draw dark', 'draw bright']);
});

test('options that are still being applied are not applied again, because that would undo a later move', async () => {
  const engine = fakeEngine(50);
  const content = { options, markers: [], lines: [] };
  const sync = new MapSync(engine.map, content);
  for (let i = 0; i < 2; i++) sync.update({ ...content, options: { ...options, zoom: 5 } });
  await pass(200);
  expect(engine.take()).toEqual(['options 5']);
});

test('equal content in new records costs no call; options come at once, the rest 300 ms after the last change', async () => {
  const { engine, update } = await loadedMap({ markers: [marker('a')], lines: [line('red')] });
  update({ markers: [marker('a')], lines: [line('red')], options: { ...options } });
  await pass(1000);
  expect(engine.take()).toEqual([]);

  update({ options: { ...options, zoom: 5 }, markers: [marker('b')] });
  await pass(200);
  expect(engine.take()).toEqual(['options 5']);
  update({ options: { ...options, zoom: 5 }, markers: [marker('c')] });
  await pass(200);
  // The same content again: a page that renders often must not delay the change.
  update({ options: { ...options, zoom: 5 }, markers: [marker('c')] });
  await pass(100);
  expect(engine.take()).toEqual(['clear', 'add c']);
});

test('changes that are waiting are applied before the map moves', async () => {
  const { engine, sync, update } = await loadedMap({ markers: [marker('a')] });
  update({ markers: [marker('b')] });
  sync.hurry();
  await pass(0);
  expect(engine.take()).toEqual(['clear', 'add b']);
  sync.hurry();
  await pass(300);
  expect(engine.take()).toEqual([]);
});

const label = { text: 'A', color: '#333', background: '#fff', border: '#333', isPointed: false, lean: 0.5 };
const other = 'other.svg';
test('changed lines replace all lines', async () => {
  const { engine, update } = await loadedMap({ lines: [line('red'), line('blue')] });
  update({ lines: [line('red', -18), line('blue')] });
  await pass(300);
  expect(engine.take()).toEqual(['erase red', 'erase blue', 'draw red', 'draw blue']);
});

test.each<[string, MapMarker[], string[]]>([
  ['a new icon', [marker('a', { icon: other, zIndex: 7 }), marker('b')], ['update a']],
  ['another label', [marker('a', { labels: [label] }), marker('b')], ['update a']],
  ['only another z-order', [marker('a', { zIndex: 7 }), marker('b')], []],
  [
    'one that moved a metre',
    [marker('a'), marker('b', { position: { latitude: 64.00001, longitude: -20 } })],
    ['clear', 'add a', 'add b'],
  ],
  ['one less', [marker('a')], ['clear', 'add a']],
  ['two of one id', [marker('a', { icon: other }), marker('a')], ['clear', 'add a', 'add a']],
  [
    'an update that the engine refuses',
    [marker('a'), marker('b', { icon: other })],
    ['update b', 'clear', 'add a', 'add b'],
  ],
])('markers with %s', async (_, markers, calls) => {
  const { engine, update } = await loadedMap({ markers: [marker('a'), marker('b')] });
  engine.refused.add('b');
  update({ markers });
  await pass(300);
  expect(engine.take()).toEqual(calls);
});

test('a sync waits for the one before, then applies the latest content', async () => {
  const engine = fakeEngine(200);
  const content = (...ids: string[]) => ({ options, markers: ids.map(id => marker(id)), lines: [] });
  const sync = new MapSync(engine.map, content('a', 'b', 'c'));
  await pass(0);
  sync.update(content('x'));
  await pass(350);
  sync.update(content('y'));
  await pass(2000);
  expect(engine.take()).toEqual(['clear', 'add a', 'add b', 'add c', 'clear', 'add y']);
});
