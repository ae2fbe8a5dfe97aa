import { hokkaido } from './hokkaido/destination';
import { hokkaidoPlaces } from './hokkaido/places';
import { hokkaidoTrips } from './hokkaido/trips';
import { iceland } from './iceland/destination';
import { icelandPlaces } from './iceland/places';
import { icelandTrips } from './iceland/trips';
import { newZealand } from './newzealand/destination';
import { newZealandPlaces } from './newzealand/places';
import { newZealandTrips } from './newzealand/trips';
import { norway } from './norway/destination';
import { norwayPlaces } from './norway/places';
import { norwayTrips } from './norway/trips';
import { qinggan } from './qinggan/destination';
import { qingganPlaces } from './qinggan/places';
import { qingganTrips } from './qinggan/trips';
import { sichuan } from './sichuan/destination';
import { sichuanPlaces } from './sichuan/places';
import { sichuanTrips } from './sichuan/trips';
import type { DestinationSource, PlaceSources, TripSource } from './sources';
import { xinjiang } from './xinjiang/destination';
import { xinjiangPlaces } from './xinjiang/places';
import { xinjiangTrips } from './xinjiang/trips';
import { yunnan } from './yunnan/destination';
import { yunnanPlaces } from './yunnan/places';
import { yunnanTrips } from './yunnan/trips';

/** All that editors and designers wrote about a destination. */
export interface Content {
  destination: DestinationSource;
  places: PlaceSources;
  trips: TripSource[];
}

/** In the order in which the app lists the destinations. */
export const contents: Content[] = [
  { destination: xinjiang, places: xinjiangPlaces, trips: xinjiangTrips },
  { destination: iceland, places: icelandPlaces, trips: icelandTrips },
  { destination: newZealand, places: newZealandPlaces, trips: newZealandTrips },
  { destination: sichuan, places: sichuanPlaces, trips: sichuanTrips },
  { destination: yunnan, places: yunnanPlaces, trips: yunnanTrips },
  { destination: qinggan, places: qingganPlaces, trips: qingganTrips },
  { destination: hokkaido, places: hokkaidoPlaces, trips: hokkaidoTrips },
  { destination: norway, places: norwayPlaces, trips: norwayTrips },
];
