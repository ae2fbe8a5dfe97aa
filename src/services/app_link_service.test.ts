import { expect, test, vi } from 'vitest';
import { nav, type RouteTable } from '../navigation/navigator';
import { AppLinkService, openResolvedRoute, tryMapExternalUri } from './app_link_service';

test.each([
  ['oruvanta://open/destination-home?destUid=%20d1%20', '/destination?destUid=d1'],
  ['  oruvanta://open/settings?from=web  ', '/settings'],
  ['ORUVANTA://Open/settings#top', '/settings'],
  ['oruvanta://open/offline-download?rootKey=itinerary%3A7', '/routebook/offline-progress?rootKey=itinerary%3A7'],
  ['https://127.0.0.1/open/package-tour-detail/more?routeUid=r9', '/package-tour/detail?routeUid=r9'],
  [
    'https://www.127.0.0.1/open/h5?title=A%20B&url=https%3A%2F%2Fa.cn%2F%3Fx%3D1&token=3',
    '/poi/website?url=https%3A%2F%2Fa.cn%2F%3Fx%3D1&title=A+B',
  ],
  ['https://127.0.0.1/open/h5?url=a&title=', '/poi/website?url=a'],
  ['oruvanta://open/destination-home?destUid=%20', undefined],
  ['oruvanta://open/h5?title=only', undefined],
  ['oruvanta://open/unknown-target', undefined],
  ['oruvanta://open', undefined],
  ['oruvanta://close/settings', undefined],
  ['https://127.0.0.1/open', undefined],
  ['https://127.0.0.1/shut/settings', undefined],
  ['http://127.0.0.1/open/settings', undefined],
  ['https://127.0.0.1.evil.cn/open/settings', undefined],
  ['https://127.0.0.1@evil.cn/open/settings', undefined],
  ['settings', undefined],
  ['', undefined],
])('the link %s opens %s', (link, route) => {
  expect(tryMapExternalUri(link)).toBe(route);
});

const page = { build: () => '', fromQuery: (query: URLSearchParams) => ({ rootKey: query.get('rootKey') }) };
const routes = {
  tabs: ['/home', '/destination'],
  shell: '',
  notFound: '',
  pages: { '/splash': page, '/settings': page, '/routebook/offline-progress': page },
} as unknown as RouteTable;
const shown = () => nav.entries.map(entry => entry.location);

test('a link replaces what is shown; one to a destination makes it the current one', () => {
  const uids = vi.fn();
  AppLinkService.onDestinationOpened.listen(uids);
  nav.start(routes, '/splash');
  openResolvedRoute('/settings');
  expect(shown()).toEqual(['/settings']);
  openResolvedRoute('/destination?destUid=d1');
  expect([nav.tab, nav.tabLocations['/destination']]).toEqual(['/destination', '/destination?destUid=d1']);
  expect(uids.mock.calls).toEqual([['d1']]);
  openResolvedRoute('/package-tour/detail?routeUid=1');
  expect([nav.tab, nav.entries.length]).toEqual(['/home', 1]);
});

test('the progress of a download opens above what is shown, but not twice for the same download', () => {
  const progress = (key: string) => `/routebook/offline-progress?rootKey=${key}`;
  nav.start(routes, '/splash');
  openResolvedRoute(progress('poi%3A1'));
  expect(shown()).toEqual(['/home', progress('poi%3A1')]);
  openResolvedRoute(progress('poi%3A1'));
  openResolvedRoute(progress('poi%3A2'));
  expect(shown()).toEqual(['/home', progress('poi%3A1'), progress('poi%3A2')]);
});
