import type { TripDayItem, TripPoiItem } from '../../trip/data/trip_models';

/** What a sheet over the editor shows, with all that was entered so far. Day and stop count from 0. */
export type OpenSheet =
  | { kind: 'travelLeg'; dayIndex: number; poiIndex: number; draft?: TravelLegDraft }
  | { kind: 'useTime'; dayIndex: number; poiIndex: number; hourIndex?: number; minuteIndex?: number }
  | { kind: 'startTime'; dayIndex: number; value?: string }
  | { kind: 'day'; dayIndex: number; draft?: DayDraft }
  /** Day -1 is the list of places that are not planned yet. */
  | { kind: 'remark'; dayIndex: number; poiIndex: number; content?: string; imageList?: readonly string[] };

export type TravelLegDraft = Pick<TripPoiItem, 'travelMode' | 'duration' | 'distance' | 'travelInfoEdited' | 'path'>;
export type DayDraft = Pick<
  TripDayItem,
  'cnName' | 'enName' | 'dayTips' | 'clientImageList' | 'startTime' | 'hasAutoTitle'
>;
