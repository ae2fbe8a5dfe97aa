import { expect, test, vi } from 'vitest';
import { Navigator, type RouteTable } from './navigator';

const routes = {
  tabs: ['/home', '/profile'],
  shell: 'shell',
  notFound: { build: () => 'missing' },
  pages: {
    '/splash': { build: () => 'splash' },
    '/poi/detail': {
      build: (args: { poiUid: string }) => `poi ${args.poiUid}`,
      fromQuery: (query: URLSearchParams) => ({ poiUid: query.get('poiUid') ?? '' }),
    },
    '/settings': { build: () => 'settings' },
  },
} as RouteTable;

function started(location = '/home') {
  const nav = new Navigator();
  nav.start(routes, location);
  return nav;
}
const shown = (nav: Navigator) => nav.entries.map(e => e.content);

test('each opening is a page of its own, whose opener gets the result', async () => {
  const nav = started();
  const first = nav.push('/poi/detail', { poiUid: '3' });
  const second = nav.pushLocation('/poi/detail?poiUid=3');
  expect(shown(nav)).toEqual(['shell', 'poi 3', 'poi 3']);
  nav.pop('second');
  nav.back();
  expect(await Promise.all([first, second])).toEqual([undefined, 'second']);
  expect(nav.back()).toBe(false);
});

test('a tab replaces the stack but keeps the shell; unknown addresses open the error page', () => {
  const nav = started('/splash');
  nav.go('/home');
  const [shell] = nav.entries;
  nav.push('/settings');
  nav.go('/profile?from=link');
  expect(nav.entries).toEqual([shell]);
  expect([nav.tab, nav.tabLocations['/profile']]).toEqual(['/profile', '/profile?from=link']);
  for (const broken of ['/nowhere', '//', 'constructor', '/poi/detail?%E0%A4%A'])
    expect(() => nav.pushLocation(broken)).not.toThrow();
  expect(shown(nav)).toEqual(['shell', 'missing', 'missing', 'missing', 'poi ']);
});

test('pages learn of pages above them, also through a sheet, but not of dialogs', () => {
  const nav = started();
  nav.push('/settings');
  const page = { didPushNext: vi.fn(), didPopNext: vi.fn(), didPop: vi.fn() };
  nav.observe(nav.top, page);
  nav.show(() => 'sheet');
  expect(page.didPushNext).not.toHaveBeenCalled();
  nav.push('/poi/detail', { poiUid: '1' });
  expect(page.didPushNext).toHaveBeenCalledTimes(1);
  nav.pop();
  expect(page.didPopNext).toHaveBeenCalledTimes(1);
  nav.go('/home');
  expect(page.didPop).toHaveBeenCalledTimes(1);
});

test('a guarded page decides itself what back does', () => {
  const nav = started();
  nav.push('/settings');
  const release = nav.guard(nav.top, () => nav.show(() => 'leave?'));
  nav.back();
  expect(shown(nav)).toEqual(['shell', 'settings', 'leave?']);
  nav.back();
  release();
  nav.back();
  expect(shown(nav)).toEqual(['shell']);
});
