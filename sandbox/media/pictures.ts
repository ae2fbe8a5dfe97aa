/*
 * Maps each picture kind to the function that paints it and turns a kind and a seed into finished
 * SVG. The table also holds what differs between kinds: the moods to choose from and a fixed view,
 * if there is one. A drawing starts with a canvas seeded by kind and seed, goes on to the painter
 * and ends with the cut, all on the same random generator.
 */
import type { PictureKind } from './addresses';
import { animal } from './animals';
import { avatar } from './avatars';
import { Canvas, type View } from './canvas';
import { city } from './cities';
import { dish } from './dishes';
import { canyon, desert } from './drylands';
import { forest, grassland, mountain, snow } from './highlands';
import { lake, river } from './lakes';
import { camp, hotel } from './lodgings';
import type { MoodName } from './moods';
import { museum } from './museum';
import { document, map, qrcode } from './papers';
import type { Region } from './regions';
import { island, sea } from './shores';
import { streets } from './streets';
import { dessert, drink } from './sweets';
import { castle, market, oldTown, temple } from './towns';
import { road, ship, train } from './travel';

type Paint = (canvas: Canvas, seed: string) => string[];

interface Painter {
  paint: Paint | Record<Region, Paint>;
  /** The light it may show, the likelier the oftener named. */
  moods?: readonly MoodName[];
  /** The part of the canvas that the picture shows. Without it the cut varies, and half of the pictures are mirrored. */
  view?: View;
}

/**
 * Repeats are weights: with an even pick, day comes up in 4 of 11 cases and dusk in 1.
 */
const bright: MoodName[] = [
  'day',
  'day',
  'day',
  'day',
  'morning',
  'morning',
  'morning',
  'golden',
  'sunset',
  'mist',
  'dusk',
];
/**
 * The middle of a canvas 900 wide: (900 - 675) / 2 is 112.5, rounded down.
 */
const square: View = [112, 0, 675, 675];

/**
 * The Record type makes the compiler demand an entry for every PictureKind, so a new kind fails to
 * build until it has a painter.
 */
const painters: Record<PictureKind, Painter> = {
  mountain: { paint: mountain },
  snow: { paint: snow, moods: ['day', 'day', 'morning', 'golden', 'dusk', 'night'] },
  lake: { paint: lake },
  sea: { paint: sea },
  island: { paint: island },
  desert: { paint: desert },
  grassland: { paint: grassland, moods: ['day', 'day', 'morning', 'golden', 'mist'] },
  forest: { paint: forest, moods: ['day', 'morning', 'morning', 'golden', 'mist'] },
  canyon: { paint: canyon },
  river: { paint: river },
  city: { paint: city, moods: ['day', 'morning', 'golden', 'sunset', 'dusk', 'dusk', 'night'] },
  oldtown: { paint: oldTown, moods: ['day', 'morning', 'golden', 'sunset', 'dusk', 'dusk'] },
  street: { paint: streets, moods: ['day', 'morning', 'golden', 'dusk', 'dusk'] },
  temple: { paint: temple },
  castle: { paint: castle },
  museum: { paint: museum },
  market: { paint: market },
  dish: { paint: dish },
  dessert: { paint: dessert },
  drink: { paint: drink },
  hotel: { paint: hotel },
  camp: { paint: camp, moods: ['dusk', 'night', 'golden', 'sunset', 'dusk'] },
  road: { paint: road },
  train: { paint: train },
  ship: { paint: ship },
  animal: { paint: animal, moods: ['day', 'morning', 'golden'] },
  avatar: { paint: avatar, view: square },
  qrcode: { paint: qrcode, view: square },
  document: { paint: document, view: [222, 14, 456, 640] },
  map: { paint: map, view: [0, 0, 900, 675] },
};

/** The drawing of a kind as SVG; the same seed always gives the same one. */
export function drawPicture(kind: PictureKind, seed: string, region: Region = 'east'): string {
  const { paint, moods = bright, view } = painters[kind];
  // The kind is part of the seed, so two kinds with the same seed don't share their random
  // numbers.
  const canvas = new Canvas(`${kind}/${seed}`, moods);
  const parts = (typeof paint === 'function' ? paint : paint[region])(canvas, seed);
  // The painter has already run, so the chance of mirroring is drawn after its numbers and doesn't
  // disturb them. Kinds with a fixed view skip that draw, and their writing and codes are not
  // mirrored.
  return view ? canvas.finish(parts, view) : canvas.finish(parts, canvas.someView(), canvas.random.chance(0.5));
}
