/*
 * Paints a museum room with three framed landscapes, a bench and two visitors, listed from the
 * back wall forward. Wall, floor and paintings take their colours without canvas.lit, so the mood
 * of the scene does not tint them here.
 */
import { below, box, type Canvas, disc, fill, oval, polyline, type Spot, stroke, width } from './canvas';
import { darker, lighter, mix } from './color';
import { person } from './houses';

/** A framed landscape. */
function painting(canvas: Canvas, x: number, y: number, wide: number, tall: number): string {
  const { random } = canvas;
  const [top, low, far, near] = random.pick([
    ['#f2b27a', '#fbe3b8', '#b56a5e', '#5a3f52'],
    ['#7fb0cf', '#e8efe6', '#6f98a0', '#2f5f66'],
    ['#35406f', '#c98aa0', '#6a5a8c', '#2a2c55'],
    ['#d9c08a', '#f4ead0', '#a89a5a', '#5f6a3a'],
  ]) as [string, string, string, string];
  // Six spots cross the painting, each up to a tenth of its height above or below the given share,
  // and the shape closes at the lower edge. For y 110, height 230 and share 0.52 they lie between
  // about 207 and 253. The sun ends at share 0.40, just above the highest spot of the first ridge.
  const line = (at: number) => {
    const line = random.times(6, i => [x + (wide * i) / 5, y + tall * (at + random.between(-0.1, 0.1))] as Spot);
    return below(line, y + tall);
  };
  return [
    box(x - 5, y + 2, wide + 24, tall + 28, '#2a2320', 0.16),
    box(x - 14, y - 14, wide + 28, tall + 28, '#b58a4c'),
    box(x - 9, y - 9, wide + 18, tall + 18, '#8d6632'),
    box(x, y, wide, tall, canvas.fade(top, low)),
    disc(x + wide * random.between(0.3, 0.7), y + tall * 0.32, tall * 0.08, '#fff6dc'),
    fill(line(0.52), mix(far, low, 0.35)),
    fill(line(0.66), far),
    fill(line(0.82), near),
  ].join('');
}

export function museum(canvas: Canvas): string[] {
  const { random } = canvas;
  const wall = random.pick(['#8a3f3a', '#2f5a5e', '#d9cdb8', '#46557a', '#5b6a4f']);
  const floor = '#a9794d';
  const spot = canvas.glow([
    [0, '#fff1cf', 0.5],
    [1, '#fff1cf', 0],
  ]);
  // Boards are 62 apart at the wall and 150 in front, fanning out from x 450.
  const boards = random.times(13, i =>
    polyline([
      [450 + (i - 6) * 62, 505],
      [450 + (i - 6) * 150, 690],
    ]),
  );
  // The glow ovals go between wall and paintings, so they light the wall without veiling the
  // pictures.
  return [
    box(0, 0, width, 510, canvas.fade(darker(wall, 0.3), wall, darker(wall, 0.12))),
    oval(450, 240, 330, 260, spot),
    oval(120, 240, 170, 200, spot),
    oval(780, 240, 170, 200, spot),
    painting(canvas, 290, 110, 320, 230),
    painting(canvas, 60, 150, 130, 170),
    painting(canvas, 710, 150, 130, 170),
    box(0, 478, width, 30, lighter(wall, 0.5)),
    box(0, 505, width, 180, canvas.fade(darker(floor, 0.25), lighter(floor, 0.1))),
    stroke(boards.join(''), darker(floor, 0.5), 2, 0.4),
    oval(450, 540, 300, 34, '#fff1cf', 0.16),
    box(345, 556, 210, 18, '#5a3d2a', 1, 5),
    box(365, 574, 12, 38, '#3d2a1e'),
    box(523, 574, 12, 38, '#3d2a1e'),
    person(canvas, random.between(250, 300), 600, 190),
    person(canvas, random.between(600, 660), 612, 200),
  ];
}
