export interface Box {
  left: number;
  top: number;
  right: number;
  bottom: number;
}
export const moved = ({ left, top, right, bottom }: Box, x: number, y: number): Box => ({
  left: left + x,
  top: top + y,
  right: right + x,
  bottom: bottom + y,
});

/** What a marker shows on the screen. */
export interface Mark {
  icon: Box;
  /** The places of its possible labels, the best one first. */
  labels: readonly Box[];
  zIndex: number;
}

const overlap = (a: Box, b: Box) => a.left < b.right && b.left < a.right && a.top < b.bottom && b.top < a.bottom;

/** What must be seen of an icon for it to be recognised. */
function coreOf({ left, top, right, bottom }: Box): Box {
  const [x, y] = [(right - left) / 5, (bottom - top) / 5];
  return { left: left + x, top: top + y, right: right - x, bottom: bottom - y };
}

/**
 * Which of its labels each mark can show, -1 for none: one that is neither above nor below the view and hides neither a
 * label chosen before nor another's icon. The uppermost marks come first; what lies lower by its z-index may be hidden.
 */
export function labelsWithRoom(marks: readonly Mark[], view: Box): number[] {
  const cores = marks.map(({ icon }) => coreOf(icon));
  const taken: Box[] = [];
  return marks.map(({ labels, zIndex }, own) => {
    const isInTheWay = (other: Mark, i: number, label: Box) =>
      i !== own && other.zIndex >= zIndex && overlap(label, cores[i] as Box);
    const chosen = labels.findIndex(
      label =>
        label.top >= view.top &&
        label.bottom <= view.bottom &&
        !taken.some(box => overlap(label, box)) &&
        !marks.some((other, i) => isInTheWay(other, i, label)),
    );
    const label = labels[chosen];
    if (label) taken.push(label);
    return chosen;
  });
}

/** How far a label must go sideways to be read whole; it stays above its icon, and goes with one that leaves the view. */
export function slideIntoView(label: Box, icon: Box, view: Box): number {
  const wanted = Math.max(view.left - label.left, Math.min(0, view.right - label.right));
  return Math.max(icon.right - label.right, Math.min(wanted, icon.left - label.left));
}

interface Point {
  x: number;
  y: number;
}
/** How far a point lies from the box; 0 within. */
const distanceTo = ({ left, top, right, bottom }: Box, { x, y }: Point) =>
  Math.hypot(Math.max(left - x, 0, x - right), Math.max(top - y, 0, y - bottom));

/** How far beside a mark a finger may land. */
const reach = 22;

/** What can be seen of a mark, and touched. */
export interface Seen {
  icon: Box | undefined;
  label: Box | undefined;
}

/**
 * Which of the marks a finger means, the uppermost of which come first; -1 for none. A label under it is meant, unless an
 * icon lies above that; else it is the nearest mark, and of several under the finger the most central.
 */
export function markAt(marks: readonly Seen[], finger: Point): number {
  const isUnder = (box: Box | undefined) => box !== undefined && distanceTo(box, finger) === 0;
  const labelled = marks.findIndex(({ label }) => isUnder(label));
  const iconsAbove = marks.flatMap(({ icon }, i) => (i < labelled && icon && isUnder(icon) ? { i, box: icon } : []));
  if (labelled >= 0 && !iconsAbove.length) return labelled;

  const all = marks.flatMap(({ icon, label }, i) => [icon, label].flatMap(box => (box ? { i, box } : [])));
  const [nearest] = (iconsAbove.length ? iconsAbove : all)
    .map(({ i, box }) => ({
      i,
      distance: distanceTo(box, finger),
      fromMiddle: Math.hypot((box.left + box.right) / 2 - finger.x, (box.top + box.bottom) / 2 - finger.y),
    }))
    .sort((a, b) => a.distance - b.distance || a.fromMiddle - b.fromMiddle);
  return nearest && nearest.distance <= reach ? nearest.i : -1;
}
