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
  /** The labels have a tip that points at the icon. */
  isPointed: boolean;
  zIndex: number;
}

const overlap = (a: Box, b: Box) => a.left < b.right && b.left < a.right && a.top < b.bottom && b.top < a.bottom;

const isWithin = (a: Box, b: Box) => a.left >= b.left && a.right <= b.right && a.top >= b.top && a.bottom <= b.bottom;

/** The middle part of an icon. Nothing may hide it. */
function coreOf({ left, top, right, bottom }: Box): Box {
  const [x, y] = [(right - left) / 5, (bottom - top) / 5];
  return { left: left + x, top: top + y, right: right - x, bottom: bottom - y };
}

/** The room right above, below and beside an icon. The label of another icon would seem to belong to this one there. */
function ownRoomOf(icon: Box): Box[] {
  const core = coreOf(icon);
  return [
    { ...core, top: icon.top - 12, bottom: icon.bottom + 12 },
    { ...core, left: icon.left - 4, right: icon.right + 4 },
  ];
}

/**
 * Chooses a label for each mark, or -1 if none fits. A label must lie in the view and under no cover. It must not hide
 * a chosen label or another icon. Without a tip it must also keep out of the other icon's own room, unless both icons
 * are at the same place. Icons with a lower z-index do not count. The uppermost marks choose first.
 */
export function labelsWithRoom(marks: readonly Mark[], view: Box, covers: readonly Box[]): number[] {
  const cores = marks.map(({ icon }) => coreOf(icon));
  const rooms = marks.map(({ icon }) => ownRoomOf(icon));
  const taken = [...covers];
  return marks.map(({ labels, isPointed, zIndex }, own) => {
    const isInTheWay = (other: Mark, i: number, label: Box) => {
      if (i === own || other.zIndex < zIndex) return false;
      const core = cores[i] as Box;
      if (isPointed || overlap(core, cores[own] as Box)) return overlap(label, core);
      return (rooms[i] as Box[]).some(box => overlap(label, box));
    };
    const chosen = labels.findIndex(
      label =>
        isWithin(label, view) &&
        !taken.some(box => overlap(label, box)) &&
        !marks.some((other, i) => isInTheWay(other, i, label)),
    );
    const label = labels[chosen];
    if (label) taken.push(label);
    return chosen;
  });
}

interface Point {
  x: number;
  y: number;
}
/** How far a point lies from the box; 0 within. */
const distanceTo = ({ left, top, right, bottom }: Box, { x, y }: Point) =>
  Math.hypot(Math.max(left - x, 0, x - right), Math.max(top - y, 0, y - bottom));

/** A finger may miss a mark by so many pixels. */
const reach = 22;

/** What can be seen of a mark, and touched. */
export interface Seen {
  icon: Box | undefined;
  label: Box | undefined;
}

/**
 * Which mark a finger means, or -1 for none. The uppermost marks come first. A touched label counts, unless a touched
 * icon lies above it. Else the nearest mark counts; if several are touched, the one whose middle is nearest.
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
