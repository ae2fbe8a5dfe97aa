import { bookScreens } from './book_screens';
import { homeScreens } from './home_screens';
import { placeScreens } from './place_screens';
import { plannerScreens } from './planner_screens';
import { tourScreens } from './tour_screens';

/** The pictures of the usage guide by name. */
export const guideScreens: Record<string, () => string> = {
  ...homeScreens,
  ...tourScreens,
  ...bookScreens,
  ...plannerScreens,
  ...placeScreens,
};
