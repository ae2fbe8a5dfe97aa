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

/** How far a point lies from the box; 0 within. */
export const distanceTo = ({ left, top, right, bottom }: Box, { x, y }: { x: number; y: number }) =>
  Math.hypot(Math.max(left - x, 0, x - right), Math.max(top - y, 0, y - bottom));
