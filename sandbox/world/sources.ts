import type { PictureKind } from '../media/addresses';
import type { Point } from './types';

/** How the sample data is written down. `records.ts` makes the world's records of it; things refer to each other by their Chinese name. */
export interface DestinationSource {
  cnName: string;
  enName: string;
  at: Point;
  /** Address of a picture. */
  cover: string;
  countryClass: number;
  hot?: boolean;
  sketch: string;
  tips: string[];
  questions: string[];
  keywords: string[];
  clientCount: number;
  cities: CitySource[];
}

export interface CitySource {
  cnName: string;
  enName: string;
  at: Point;
  pictures: [PictureKind, ...PictureKind[]];
  sketch: string;
  intro: string;
  tips: string[];
}

export interface PlaceSource {
  type: number;
  cnName: string;
  enName: string;
  at: Point;
  pictures: PictureKind[];
  details: PlaceDetails;
}

interface PlaceDetails {
  /** Comma-separated. */
  label: string;
  sketch: string;
  intro: string;
  address: string;
  open?: string;
  /** Average spending: yuan in China, else the local currency. */
  price?: number;
  cost?: string;
  minutes?: number;
  tips?: string[];
  grade?: string;
  star?: number;
  altitude?: number;
  phone?: string;
  website?: string;
  /** Check-in and check-out of a stay. */
  inOut?: string;
  /** The sessions of an activity. */
  sessions?: string[];
  sessionRemark?: string;
  /** What to know about the car park. */
  parking?: string;
}

const maker =
  (type: number) =>
  (cnName: string, enName: string, at: Point, pictures: PictureKind[], details: PlaceDetails): PlaceSource => ({
    type,
    cnName,
    enName,
    at,
    pictures,
    details,
  });

export const sight = maker(1);
export const stay = maker(2);
export const food = maker(3);
export const activity = maker(4);
export const other = maker(5);

/** The places of a destination, by the city they belong to. */
export type PlaceSources = Record<string, PlaceSource[]>;

export interface DaySource {
  /** Without titles the day is named after its cities, as the app does it. */
  cnName?: string;
  enName?: string;
  /**
   * Names of places, joined by ' > '. ' 步行> ' and the like name a way that is not by car. A place that the traveller
   * has added is written 'name@lng,lat', or 'name@' without a position. The day starts where the last night was spent.
   */
  stops: string;
  tips?: string;
  startTime?: string;
}

export interface TripSource {
  name: string;
  cover: PictureKind;
  labelCity: string;
  labelArea: string[];
  labelPlay: string[];
  /** The designer's word on the trip. */
  note: string;
  peopleCount: number;
  likes: number;
  hot?: boolean;
  days: DaySource[];
}

export interface ArticleSource {
  name: string;
  cover: PictureKind;
  createBy: string;
  /** Without a city it is about the whole destination. */
  city?: string;
  top?: boolean;
  /**
   * One block a line: plain lines are paragraphs, "- " items of a list, "## " headings, and "[kind] …" everything else
   * (see `article_records.ts`). The places it shows are those it is about.
   */
  body: string;
}
