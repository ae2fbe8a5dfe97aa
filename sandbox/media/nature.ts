import { below, type Canvas, fill } from './canvas';
import { darker } from './color';
import { hillLine, mountains, rock } from './mountains';
import { birds, sky } from './sky';
import { alongLine, firs } from './trees';

export function mountain(canvas: Canvas): string[] {
  const { random } = canvas;
  const wood = canvas.lit('#3f6650', 0.34);
  const front = canvas.lit('#2f5140', 0.05);
  const hill = hillLine(random, 545, 26);
  const edge = hillLine(random, 622, 24);
  return [
    sky(canvas, 430),
    mountains(canvas, { foot: 480, rise: 230, color: rock.grey, distance: 0.74, peaks: 5 }),
    mountains(canvas, {
      foot: 570,
      rise: 400,
      color: rock.grey,
      distance: 0.26,
      peaks: 3,
      snow: random.between(0.3, 0.55),
    }),
    birds(canvas, random.between(560, 700), 200),
    firs(canvas, alongLine(random, hill, 60), 34, wood),
    fill(
      below(hill),
      canvas.gradient([
        [0, wood],
        [1, canvas.lit('#5c8560', 0.25)],
      ]),
    ),
    firs(canvas, alongLine(random, edge, 34), 84, front),
    fill(
      below(edge),
      canvas.gradient([
        [0, front],
        [1, darker(front, 0.3)],
      ]),
    ),
  ];
}
