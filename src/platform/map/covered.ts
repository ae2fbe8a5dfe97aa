import { type Box, moved } from './label_room';
import type { Insets } from './types';

/** How much of each edge of the map is covered. */
export function coveredEdges(map: HTMLElement): Insets {
  const box = map.getBoundingClientRect();
  const credit = creditOn(map);
  const seen = { left: box.left, top: box.top, right: box.right, bottom: credit.bottom };
  const covered = edgesUnder(seen, markedCovers(map));
  const bottom = Math.max(covered.bottom, credit.height);
  return { ...covered, bottom: bottom + box.bottom - seen.bottom };
}

/** What lies over the map, from its upper left corner. */
export function coversOn(map: HTMLElement): Box[] {
  const { left, top, right, bottom } = map.getBoundingClientRect();
  const lowerEdge = { left, top: creditOn(map).top, right, bottom };
  return [lowerEdge, ...markedCovers(map).map(({ box }) => box)].map(box => moved(box, -left, -top));
}

/** The lowest line that can be seen: a sheet lifts it by `--map-covered`. */
const creditOn = (map: HTMLElement) =>
  (map.querySelector('.maplibregl-ctrl-bottom-left') as Element).getBoundingClientRect();

interface Cover {
  box: Box;
  isColumn: boolean;
}

/** The mark `data-over-map` says "bar" for what covers the top or the bottom, "column" for buttons mostly at a side. */
function markedCovers(map: HTMLElement): Cover[] {
  const marks = (map.closest('[data-entry]') ?? document).querySelectorAll<HTMLElement>('[data-over-map]');
  return [...marks]
    .filter(mark => getComputedStyle(mark).visibility !== 'hidden')
    .map(mark => ({ box: mark.getBoundingClientRect(), isColumn: mark.dataset['overMap'] === 'column' }));
}

/** What each edge of the map loses to the covers. */
export function edgesUnder(map: Box, covers: readonly Cover[]): Insets {
  let covered: Insets = { left: 0, top: 0, right: 0, bottom: 0 };
  const having = (edge: keyof Insets, depth: number) => ({ ...covered, [edge]: Math.max(covered[edge], depth) });
  const room = ({ left, top, right, bottom }: Insets) =>
    (map.right - map.left - left - right) * (map.bottom - map.top - top - bottom);
  // The bars first: what a few buttons take from the map depends on them.
  for (const { box, isColumn } of covers.toSorted((a, b) => Number(a.isColumn) - Number(b.isColumn))) {
    const [left, right] = [Math.max(map.left, box.left), Math.min(map.right, box.right)];
    const [top, bottom] = [Math.max(map.top, box.top), Math.min(map.bottom, box.bottom)];
    if (left >= right || top >= bottom) continue;
    const isLeft = left + right < map.left + map.right;
    const isUpper = top + bottom < map.top + map.bottom;
    const aside = isLeft ? having('left', right - map.left) : having('right', map.right - left);
    const across = isUpper ? having('top', bottom - map.top) : having('bottom', map.bottom - top);
    covered = isColumn && room(aside) >= room(across) ? aside : across;
  }
  return covered;
}
