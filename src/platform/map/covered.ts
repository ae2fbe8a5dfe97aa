import type { Box } from './label_room';
import type { Insets } from './types';

/**
 * How much of each edge of the map is covered. A sheet lifts the credit line by `--map-covered`. Other covers are
 * marked with `data-over-map`: a "column" of buttons covers a side, a "bar" the top or the bottom.
 */
export function coveredEdges(map: HTMLElement): Insets {
  const box = map.getBoundingClientRect();
  const credit = map.querySelector('.maplibregl-ctrl-bottom-left')?.getBoundingClientRect() ?? box;
  const seen = { left: box.left, top: box.top, right: box.right, bottom: credit.bottom };
  const marks = (map.closest('[data-entry]') ?? document).querySelectorAll<HTMLElement>('[data-over-map]');
  const covered = edgesUnder(
    seen,
    [...marks]
      .filter(mark => getComputedStyle(mark).visibility !== 'hidden')
      .map(mark => ({ box: mark.getBoundingClientRect(), isColumn: mark.dataset['overMap'] === 'column' })),
  );
  const bottom = Math.max(covered.bottom, credit.height);
  return { ...covered, bottom: bottom + box.bottom - seen.bottom };
}

interface Cover {
  box: Box;
  isColumn: boolean;
}

/** What each edge of the map loses to the covers. */
export function edgesUnder(map: Box, covers: readonly Cover[]): Insets {
  const covered = { left: 0, top: 0, right: 0, bottom: 0 };
  const cover = (edge: keyof Insets, depth: number) => {
    covered[edge] = Math.max(covered[edge], depth);
  };
  for (const { box, isColumn } of covers) {
    const [left, right] = [Math.max(map.left, box.left), Math.min(map.right, box.right)];
    const [top, bottom] = [Math.max(map.top, box.top), Math.min(map.bottom, box.bottom)];
    if (left >= right || top >= bottom) continue;
    if (isColumn && left + right < map.left + map.right) cover('left', right - map.left);
    else if (isColumn) cover('right', map.right - left);
    else if (top + bottom < map.top + map.bottom) cover('top', bottom - map.top);
    else cover('bottom', map.bottom - top);
  }
  return covered;
}
