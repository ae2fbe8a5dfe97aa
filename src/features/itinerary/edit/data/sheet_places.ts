import type { RestingPlaces } from '../../../../widgets/resting_places';

/** The size of the screen, in pixels. */
interface Screen {
  width: number;
  height: number;
  /** The height of the status bar. */
  insetTop: number;
}

/** The height of the map that is visible above the sheet at first. */
const collapsedMapHeight = ({ height, insetTop }: Screen) => Math.min(insetTop + 355, height * 0.8);

/** The heights at which the editor's sheet can rest. On a small screen some of them are equal. */
export function sheetPlaces(body: number, screen: Screen): RestingPlaces {
  const between = (least: number, value: number, most: number) => Math.max(least, Math.min(value, most));
  const highest = Math.min(screen.insetTop + 57.5, body - 1); // just below the floating buttons
  const lowest = between(highest, body - 240, body - 1);
  const overlap = (39 / 750) * screen.width + 20;
  return { highest, first: between(highest, collapsedMapHeight(screen) - overlap, lowest), lowest };
}
