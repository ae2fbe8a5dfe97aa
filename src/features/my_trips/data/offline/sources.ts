/*
 * Narrows five APIs to the calls that downloads make, so an object with just these methods is
 * enough to run one.
 */
import type { DestinationApi } from '../../../destination/data/destination_api';
import type { BookkeepingApi } from '../../../itinerary/expense_book/data/bookkeeping_api';
import type { ItineraryApi } from '../../../itinerary/trip/data/itinerary_api';
import type { RoadbookArticleApi } from '../../../roadbook/data/article_api';
import type { RoadbookDetailApi } from '../../../roadbook/data/roadbook_detail_api';

/** The APIs that downloads use. */
export interface DownloadSources {
  /**
   * Each name must exist on the API type, so renaming a method there without changing it here is a
   * type error.
   */
  trips: Pick<
    ItineraryApi,
    'getTripMainDetail' | 'getTripDetail' | 'getTripArticleList' | 'downloadTripPdf' | 'downloadTripExcel'
  >;
  roadbooks: Pick<RoadbookDetailApi, 'getBookDetail' | 'getMapOverview' | 'downloadBookPdf'>;
  places: Pick<DestinationApi, 'getPoiDetail'>;
  articles: Pick<RoadbookArticleApi, 'getArticleDetail'>;
  books: Pick<BookkeepingApi, 'getBookkeepingPreview'>;
}
