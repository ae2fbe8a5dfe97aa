import { icelandTwelveDays } from './iceland_twelve_days';
import { norwayFourDays } from './norway_four_days';
import { shortRoadbooks } from './short_roadbooks';
import type { RoadbookSource } from './source';

/** What the operator's designers prepared for the main user. */
export const roadbooks: RoadbookSource[] = [icelandTwelveDays, norwayFourDays, ...shortRoadbooks];
