/*
 * Turns a banner's path into a finished SVG. `bannerArt` looks up the name, has `drawPicture` make
 * the landscape, and rewrites the size and view of that SVG so that only a wide strip shows. The
 * strip is nested in an outer SVG, under a shade, two lines of text and a button.
 */
import type { PictureKind } from './addresses';
import { drawPicture } from './pictures';

interface Banner {
  kind: PictureKind;
  seed: string;
  /** Where the strip begins that is cut out of the landscape, as a share of its height. */
  from: number;
  title: string;
  text: string;
  action: string;
}

/** What the home page's banners show, by name. */
const banners = new Map<string, Banner>([
  [
    'duku',
    {
      kind: 'grassland',
      seed: '新疆-假日',
      from: 0.36,
      title: '独库公路通车了',
      text: '一天走过四季的五条自驾线',
      action: '看路书',
    },
  ],
  [
    'iceland',
    {
      kind: 'snow',
      seed: '川西-夏',
      from: 0.3,
      title: '跟着设计师去冰岛',
      text: '十天环岛，每一段路都讲给你听',
      action: '看视频',
    },
  ],
  [
    'licence',
    {
      kind: 'road',
      seed: 'a',
      from: 0.52,
      title: '出国自驾，驾照怎么带',
      text: '三分钟看懂各国认哪一本',
      action: '看攻略',
    },
  ],
  [
    'qinggan',
    {
      kind: 'desert',
      seed: '青甘-目的地',
      from: 0.5,
      title: '青甘大环线亲子小团',
      text: '每天车程不超过五小时',
      action: '去报名',
    },
  ],
]);

const [width, height] = [1380, 322];

const words = (x: number, y: number, size: number, weight: number, text: string) =>
  `<text x="${x}" y="${y}" font-size="${size}" font-weight="${weight}">${text}</text>`;

/** A wide picture with its message, as the operator's designers would send it. */
export function bannerArt(path: string): string | undefined {
  // A path of another form and a name missing from the table both end in `undefined`.
  const banner = banners.get(/^\/zdv\/banner\/(\w+)\.png$/.exec(path)?.[1] ?? '');
  if (!banner) return undefined;
  // The pattern relies on the attribute order and whole numbers that `Canvas.finish` writes.
  // Without a match, `replace` changes nothing and the landscape keeps its own size.
  const landscape = drawPicture(banner.kind, banner.seed).replace(
    /width="\d+" height="\d+" viewBox="(\d+) (\d+) (\d+) (\d+)"/,
    (_, ...view: string[]) => {
      const [x = 0, y = 0, wide = 0, tall = 0] = view.map(Number);
      // The strip keeps the full width and takes the banner's proportions. A view of 900 by 675
      // gives a height of 900 * 322 / 1380 = 210, and a `from` of 0.36 starts it at 243. For that
      // view `from` must stay below about 0.69, or the strip runs past the bottom.
      const cut = [x, y + banner.from * tall, wide, (wide * height) / width];
      return `width="${width}" height="${height}" viewBox="${cut.join(' ')}"`;
    },
  );
  // The shade fades out at three quarters of the width, which keeps the white text on the left
  // readable. The button's label is anchored at its middle, so its x is 64 + 188 / 2 = 158.
  return [
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">`,
    '<defs><linearGradient id="shade"><stop stop-color="#0b3a78" stop-opacity=".72"/><stop offset=".45" stop-color="#0b3a78" stop-opacity=".4"/><stop offset=".75" stop-color="#0b3a78" stop-opacity="0"/></linearGradient></defs>',
    landscape,
    `<rect width="${width}" height="${height}" fill="url(#shade)"/>`,
    '<g fill="#fff" font-family="Noto Sans CJK SC, Noto Sans SC, sans-serif">',
    words(64, 124, 72, 700, banner.title),
    words(64, 186, 44, 400, banner.text),
    `<rect x="64" y="216" width="188" height="64" rx="32" fill="#fff"/>`,
    `<g fill="#1d66c9" text-anchor="middle">${words(158, 262, 38, 600, banner.action)}</g>`,
    '</g></svg>',
  ].join('');
}
