export interface Point {
  x: number;
  y: number;
}
export interface Box extends Point {
  width: number;
  height: number;
}

/** Moves the item at `from` before the one at `to`. Both positions are those before the move. */
export const movedTo = <T>(items: readonly T[], from: number, to: number): T[] =>
  items.toSpliced(from, 1).toSpliced(to > from ? to - 1 : to, 0, items[from] as T);

/**
 * For each place where the held box could drop: the positions that all boxes then have. In a column or row they
 * follow one another, whatever their sizes. In a grid each box takes the place of the one that was there.
 */
export function arrangements(boxes: readonly Box[], held: number): Point[][] {
  const isColumn = follow(boxes, 'y', 'height');
  const isRow = !isColumn && follow(boxes, 'x', 'width');
  const [along, size] = isColumn ? (['y', 'height'] as const) : (['x', 'width'] as const);
  const gapAfter = (slot: number) => {
    const [box, next] = [boxes[slot], boxes[slot + 1]];
    return box && next ? next[along] - box[along] - box[size] : 0;
  };

  return Array.from({ length: boxes.length + 1 }, (_, to) => {
    const places: Point[] = [];
    let free = boxes[0]?.[along] ?? 0;
    movedTo([...boxes.keys()], held, to).forEach((index, slot) => {
      const box = boxes[index] as Box;
      const { x, y } = isColumn || isRow ? box : (boxes[slot] as Box);
      places[index] = isColumn ? { x, y: free } : isRow ? { x: free, y } : { x, y };
      free += box[size] + gapAfter(slot);
    });
    return places;
  });
}

const follow = (boxes: readonly Box[], along: 'x' | 'y', size: 'width' | 'height') =>
  boxes.every((box, i) => {
    const last = boxes[i - 1];
    return !last || box[along] >= last[along] + last[size] - 1;
  });

/**
 * Where the held box drops if its corner is at `point`: before the box at `to`.
 * `corner` is the point within the range of the places, so a card of a column moves only up and down.
 */
export function dropNear(all: readonly Point[][], held: number, point: Point): { to: number; corner: Point } {
  const places = all.map(places => places[held] as Point);
  const within = (axis: 'x' | 'y') => {
    const known = places.map(place => place[axis]);
    return Math.min(Math.max(point[axis], Math.min(...known)), Math.max(...known));
  };
  const corner = { x: within('x'), y: within('y') };
  const distances = places.map(({ x, y }) => Math.hypot(x - corner.x, y - corner.y));
  return { to: distances.indexOf(Math.min(...distances)), corner };
}
