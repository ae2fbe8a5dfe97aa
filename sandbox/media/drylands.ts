/*
 * Draws two dry landscapes, each returned as fragments from the far distance to the foreground.
 * `desert` stacks dunes whose lit and shaded sides share a crest, with a caravan between the far
 * and near ones. `canyon` sets pairs of layered walls around a river, drawing the right-hand ones
 * at the left edge and mirroring them. Distance is shown by passing smaller haze values to the
 * nearer shapes.
 */
import { below, box, type Canvas, curve, fill, group, height, outline, type Spot, spots, width } from './canvas';
import { darker, lighter, mix } from './color';
import { birds, sky } from './sky';

export function desert(canvas: Canvas): string[] {
  const { random, mood } = canvas;
  const sand = random.pick(['#e0a566', '#d99a5b', '#e4b577']);
  // `x` and `y` are the crest. The whole ridge is filled with the lit colour first, and the shaded
  // side is then laid over everything right of the rim.
  const dune = (x: number, y: number, distance: number, spread: number) => {
    const lit = canvas.lit(sand, distance);
    const shade = mix(darker(lit, 0.28), mood.shadow, 0.2);
    // The winding edge between light and shade, running down from the crest.
    const rim: Spot[] = [
      [x, y],
      [x + spread * 0.1, y + 26],
      [x + spread * 0.02, y + 70],
      [x + spread * 0.2, y + 130],
      [x + spread * 0.08, y + 230],
      [x + spread * 0.2, y + 420],
    ];
    const back: Spot[] = [
      [x - spread * 1.4, y + 150],
      [x - spread * 0.8, y + 105],
      [x - spread * 0.35, y + 30],
      [x, y],
      [x + spread * 0.4, y + 56],
      [x + spread * 0.9, y + 120],
      [x + spread * 1.6, y + 150],
    ];
    // The outline follows the ridge from the crest to the right, drops to the bottom, and climbs
    // back along the reversed rim. `back.slice(3)` must start at the crest, where the rim begins.
    // Cutting the leading `M` off the second curve lets the `L` join it; a second move would start
    // a separate shape.
    const right = `${curve(back.slice(3))}V${height}H${Math.round(x + spread * 0.2)}L${curve([...rim].reverse()).slice(1)}Z`;
    return (
      fill(below(back), canvas.fade(lighter(lit, 0.16), lit)) +
      fill(
        right,
        canvas.gradient([
          [0, shade],
          [0.7, mix(shade, lit, 0.6)],
          [1, lit],
        ]),
        0.9,
      )
    );
  };
  // Only the first pair is absolute, so a camel is moved by changing its starting foot.
  const camel = (x: number, y: number) =>
    `M${x} ${y}l2-17q-9-1-9-9q0-7 7-7q3-8 8 0q4-8 9 0q6 1 6 5l4-1l4-12l7 0l1 4l-6 2l-3 12q-1 6-7 7l1 16h-3l-3-15h-11l-2 15z`;
  const walk = random.between(480, 560);
  // The camels stand 46 apart and each is 3 higher than the last, at 478, 475, 472 and 469.
  const caravan = random.times(4, i => camel(Math.round(walk + i * 46), Math.round(478 - i * 3))).join('');
  // The caravan comes after the three farther dunes and before the two near ones, which may
  // therefore hide part of it.
  return [
    sky(canvas, 400, { isClear: random.chance(0.6) }),
    dune(random.between(160, 260), 322, 0.55, 340),
    dune(random.between(600, 740), 300, 0.38, 400),
    dune(random.between(300, 420), 350, 0.16, 420),
    fill(caravan, mix(mood.shadow, '#3a2a20', 0.5), 0.9),
    dune(random.between(640, 780), 500, 0, 560),
    dune(random.between(60, 200), 560, 0, 420),
  ];
}

/** A canyon wall at the left edge of the picture: hard layers stand upright, soft ones slope. */
function canyonWall(
  canvas: Canvas,
  reach: number,
  top: number,
  distance: number,
  reds: string[],
  isLit: boolean,
): string {
  const { random, mood } = canvas;
  const parts: string[] = [];
  let y = top;
  // `out` is the wall's right edge at the current height; it grows from layer to layer, so the
  // wall widens downwards.
  let out = reach * 0.52;
  for (let i = 0; y < 560; i++) {
    const isHard = i % 2 === 0;
    const thick = isHard ? random.between(56, 96) : random.between(18, 34);
    // With a reach of 350 the edge starts at 182. A hard layer adds at most 10.5, a soft one 35 to
    // 66.5 although it is much thinner, which makes the steps.
    const next = out + reach * (isHard ? random.between(0, 0.03) : random.between(0.1, 0.19));
    const raw = canvas.lit(reds[i % reds.length] as string, distance);
    const tone = isLit ? lighter(raw, 0.07) : mix(darker(raw, 0.2), mood.shadow, 0.24);
    // The extra unit overlaps the next layer so that no thin gap shows between them; `y` itself
    // advances by `thick` alone.
    const bottom = y + thick + 1;
    // A hard layer gets five edge points, each shifted by up to 8 to look broken. A soft one gets
    // only its two ends, and so a straight slope.
    const notches = random.times(isHard ? 5 : 2, (j): Spot => {
      const share = j / (isHard ? 4 : 1);
      return [out + (next - out) * share + (isHard ? random.between(-8, 8) : 0), y + (bottom - y) * share];
    });
    parts.push(fill(outline([[-40, y], ...notches, [-40, bottom]]), tone));
    if (isHard) {
      // One dark groove for about each 24 units of width, so an edge at 182 gives 8. Their shape
      // scales with the layer's thickness.
      const flutes = random.times(Math.round(out / 24), j => {
        const at = (j + random.between(0.1, 0.8)) * 24;
        return outline(spots('0 0.1 0.12 0.5 0.05 1 -0.06 1', at, y, thick));
      });
      parts.push(fill(flutes.join(''), darker(tone, 0.5), 0.26), box(-40, y, out + 40, 4, lighter(tone, 0.5), 0.45));
    }
    y += thick;
    out = next;
  }
  const rubble = canvas.lit(darker(reds[1] as string, 0.12), distance);
  // The rubble starts where the last layer ended and runs 10 below the canvas, so its lower edge
  // stays out of sight.
  parts.push(
    fill(
      outline([
        [-40, y],
        [out, y],
        [out + reach * 0.3, y + 60],
        [out + reach * 0.42, height + 10],
        [-40, height + 10],
      ]),
      rubble,
    ),
  );
  return parts.join('');
}

export function canyon(canvas: Canvas): string[] {
  const { random, mood } = canvas;
  const reds = random.pick([
    ['#c8683f', '#e0a36c', '#b4523a', '#d98c58'],
    ['#b8583f', '#d9a07a', '#9c4a3c', '#c97b55'],
    ['#c98a55', '#ead0a0', '#b3704a', '#dcb27c'],
  ]);
  const floor = canvas.lit(reds[1] as string, 0.12);
  // The left bank runs down and the right bank back up, joined by dropping the second `M`. The
  // river widens from 10 at the horizon to 340 at y 700, below the picture.
  const water = `${curve(spots('452 452 480 474 400 508 420 556 330 610 300 700'))}L${curve(spots('640 700 540 610 540 556 470 508 520 474 462 452')).slice(1)}Z`;
  const butte = (x: number, tall: number) => {
    const tone = canvas.lit(reds[0] as string, 0.62);
    const body = outline(spots('-0.5 0 -0.28 -0.5 -0.25 -1 0.25 -1 0.28 -0.5 0.5 0', x, 456, tall));
    return (
      fill(body, tone) +
      fill(outline(spots('0.05 -1 0.25 -1 0.28 -0.5 0.5 0 0.1 0', x, 456, tall)), darker(tone, 0.25), 0.7)
    );
  };
  // Maps x to 900 - x, so a wall built from the left edge stands at the right one.
  const onRight = (part: string) => group([part], `matrix(-1 0 0 1 ${width} 0)`);
  // The right walls are the lit ones because, once mirrored, they face left towards the sun. The
  // floor follows the buttes and covers their feet, which reach 4 below its upper edge.
  return [
    sky(canvas, 420),
    butte(random.between(400, 450), 120),
    butte(random.between(510, 560), 84),
    box(0, 452, width, 240, canvas.fade(mix(floor, mood.haze, 0.45), floor)),
    fill(water, canvas.fade(mood.sky[2], canvas.lit('#5fb0a8'), canvas.lit('#2f8a8c'))),
    canyonWall(canvas, 350, 215, 0.42, reds, false),
    onRight(canyonWall(canvas, 360, 235, 0.36, reds, true)),
    canyonWall(canvas, 210, 110, 0.05, reds, false),
    onRight(canyonWall(canvas, 180, 165, 0.05, reds, true)),
    birds(canvas, 470, 190),
  ];
}
