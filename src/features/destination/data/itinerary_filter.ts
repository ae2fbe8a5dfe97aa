import type { DestinationItineraryQuery } from './destination_api';
import { type ItineraryLabelTags, noLabelTags } from './destination_models';

/** A range for the length of trips. */
export interface ItineraryDayFilter {
  label: string;
  minDay?: number;
  maxDay?: number;
}
export const itineraryDayFilters: readonly ItineraryDayFilter[] = [
  { label: '全部' },
  { label: '<7天', maxDay: 6 },
  { label: '7-9天', minDay: 7, maxDay: 9 },
  { label: '10-15天', minDay: 10, maxDay: 15 },
  { label: '>15天', minDay: 16 },
];

/** The user's choices in the filter for trips. */
export interface ItineraryFilter {
  /** The index of the chosen day filter. */
  itineraryFilterDayNum: number;
  itineraryFilterArea: readonly string[];
  /** The cities where trips start and end. */
  itineraryFilterCity: readonly string[];
  itineraryFilterPlay: readonly string[];
}
export const noItineraryFilter: ItineraryFilter = {
  itineraryFilterDayNum: 0,
  itineraryFilterArea: [],
  itineraryFilterCity: [],
  itineraryFilterPlay: [],
};

/** The filter's part of the request. */
export type ItineraryConditions = Pick<DestinationItineraryQuery, 'minDay' | 'maxDay' | 'labelList'>;

export function conditionsOf(filter: ItineraryFilter): ItineraryConditions {
  const { minDay, maxDay } = itineraryDayFilters[filter.itineraryFilterDayNum] ?? {};
  const { itineraryFilterArea, itineraryFilterCity, itineraryFilterPlay } = filter;
  return { minDay, maxDay, labelList: [...itineraryFilterArea, ...itineraryFilterCity, ...itineraryFilterPlay] };
}

const all = '全部';

/** The tags for the filter. Each kind begins with a tag for "all". */
export function withAllItineraryTags({ labelCity, labelArea, labelPlay }: ItineraryLabelTags): ItineraryLabelTags {
  if (!labelCity.length && !labelArea.length && !labelPlay.length) return noLabelTags;
  const withAll = (tags: readonly string[]) => (tags[0] === all ? tags : [all, ...tags]);
  return { labelCity: withAll(labelCity), labelArea: withAll(labelArea), labelPlay: withAll(labelPlay) };
}

/** The chosen tags after a tap on one of them. The first tag means "all", so it clears the choice. */
export function toggledTags(chosen: readonly string[], offered: readonly string[], index: number): readonly string[] {
  if (index === 0) return [];
  const tag = offered[index];
  if (tag === undefined) return chosen;
  return chosen.includes(tag) ? chosen.filter(each => each !== tag) : [...chosen, tag];
}
