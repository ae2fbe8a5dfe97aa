import type { DestinationItineraryQuery } from './destination_api';
import { type ItineraryLabelTags, noLabelTags } from './destination_models';

/** A choice of how long trips may be. */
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

/** What the user has chosen in the filter of the trips. */
export interface ItineraryFilter {
  /** Index among the day filters. */
  itineraryFilterDayNum: number;
  itineraryFilterArea: readonly string[];
  /** Where trips start and end. */
  itineraryFilterCity: readonly string[];
  itineraryFilterPlay: readonly string[];
}
export const noItineraryFilter: ItineraryFilter = {
  itineraryFilterDayNum: 0,
  itineraryFilterArea: [],
  itineraryFilterCity: [],
  itineraryFilterPlay: [],
};

/** The part of a query that the filter decides. */
export type ItineraryConditions = Pick<DestinationItineraryQuery, 'minDay' | 'maxDay' | 'labelList'>;

export function conditionsOf(filter: ItineraryFilter): ItineraryConditions {
  const { minDay, maxDay } = itineraryDayFilters[filter.itineraryFilterDayNum] ?? {};
  const { itineraryFilterArea, itineraryFilterCity, itineraryFilterPlay } = filter;
  return { minDay, maxDay, labelList: [...itineraryFilterArea, ...itineraryFilterCity, ...itineraryFilterPlay] };
}

const all = '全部';

/** The tags as the filter offers them: each kind begins with "all of them". */
export function withAllItineraryTags({ labelCity, labelArea, labelPlay }: ItineraryLabelTags): ItineraryLabelTags {
  if (!labelCity.length && !labelArea.length && !labelPlay.length) return noLabelTags;
  const withAll = (tags: readonly string[]) => (tags[0] === all ? tags : [all, ...tags]);
  return { labelCity: withAll(labelCity), labelArea: withAll(labelArea), labelPlay: withAll(labelPlay) };
}

/** The chosen tags after a tap on one of those offered. The first one stands for all, so it empties the choice. */
export function toggledTags(chosen: readonly string[], offered: readonly string[], index: number): readonly string[] {
  if (index === 0) return [];
  const tag = offered[index];
  if (tag === undefined) return chosen;
  return chosen.includes(tag) ? chosen.filter(each => each !== tag) : [...chosen, tag];
}
