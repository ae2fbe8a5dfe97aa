import type { PictureKind } from './addresses';
import { Canvas } from './canvas';
import type { MoodName } from './moods';
import { mountain } from './nature';

const painters: Record<string, { moods: readonly MoodName[]; paint: (canvas: Canvas) => string[] }> = {
  mountain: { moods: ['morning', 'day', 'golden', 'sunset', 'dusk', 'night', 'mist'], paint: mountain },
};

/** The drawing of a kind as SVG; the same seed always gives the same one. */
export function drawPicture(kind: PictureKind, seed: string): string {
  const painter = painters[kind] ?? (painters.mountain as (typeof painters)[string]);
  const canvas = new Canvas(`${kind}/${seed}`, painter.moods);
  return canvas.finish(painter.paint(canvas), canvas.random.chance(0.5));
}
