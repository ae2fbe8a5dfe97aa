import type { PictureKind } from '../addresses';
import { box } from '../canvas';
import {
  type Area,
  blue,
  card,
  faint,
  ground,
  type IconName,
  icon,
  ink,
  line,
  panel,
  photo,
  soft,
  tall,
  wide,
  words,
} from './parts';

// Bars, lists and sheets that many of the guide's screens share.

export const pageBar = (title: string) =>
  box(0, 0, wide, 42, '#fff') +
  icon('ChevronLeft', 16, 29, 16) +
  words(title, wide / 2, 29, { size: 12, bold: true, at: 'middle' });

export const searchBar = (hint: string, [x, y, w, h]: Area = [12, 20, 216, 24]) =>
  panel([x, y, w, h], ground, h / 2) +
  icon('Search', x + 14, y + h / 2, 11, faint) +
  words(hint, x + 25, y + h / 2, { color: faint });

const tabs: [IconName, string][] = [
  ['House', '主页'],
  ['Compass', '目的地'],
  ['NotebookText', '我的路书'],
  ['CircleUserRound', '个人中心'],
];

export const tabBar = (active: number) =>
  box(0, tall - 42, wide, 42, '#fff') +
  box(0, tall - 42, wide, 1, line) +
  tabs
    .map(([Icon, label], i) => {
      const [x, color] = [30 + i * 60, i === active ? blue : faint];
      return icon(Icon, x, tall - 27, 16, color) + words(label, x, tall - 11, { size: 7.5, color, at: 'middle' });
    })
    .join('');

/** The bar at the lower end of a page: icons with labels. */
export const actionBar = (actions: [IconName, string][], from = 0, to = wide) =>
  box(0, tall - 46, wide, 46, '#fff') +
  box(0, tall - 46, wide, 1, line) +
  actions
    .map(([Icon, label], i) => {
      const x = from + ((i + 0.5) * (to - from)) / actions.length;
      return icon(Icon, x, tall - 31, 15, soft) + words(label, x, tall - 14, { size: 7.5, color: soft, at: 'middle' });
    })
    .join('');

/** A place or article in a list: its photo, name and a line about it. */
export const listed = (kind: PictureKind, name: string, about: string, y: number, x = 12) =>
  photo(kind, name, [x, y, 52, 40]) +
  words(name, x + 60, y + 12, { size: 10, bold: true }) +
  words(about, x + 60, y + 29, { size: 8, color: soft });

/** A trip with its photo above. */
export const tripCard = (kind: PictureKind, name: string, about: string, [x, y, w, h]: Area) =>
  card([x, y, w, h]) +
  photo(kind, name, [x, y, w, h - 34], 8) +
  words(name, x + 8, y + h - 23, { size: 9.5, bold: true }) +
  words(about, x + 8, y + h - 9, { size: 7.5, color: soft });

/** A panel that rose from the lower edge over the page. */
export const sheet = (title: string, height: number) =>
  box(0, 0, wide, tall, '#000', 0.4) +
  panel([0, tall - height, wide, height + 12], '#fff', 14) +
  words(title, wide / 2, tall - height + 20, { size: 11.5, bold: true, at: 'middle' }) +
  icon('X', wide - 18, tall - height + 20, 13, faint);

/** A field of a form with what was typed into it. */
export const field = (label: string, value: string, y: number, color = ink) =>
  words(label, 14, y + 14, { size: 9.5, bold: true }) +
  words(value, wide - 14, y + 14, { size: 9.5, color, at: 'end' }) +
  box(14, y + 28, wide - 28, 1, line);
