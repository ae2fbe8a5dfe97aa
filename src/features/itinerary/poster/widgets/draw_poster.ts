import { rpx } from '../../../../utils/rpx';
import type { PosterTexts } from '../data/poster_notifier';
import { Brush, evenLinesOf, oneLineOf } from './brush';

export interface Poster extends PosterTexts {
  nickname: string;
  picture?: ImageBitmap;
  avatar?: ImageBitmap;
  code?: ImageBitmap;
}

/** In layout units. */
const [width, height] = [750, 1000];
/** Where the picture ends and the white part begins. */
const seam = 810;

/** Draws the poster, both for the screen and for the saved file. Each pixel of the layout becomes three. */
export function drawPoster(canvas: HTMLCanvasElement, poster: Poster) {
  const scale = rpx(3);
  Object.assign(canvas, { width: Math.round(width * scale), height: Math.round(height * scale) });
  // Without the graphics card: reading the finished picture back from it would take much longer.
  const context = canvas.getContext('2d', { willReadFrequently: true });
  if (!context) throw new Error('No canvas to draw on');
  context.scale(scale, scale);
  const brush = new Brush(context);
  brush.fill(brush.colour('--card-background'), { x: 0, y: 0, width, height });
  drawTrip(brush, poster);
  drawUser(brush, poster);
  drawCode(brush, poster);
}

/** The trip's picture with the title, the author and the date. */
function drawTrip(brush: Brush, { picture, title, author, date }: Poster) {
  const { context } = brush;
  const white = brush.colour('--text-inverse');
  const scene = { x: 0, y: 0, width, height: seam };
  brush.show(picture, scene);
  brush.fill(veil(context), scene);

  context.save();
  Object.assign(context, { shadowColor: 'rgb(0 0 0 / 40%)', shadowBlur: rpx(24) }); // readable on snow and clouds
  const style = { size: 42, weight: 600, colour: white };
  const lines = evenLinesOf(title, width - 48, brush.ruler(style.size, style.weight)).slice(0, 5);
  lines.forEach((line, i) => {
    brush.write(line, { ...style, x: width / 2, y: seam / 2 + (i - (lines.length - 1) / 2) * 59, align: 'center' });
  });
  const writer = oneLineOf(`作者：${author}`, 480, brush.ruler(26)); // leaves room for the code on the right
  brush.write(writer, { x: 24, y: 730, size: 26, colour: white });
  brush.write(`出发日期：${date}`, { x: 24, y: 767, size: 26, colour: white });
  context.restore();
}

/** Darkens the picture so that the text on it is readable, most of all at the lower edge. */
function veil(context: CanvasRenderingContext2D) {
  const gradient = context.createLinearGradient(0, 0, 0, seam);
  gradient.addColorStop(0, 'rgb(0 0 0 / 6%)');
  gradient.addColorStop(0.45, 'rgb(0 0 0 / 34%)');
  gradient.addColorStop(0.65, 'rgb(0 0 0 / 28%)');
  gradient.addColorStop(1, 'rgb(0 0 0 / 62%)');
  return gradient;
}

/** The user who sends the invitation. */
function drawUser(brush: Brush, { avatar, nickname }: Poster) {
  const colour = brush.colour('--text');
  brush.showRound(avatar, { x: 23, y: 824, width: 85, height: 85 });
  const name = oneLineOf(nickname, 371, brush.ruler(29, 600));
  brush.write(name, { x: 122, y: 867, size: 29, weight: 600, colour });
  brush.write('喊你一起看路书', { x: 23, y: 962, size: 28, colour });
}

/** The upper half of the code lies on the picture. */
function drawCode(brush: Brush, { code }: Poster) {
  const middle = 622;
  const grey = brush.colour('--text-faint');
  brush.context.fillStyle = brush.colour('--card-background');
  brush.context.beginPath();
  brush.context.arc(middle, seam, 101, 0, 2 * Math.PI);
  brush.context.fill();
  brush.showRound(code, { x: middle - 95, y: seam - 95, width: 190, height: 190 });

  brush.write('长按扫码', { x: middle, y: 934, size: 22, colour: grey, align: 'center' });
  const [first, second] = ['识别小程序', ' 看路书'];
  const widthOf = brush.ruler(22);
  const x = middle - widthOf(first + second) / 2;
  brush.write(first, { x, y: 964, size: 22, colour: grey });
  brush.write(second, { x: x + widthOf(first), y: 964, size: 22, colour: brush.colour('--primary') });
}
