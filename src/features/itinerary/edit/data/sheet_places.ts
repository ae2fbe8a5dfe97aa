import type { RestingPlaces } from '../../../../widgets/resting_places';

/** The screen that the editor lies on, in pixels. */
interface Screen {
  width: number;
  height: number;
  /** The status bar. */
  insetTop: number;
}

/** How much of the map is seen above the sheet at first. */
const collapsedMapHeight = ({ height, insetTop }: Screen) => Math.min(insetTop + 355, height * 0.8);

/** Where the editor's sheet rests, in a body of that height. On a small screen places fall together. */
export function sheetPlaces(body: number, screen: Screen): RestingPlaces {
  const between = (least: number, value: number, most: number) => Math.max(least, Math.min(value, most));
  const highest = Math.min(screen.insetTop + 57.5, body - 1); // just below the floating buttons
  const lowest = between(highest, body - 240, body - 1);
  const overlap = (39 / 750) * screen.width + 20;
  return { highest, first: between(highest, collapsedMapHeight(screen) - overlap, lowest), lowest };
}
