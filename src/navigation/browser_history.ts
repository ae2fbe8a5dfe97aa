import { type Entry, nav, type SavedPage } from './navigator';

/** What lies in the browser's history with the page on top. After a reload, or in another run, it is all that is left. */
interface Item {
  at: number;
  pages: SavedPage[];
  /** Whose pages they are; missing without a login. */
  owner?: string;
}
type OwnerOfNow = () => string | undefined;

/** The pages that a reload has closed, unless they were another user's. */
export function closedPages(ownerOfNow: OwnerOfNow): SavedPage[] {
  const { pages = [], owner }: Partial<Item> = history.state ?? {};
  return owner === undefined || owner === ownerOfNow() ? pages : [];
}

/** The browser's history follows the stack, one item per entry; its back button becomes `nav.back()`. */
export function followHistory(ownerOfNow: OwnerOfNow) {
  let at = (history.state as Item | null)?.at ?? 0;
  let moving = false;
  const write = (how: 'pushState' | 'replaceState') => {
    const item: Item = { at, pages: nav.lasting, owner: ownerOfNow() };
    history[how](item, '', addressOf(nav.location));
  };
  const settle = () => {
    if (moving) return;
    const want = nav.entries.length - 1 + extraItems();
    if (at > want) {
      moving = goBack(at - want);
      if (moving) return; // a popstate follows
      at = want;
    }
    if (at === want) write('replaceState');
    while (at < want) {
      at++;
      write('pushState');
    }
  };
  addEventListener('popstate', event => {
    const from = at;
    at = event.state?.at ?? from + 1; // an item that only a "#" in the address has made
    if (moving) moving = false;
    else if (at < from && !nav.back()) {
      framePages.delete(nav.top); // else the app could not be left
      nav.pop();
    }
    settle();
  });
  watchFrames(settle);
  nav.subscribe(settle);
  settle();
}

const framePages = new WeakMap<Entry, number>();

/** Items without an entry of their own. */
function extraItems() {
  const [first] = nav.entries;
  // The browser's back must find an item of the app below a page that wants to be asked, else it leaves the app.
  const forGuard = first && nav.isGuarded(first) ? 1 : 0;
  return nav.entries.reduce((sum, entry) => sum + (framePages.get(entry) ?? 0), forGuard);
}

/**
 * When a frame goes on to another page, the browser makes an item of that. Back would lead to the page before, which
 * may go on by itself again, so that nobody gets out. An item of the app on top of it leads back to the stack.
 */
function watchFrames(settle: () => void) {
  const known = new WeakSet<EventTarget>();
  const loaded = ({ target }: Event) => {
    if (!(target instanceof HTMLIFrameElement)) return;
    if (known.has(target)) {
      framePages.set(nav.top, (framePages.get(nav.top) ?? 0) + 1);
      settle();
    }
    known.add(target);
  };
  document.addEventListener('load', loaded, { capture: true });
}

/** Unlike `history.go` it does not count the pages that the user went through within a frame. False when it cannot. */
function goBack(count: number): boolean {
  const target = navigation.entries()[(navigation.currentEntry?.index ?? 0) - count];
  if (target) navigation.traverseTo(target.key);
  return target !== undefined;
}

/** Always one of this site: the browser refuses others, for example "//other.site". */
function addressOf(location: string) {
  return `${globalThis.location.origin}/${location.replace(/^\/+/, '')}`;
}
