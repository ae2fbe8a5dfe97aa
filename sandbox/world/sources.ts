import type { PictureKind } from '../media/addresses';
import type { Point } from './types';

/** How the sample data is written down. `records.ts` makes the world's records of it; things refer to each other by their Chinese name. */
export interface DestinationSource {
  cnName: string;
  enName: string;
  at: Point;
  cover: PictureKind;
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
