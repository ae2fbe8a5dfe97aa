/*
 * Gathers the handwritten sources of eight destinations into one list, so that code building the
 * world can loop over a single array instead of knowing each region's modules. It holds data only:
 * each entry ties a destination to its places, trips and articles. A new destination needs its
 * imports and one entry, put where it should appear in the list.
 */
import { hokkaidoArticles } from './hokkaido/articles';
import { hokkaido } from './hokkaido/destination';
import { hokkaidoPlaces } from './hokkaido/places';
import { hokkaidoTrips } from './hokkaido/trips';
import { icelandArticles } from './iceland/articles';
import { iceland } from './iceland/destination';
import { icelandJourneyArticles } from './iceland/journey_articles';
import { icelandPlaces } from './iceland/places';
import { icelandTrips } from './iceland/trips';
import { newZealandArticles } from './newzealand/articles';
import { newZealand } from './newzealand/destination';
import { newZealandPlaces } from './newzealand/places';
import { newZealandTrips } from './newzealand/trips';
import { norwayArticles } from './norway/articles';
import { norway } from './norway/destination';
import { norwayPlaces } from './norway/places';
import { norwayTrips } from './norway/trips';
import { qingganArticles } from './qinggan/articles';
import { qinggan } from './qinggan/destination';
import { qingganPlaces } from './qinggan/places';
import { qingganTrips } from './qinggan/trips';
import { sichuanArticles } from './sichuan/articles';
import { sichuan } from './sichuan/destination';
import { sichuanPlaces } from './sichuan/places';
import { sichuanTrips } from './sichuan/trips';
import type { ArticleSource, DestinationSource, PlaceSources, TripSource } from './sources';
import { xinjiangArticles } from './xinjiang/articles';
import { xinjiang } from './xinjiang/destination';
import { xinjiangPlaces } from './xinjiang/places';
import { xinjiangShortTrips } from './xinjiang/short_trips';
import { xinjiangTrips } from './xinjiang/trips';
import { yunnanArticles } from './yunnan/articles';
import { yunnan } from './yunnan/destination';
import { yunnanPlaces } from './yunnan/places';
import { yunnanTrips } from './yunnan/trips';

/** All that editors and designers wrote about a destination. */
export interface Content {
  /**
   * The types do not tie the four fields together: the places of another destination would compile
   * just as well, so keep each entry to one region.
   */
  destination: DestinationSource;
  /**
   * One object for the whole destination, unlike trips and articles, whose arrays can be joined
   * from several modules.
   */
  places: PlaceSources;
  /**
   * Spreading keeps the order of the parts, so xinjiangTrips come before xinjiangShortTrips.
   */
  trips: TripSource[];
  /**
   * Where a single module supplies the list, the entry holds that very array and not a copy, so
   * changing it in place would change the module's data too.
   */
  articles: ArticleSource[];
}

/** In the order in which the app lists the destinations. */
export const contents: Content[] = [
  {
    destination: xinjiang,
    places: xinjiangPlaces,
    trips: [...xinjiangTrips, ...xinjiangShortTrips],
    articles: xinjiangArticles,
  },
  {
    destination: iceland,
    places: icelandPlaces,
    trips: icelandTrips,
    articles: [...icelandArticles, ...icelandJourneyArticles],
  },
  { destination: newZealand, places: newZealandPlaces, trips: newZealandTrips, articles: newZealandArticles },
  { destination: sichuan, places: sichuanPlaces, trips: sichuanTrips, articles: sichuanArticles },
  { destination: yunnan, places: yunnanPlaces, trips: yunnanTrips, articles: yunnanArticles },
  { destination: qinggan, places: qingganPlaces, trips: qingganTrips, articles: qingganArticles },
  { destination: hokkaido, places: hokkaidoPlaces, trips: hokkaidoTrips, articles: hokkaidoArticles },
  { destination: norway, places: norwayPlaces, trips: norwayTrips, articles: norwayArticles },
];
