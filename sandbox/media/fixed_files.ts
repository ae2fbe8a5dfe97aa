/*
 * Turns a fixed path into the text of an SVG drawing. fixedFile tries numbered weather icons
 * first, then guide screens, then the table of makers, and gives undefined when none fits. The
 * table holds functions, so a picture is put together when its path is asked for. Scenes that need
 * light, gradients or random values go through drawing, flat ones through plain.
 */
import { box, Canvas, disc, fill, group, outline, oval, spots, stroke, type View } from './canvas';
import { guideScreens } from './guide/screens';
import { mountains, rock } from './mountains';
import { drawPicture } from './pictures';
import { sky } from './sky';
import { firs } from './trees';
import { weatherIcon } from './weather_icons';

/**
 * Each call paints on a new canvas made from the same arguments, so nothing that paint adds to one
 * picture is carried into the next.
 */
const drawing = (view: View, paint: (canvas: Canvas) => string[]) => () => {
  const canvas = new Canvas('fixed', ['morning']);
  return canvas.finish(paint(canvas), view);
};

/**
 * The parts are strings already built when the table loads; only the joining waits for the call.
 * There is no canvas here, so parts cannot use its gradients or definitions.
 */
const plain = (wide: number, tall: number, parts: string[]) => () =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${wide}" height="${tall}">${parts.join('')}</svg>`;

const blue = '#3c90ff';

/** A sheet of paper with lines, for the pictures of empty pages. */
const sheet = (x: number, y: number, turn: number, color: string) =>
  group(
    [box(-70, -92, 140, 184, color, 1, 14), stroke('M-44-50H10M-44-22H44M-44 6H44M-44 34H20', '#b9d3f3', 9)],
    `translate(${x} ${y})rotate(${turn})`,
  );

/**
 * Spread in first by the pictures that use it, so it lies underneath. The disc ends at 150 + 122 =
 * 272, just above the middle of the oval at 276.
 */
const emptyGround = [oval(160, 276, 128, 15, '#dfe9f5'), disc(160, 150, 122, '#eef5fd')];

/**
 * The grey range comes first so that the green one covers its foot. With foot 200 and rise 130 the
 * green range gets foot 220 and rise 78.
 */
const hills = (canvas: Canvas, foot: number, rise: number) => [
  mountains(canvas, { foot, rise, color: rock.grey, distance: 0.6, peaks: 5, snow: 0.5 }),
  mountains(canvas, { foot: foot + 20, rise: rise * 0.6, color: rock.green, distance: 0.45, peaks: 4, rough: 0.06 }),
];

/** Pictures that the app names by their fixed path on the operator's storage host. */
const makers: Record<string, () => string> = {
  '/zdv/static/trip_top_img.png': () => drawPicture('road', 'new trip'),
  '/zdv/static/share_applet_index_v1.png': () => drawPicture('lake', 'share 4'),
  '/zdv/static/trip_img_location.png': plain(300, 300, [
    box(0, 0, 300, 300, '#e4f0ff'),
    fill('M150 226Q92 168 92 128A58 58 0 0 1 208 128Q208 168 150 226Z', '#bcd8fb'),
    disc(150, 128, 23, '#e4f0ff'),
  ]),
  '/zdv/static/editbook_pop_myself.png': drawing([0, 0, 560, 220], canvas => [
    sky(canvas, 200, { isClear: true }),
    ...hills(canvas, 200, 130),
    box(0, 196, 560, 24, canvas.lit('#8fb45c')),
    sheet(210, 122, -8, '#ffffff'),
    sheet(330, 122, 7, '#f4f9ff'),
    stroke('M246 122h50m-15-15l15 15l-15 15', blue, 10),
  ]),
  '/zdv/static/defaultpage_img_advancedorder.png': plain(320, 300, [
    ...emptyGround,
    sheet(138, 160, -9, '#d8e8fb'),
    sheet(176, 160, 5, '#ffffff'),
    disc(226, 226, 34, blue),
    stroke('M226 208v20l13 9', '#ffffff', 8),
  ]),
  '/zdv/static/defaultpage_img_coupon.png': plain(320, 300, [
    ...emptyGround,
    group([box(-108, -50, 216, 100, '#d8e8fb', 1, 16)], 'translate(166 136)rotate(-12)'),
    group(
      [
        fill(
          'M-108-34a16 16 0 0 1 16-16H92a16 16 0 0 1 16 16v20a14 14 0 0 0 0 28v20a16 16 0 0 1-16 16H-92a16 16 0 0 1-16-16v-20a14 14 0 0 0 0-28z',
          '#ffffff',
        ),
        '<path d="M-40-42V42" stroke="#b9d3f3" stroke-width="5" stroke-dasharray="7 9"/>',
        stroke('M-78-18l12 16l12-16M-66-2v24M-78 4h24', blue, 7),
        stroke('M-12-14H72M-12 14H40', '#b9d3f3', 10),
      ],
      'translate(162 170)rotate(4)',
    ),
  ]),
  '/zdv/static/destination_book_cornermarker.png': () =>
    `<svg xmlns="http://www.w3.org/2000/svg" width="260" height="80"><defs><linearGradient id="a"><stop stop-color="#ff8a3c"/><stop offset="1" stop-color="#ff5b4a"/></linearGradient></defs><path d="M0 0H250V44a36 36 0 0 1-36 36H0Z" fill="url(#a)"/></svg>`,
  '/zdv/static/customerservice_icon_bg.png': drawing([0, 0, 750, 307], canvas => [
    box(0, 0, 750, 307, canvas.fade('#d6e9ff', '#f3f9ff')),
    disc(620, 60, 190, '#ffffff', 0.4),
    group(
      [
        box(-96, -86, 170, 116, blue, 1, 30),
        fill('M-50 20v40l42-36z', blue),
        stroke('M-56-42H30M-56-12H0', '#ffffff', 13, 0.9),
        box(-4, -10, 132, 92, '#ffffff', 1, 26),
        fill('M90 74v30l-34-28z', '#ffffff'),
        stroke('M30 36h0M62 36h0M94 36h0', blue, 15),
      ],
      'translate(590 160)',
    ),
  ]),
  '/zdv/icon/calculate_icon_right.svg': plain(21, 16, [stroke('M2.500 8.500l5.500 5L18.500 2.500', '#ffffff', 3)]),
  '/wechatapp/static/privacypolicy_bg_img.png': drawing([0, 150, 900, 240], canvas => [
    sky(canvas, 350),
    ...hills(canvas, 350, 160),
    firs(
      canvas,
      canvas.random.times(44, i => [i * 21, 384]),
      40,
      canvas.lit('#3f6f55', 0.2),
    ),
    fill(outline(spots('-10 366 300 352 620 364 910 350 910 400 -10 400')), canvas.lit('#8fb45c', 0.1)),
  ]),
};

/** The drawing at a fixed path, if there is one. */
export function fixedFile(path: string): string | undefined {
  const [, code] = /^\/mp\/wea\/(\d+)\.svg$/.exec(path) ?? [];
  // The test is on the matched text, so "0" still counts as a code, while the number 0 would be
  // skipped.
  if (code) return weatherIcon(Number(code));
  const [, guide = ''] = /^\/zdv\/use\/(\w+)\.png$/.exec(path) ?? [];
  // The own-property check keeps inherited names such as "constructor" from being called as a
  // screen. A name without a screen goes on to the table below.
  if (Object.hasOwn(guideScreens, guide)) return guideScreens[guide]?.();
  // The path has to equal a key exactly, with its leading slash and ending.
  return Object.hasOwn(makers, path) ? makers[path]?.() : undefined;
}
