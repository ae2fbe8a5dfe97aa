import type { PictureKind } from './addresses';
import { Canvas } from './canvas';
import { dessert, dish, drink } from './food';
import { animal, camp, hotel, road, ship, train } from './journeys';
import type { MoodName } from './moods';
import { canyon, desert, forest, grassland, island, lake, mountain, river, sea, snow } from './nature';
import { castle, city, market, museum, oldTown, streets, temple } from './towns';

interface Painter {
  moods: readonly MoodName[];
  paint: (canvas: Canvas) => string[];
}

const bright: MoodName[] = ['day', 'day', 'morning', 'morning', 'golden', 'golden', 'sunset', 'mist', 'dusk'];

const painters: Partial<Record<PictureKind, Painter>> = {
  mountain: { moods: bright, paint: mountain },
  snow: { moods: bright, paint: snow },
  lake: { moods: bright, paint: lake },
  sea: { moods: bright, paint: sea },
  island: { moods: bright, paint: island },
  desert: { moods: bright, paint: desert },
  grassland: { moods: bright, paint: grassland },
  forest: { moods: bright, paint: forest },
  canyon: { moods: bright, paint: canyon },
  city: { moods: bright, paint: city },
  oldtown: { moods: bright, paint: c => (c.random.chance(0.5) ? oldTown.east(c) : oldTown.west(c)) },
  street: { moods: bright, paint: c => (c.random.chance(0.5) ? streets.east(c) : streets.west(c)) },
  temple: { moods: bright, paint: c => (c.random.chance(0.5) ? temple.east(c) : temple.west(c)) },
  castle: { moods: bright, paint: castle },
  museum: { moods: bright, paint: museum },
  market: { moods: bright, paint: market },
  dish: { moods: ['day'], paint: c => (c.random.chance(0.5) ? dish.east(c) : dish.west(c)) },
  dessert: { moods: ['day'], paint: dessert },
  drink: { moods: ['morning', 'golden', 'day'], paint: drink },
  hotel: { moods: bright, paint: hotel },
  camp: { moods: ['dusk', 'night', 'golden', 'sunset', 'dusk'], paint: camp },
  road: { moods: bright, paint: road },
  train: { moods: bright, paint: train },
  ship: { moods: bright, paint: ship },
  animal: { moods: bright, paint: c => (c.random.chance(0.5) ? animal.east(c) : animal.west(c)) },
  river: { moods: bright, paint: river },
};

/** The drawing of a kind as SVG; the same seed always gives the same one. */
export function drawPicture(kind: PictureKind, seed: string): string {
  const painter = painters[kind] ?? (painters.mountain as Painter);
  const canvas = new Canvas(`${kind}/${seed}`, painter.moods);
  return canvas.finish(painter.paint(canvas), canvas.random.chance(0.5));
}
