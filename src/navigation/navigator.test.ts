import { expect, test, vi } from 'vitest';
import { Navigator, type RouteTable } from './navigator';
import { useClose } from './page_hooks';

const routes = {
  tabs: ['/home', '/profile'],
  shell: 'shell',
  notFound: 'missing',
  pages: {
    '/splash': { build: () => 'splash' },
    '/poi/detail': {
      build: (args: { poiUid: string }) => `poi ${args.poiUid}`,
      fromQuery: (query: URLSearchParams) => ({ poiUid: query.get('poiUid') ?? '' }),
    },
    '/settings': { build: () => 'settings' },
    '/sign-phone-area-select': { build: () => 'which country?', isQuestion: true },
  },
} as RouteTable;

function started(location = '/home') {
  const nav = new Navigator();
  nav.start(routes, location);
  return nav;
}
const shown = (nav: Navigator) => nav.entries.map(e => e.content);

test('a page that is opened twice is on the stack twice, and each opener gets its own result', async () => {
  const nav = started();
  const first = nav.push('/poi/detail', { poiUid: '3' });
  const second = nav.pushLocation('/poi/detail/?poiUid=3'); // some sites add the slash
  expect(shown(nav)).toEqual(['shell', 'poi 3', 'poi 3']);
  const answer = nav.show<string>(close => {
    queueMicrotask(() => close('yes'));
    return 'dialog';
  });
  expect(await answer).toBe('yes');
  nav.pop();
  nav.back();
  expect(await Promise.all([first, second])).toEqual([undefined, undefined]);
  expect(nav.back()).toBe(false);
});

test('a page without one below it closes to the first tab', () => {
  const nav = started('/settings');
  nav.pop();
  expect([nav.tab, shown(nav)]).toEqual(['/home', ['shell']]);
  nav.go('/profile');
  nav.pop();
  expect([nav.tab, shown(nav)]).toEqual(['/profile', ['shell']]);
});

/** Only compiled: after each "expect" comes a mistake that tsc must find. */
export function Mistakes(nav: Navigator) {
  const close = useClose<'/sign-phone-area-select'>();
  close('86');
  // @ts-expect-error the page promises a text
  close(86);
  // @ts-expect-error this one promises nothing
  useClose()('86');
  // @ts-expect-error which place?
  nav.push('/poi/detail');
  const pages: RouteTable['pages'] = {
    '/settings': { build: () => null },
    // @ts-expect-error a link could not open it
    '/poi/detail': { build: () => null },
  };
  return pages;
}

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

test('after a reload the pages come back with their arguments, but no dialog and no question', () => {
  const nav = started('/profile?from=link');
  nav.push('/poi/detail', { poiUid: '3' });
  nav.push('/sign-phone-area-select');
  nav.pushPage(() => 'a video');
  nav.push('/settings');
  nav.show(() => 'sure?');
  const next = new Navigator();
  next.start(routes, '/settings', structuredClone(nav.lasting));
  expect(shown(next)).toEqual(['shell', 'poi 3', 'settings']);
  next.popUntil(entry => entry.path === 'shell');
  expect([next.tab, next.location]).toEqual(['/profile', '/profile?from=link']);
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

test('a page learns whether it was closed itself or went with all others', () => {
  const nav = started();
  const didClose = vi.fn();
  const open = () => {
    nav.push('/settings');
    nav.observe(nav.top, { didClose });
  };
  open();
  nav.go('/home');
  expect(didClose).not.toHaveBeenCalled();
  open();
  nav.back();
  expect(didClose).toHaveBeenCalledTimes(1);
});

test('a guarded page decides itself what back does', () => {
  const nav = started();
  nav.push('/settings');
  const release = nav.guard(nav.top, () => nav.show(() => 'leave?'));
  const stopUpload = vi.fn();
  const uploaded = nav.guard(nav.top, stopUpload); // a part of the page sets a guard for some time
  nav.back();
  uploaded();
  expect(stopUpload).toHaveBeenCalledOnce();
  expect(shown(nav)).toEqual(['shell', 'settings']);
  nav.back();
  expect(shown(nav)).toEqual(['shell', 'settings', 'leave?']);
  nav.back();
  release();
  nav.back();
  expect(shown(nav)).toEqual(['shell']);
});
