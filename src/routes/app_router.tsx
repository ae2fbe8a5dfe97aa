import type { ComponentType } from 'react';
import { SplashPage } from '../features/splash/pages/splash_page';
import type { ByNeed, FromQuery, Route, RouteTable } from '../navigation/navigator';
import { RouteErrorPage } from '../navigation/route_error';
import type {
  PoiAroundPageArgs,
  RoutebookOfflineProgressPageArgs,
  TripDetailBrowseArgs,
} from '../navigation/route_types';
import { outsideTitle } from '../services/link_opener';
import { isOperatorFile } from '../services/offline_store/media_addresses';
import { digitsOf, numberOf } from '../utils/json';
import { loadedPage } from './loaded_page';
import { TabScaffold } from './tab_scaffold';

type Load<A> = () => Promise<{ default: ComponentType<A extends object ? A : object> }>;
type Address<A> = ByNeed<A, [fromQuery?: FromQuery<A>], [fromQuery: FromQuery<A>]>;

/** A page whose code is loaded when it is first opened. It receives its arguments as props. */
function page<A>(load: Load<NoInfer<A>>, ...[fromQuery]: Address<NoInfer<A>>) {
  const Page = loadedPage(load as Load<object>);
  return { build: args => <Page {...(args as object)} />, fromQuery } as Route<A>;
}
/** Marks a page that asks something for the one that opened it. */
const question = <R,>(route: R) => ({ ...route, isQuestion: true as const });

const text = (query: URLSearchParams, name: string) => query.get(name) ?? '';
const optional = (query: URLSearchParams, name: string) => query.get(name) ?? undefined;
const isTrue = (query: URLSearchParams, name: string) => query.get(name) === 'true';

const tripUid = (q: URLSearchParams) => ({ tripUid: text(q, 'tripUid') });
const bookUid = (q: URLSearchParams) => ({ bookUid: text(q, 'bookUid') });
const noTrip = () => ({ tripUid: '' });
const noDestination = () => ({ countryUid: '', destName: '' });
const tripDetail = page<TripDetailBrowseArgs>(
  () => import('../features/itinerary/browse/pages/trip_detail_browse_page'),
  tripUid,
);
const offlineProgress = page<RoutebookOfflineProgressPageArgs>(
  () => import('../features/my_trips/pages/offline_progress_page'),
  q => ({ rootKey: text(q, 'rootKey').trim() }),
);

export const routes: RouteTable = {
  tabs: ['/home', '/destination', '/routebook', '/profile'],
  shell: <TabScaffold />,
  notFound: <RouteErrorPage />,
  pages: {
    '/splash': { build: () => <SplashPage />, transition: 'none' },
    '/home/search': page(
      () => import('../features/search/pages/home_search_page'),
      q => ({ destUid: optional(q, 'destUid'), keyword: optional(q, 'keyword') }),
    ),
    '/routebook/offline-progress': {
      ...offlineProgress,
      build: args => (args.rootKey ? offlineProgress.build(args) : <RouteErrorPage />),
    },
    '/auth': page(() => import('../features/auth/pages/auth_page')),
    '/bind-phone': question(
      page(
        () => import('../features/auth/pages/bind_phone_page'),
        () => ({ token: '' }),
      ),
    ),
    '/sign-phone-area-select': question(page(() => import('../features/auth/pages/sign_phone_area_select_page'))),
    '/settings': page(() => import('../features/profile/pages/settings_page')),
    '/app-update-log': page(() => import('../features/profile/pages/app_update_log_page')),
    '/cache/manage': page(() => import('../features/profile/pages/cache_manage_page')),
    '/profile/edit': page(() => import('../features/profile/pages/profile_edit_page')),
    '/profile/pv': page(() => import('../features/profile/pages/profile_pv_page')),
    '/messages': page(() => import('../features/message/pages/message_list_page')),
    '/order/list': page(() => import('../features/order/pages/order_list_page')),
    '/order/detail': page(
      () => import('../features/order/pages/order_detail_page'),
      q => ({ orderUid: text(q, 'orderUid') }),
    ),
    '/roadbook/budget': page(() => import('../features/roadbook/pages/roadbook_budget_page')),
    '/about-us': page(() => import('../features/profile/pages/about_us_page')),
    '/service-privacy': page(
      () => import('../features/profile/pages/service_privacy_page'),
      q => ({ target: optional(q, 'target') }),
    ),
    '/chat-group-map': page(() => import('../features/home/pages/chat_group_map_page')),
    '/package-tour-list': page(() => import('../features/package_tour/pages/package_tour_list_page')),
    '/package-tour/detail': page(
      () => import('../features/package_tour/pages/package_tour_detail_page'),
      q => ({ routeUid: text(q, 'routeUid') }),
    ),
    '/roadbook/detail': page(() => import('../features/roadbook/pages/roadbook_detail_page'), bookUid),
    '/roadbook/image': page(() => import('../features/roadbook/pages/roadbook_image_page'), bookUid),
    '/roadbook/pre-order': page(
      () => import('../features/roadbook/pages/roadbook_pre_order_page'),
      () => ({ name: '', imageList: [] }),
    ),
    '/roadbook/pre-order-overview': page(
      () => import('../features/roadbook/pages/roadbook_pre_order_overview_page'),
      () => ({ groups: [] }),
    ),
    '/roadbook/customized-poi': page(
      () => import('../features/roadbook/pages/roadbook_customized_poi_page'),
      () => ({ type: 0, tipList: [], imageList: [] }),
    ),
    '/roadbook/luggage': page(
      () => import('../features/roadbook/pages/roadbook_luggage_checkout_page'),
      () => ({ bookUid: '', packingList: [] }),
    ),
    '/guide': page(() => import('../features/guide/pages/guide_page')),
    '/customer-service': page(() => import('../features/customer_service/pages/customer_service_page')),
    '/destination/chat-group': page(
      () => import('../features/destination/pages/destination_chat_group_page'),
      q => ({ destUid: text(q, 'destUid'), destName: text(q, 'destName'), destCover: text(q, 'destCover') }),
    ),
    '/destination/group-poster': page(
      () => import('../features/destination/pages/destination_group_poster_page'),
      q => {
        const image = text(q, 'wxGroupQrImage'); // anybody can write an address with the code of another group
        return { groupName: text(q, 'groupName'), wxGroupQrImage: isOperatorFile(image) ? image : '' };
      },
    ),
    '/destination/select': question(page(() => import('../features/destination/pages/destination_select_page'))),
    '/destination/city-list': page(
      () => import('../features/destination/pages/destination_city_list_page'),
      noDestination,
    ),
    '/destination/city-detail': page(
      () => import('../features/destination/pages/destination_city_detail_page'),
      () => ({ cityUid: '' }),
    ),
    '/destination/strategy': page(
      () => import('../features/destination/pages/destination_strategy_list_page'),
      noDestination,
    ),
    '/destination/explain': page(
      () => import('../features/destination/pages/destination_explain_page'),
      () => ({ countryUid: '' }),
    ),
    '/ai-chat': page(
      () => import('../features/ai_chat/pages/ai_chat_page'),
      q => ({ destUid: text(q, 'destUid'), destName: text(q, 'destName'), draft: optional(q, 'presetPrompt') }),
    ),
    '/itinerary/article': page(() => import('../features/itinerary/articles/pages/itinerary_article_page'), tripUid),
    '/roadbook/article': page(
      () => import('../features/roadbook/pages/roadbook_article_page'),
      q => ({ articleUid: text(q, 'articleUid') }),
    ),
    '/poi/detail': page(
      () => import('../features/poi/pages/poi_detail_page'),
      q => ({ poiUid: text(q, 'poiUid') }),
    ),
    '/common-location': page(
      () => import('../features/common/pages/common_location_page'),
      q => ({
        lat: numberOf(q.get('lat')) ?? 0,
        lng: numberOf(q.get('lng')) ?? 0,
        cnName: text(q, 'cnName'),
        enName: optional(q, 'enName'),
        address: optional(q, 'address'),
        phone: optional(q, 'phone'),
        coverImage: optional(q, 'coverImage'),
      }),
    ),
    '/common-location-pick': question(
      page(
        () => import('../features/common/pages/common_location_pick_page'),
        () => ({ title: '地图选点' }),
      ),
    ),
    '/around': {
      ...page<PoiAroundPageArgs>(
        () => import('../features/poi/pages/poi_around_page'),
        () => ({ mode: 'poiAround', start: { poiUid: '', cnName: '', lat: 0, lng: 0 }, showExpanded: false }),
      ),
      transition: 'none',
    },
    '/poi/images': page(
      () => import('../features/poi/pages/poi_image_page'),
      () => ({ images: [], title: '' }),
    ),
    '/poi/comment': page(
      () => import('../features/poi/pages/poi_comment_page'),
      q => ({ poiUid: text(q, 'poiUid'), poiName: text(q, 'poiName') }),
    ),
    '/poi/website': page(
      () => import('../features/poi/pages/poi_website_page'),
      q => ({ url: text(q, 'url'), title: outsideTitle(text(q, 'url'), q.get('title') ?? '官网') }),
    ),
    '/trip/detail': tripDetail,
    '/trip/detail/browse': tripDetail,
    '/trip/edit': page(
      () => import('../features/itinerary/edit/pages/trip_edit_page'),
      q => ({
        tripUid: text(q, 'tripUid') === 'add' ? '' : text(q, 'tripUid'),
        createDraft: isTrue(q, 'createDraft'),
        useCreateDraftCache: isTrue(q, 'useCreateDraftCache'),
      }),
    ),
    '/trip/toc': question(page(() => import('../features/itinerary/browse/pages/trip_toc_page'))),
    '/trip/edit/toc': question(
      page(
        () => import('../features/itinerary/edit/pages/trip_edit_toc_page'),
        () => ({ initialDayIndex: 0, currentDayIndex: 0 }),
      ),
    ),
    '/trip/paper-order': page(() => import('../features/itinerary/paper_order/pages/trip_paper_order_page'), noTrip),
    '/trip/paper/example': page(() => import('../features/itinerary/paper_order/pages/trip_paper_example_page')),
    '/coupon/select': question(
      page(
        () => import('../features/coupon/pages/coupon_select_page'),
        () => ({ goodsPrice: 0, orderType: '' }),
      ),
    ),
    '/coupon/list': page(() => import('../features/coupon/pages/coupon_list_page')),
    '/trip/explain': page(() => import('../features/itinerary/explain/pages/trip_explain_page'), noTrip),
    '/itinerary/images': page(() => import('../features/itinerary/gallery/pages/itinerary_image_page'), noTrip),
    '/itinerary/bookkeeping': page(
      () => import('../features/itinerary/expense_book/pages/itinerary_bookkeeping_page'),
      q => ({
        sourceType: q.get('sourceType') || 'trip',
        sourceUid: q.get('sourceUid') ?? q.get('tripUid') ?? text(q, 'bookUid'),
        sourceName: q.get('sourceName') ?? text(q, 'tripName'),
        coverImage: text(q, 'coverImage'),
        initialTab: q.get('initialTab') === 'add' ? 'add' : 'bills',
        notMine: isTrue(q, 'notMine'),
      }),
    ),
    '/itinerary/poster': page(() => import('../features/itinerary/poster/pages/itinerary_poster_page'), noTrip),
    '/itinerary/feed-detail': page(() => import('../features/itinerary/feed/pages/itinerary_feed_detail_page'), noTrip),
    '/itinerary/poi-select': question(
      page(
        () => import('../features/itinerary/pick/pages/itinerary_poi_select_page'),
        () => ({ tripUid: '', mode: 'add', dayIndex: 0 }),
      ),
    ),
    '/itinerary/poi-edit': question(
      page(
        () => import('../features/itinerary/pick/pages/itinerary_poi_edit_page'),
        () => ({ mode: 'add', dayIndex: 0 }),
      ),
    ),
    '/trip/info-edit': question(
      page(
        () => import('../features/itinerary/edit/pages/trip_info_edit_page'),
        () => ({ tripUid: '', coverSourceTripUid: '' }),
      ),
    ),
    '/itinerary/collaborator/manage': page(
      () => import('../features/my_trips/pages/itinerary_collaborator_manage_page'),
      noTrip,
    ),
    '/itinerary/collaborator/apply': page(() => import('../features/my_trips/pages/itinerary_collaborator_apply_page')),
    '/profile/feedback': page(() => import('../features/work_order/pages/work_order_list_page')),
    '/profile/feedback/create': page(
      () => import('../features/work_order/pages/work_order_create_page'),
      () => ({}),
    ),
    '/profile/feedback/detail': page(
      () => import('../features/work_order/pages/work_order_detail_page'),
      q => ({ workOrderId: digitsOf(q.get('workOrderId')) ?? '0' }),
    ),
  },
};
