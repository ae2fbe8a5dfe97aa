import { type Entry, nav, type SavedPage } from './navigator';

/** One item of the browser's history, with the pages that were open then. After a reload only this is left. */
interface Item {
  at: number;
  pages: SavedPage[];
  /** The user whose pages these are. Missing without a login. */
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
    at = event.state?.at ?? from + 1; // an item that the browser made for a "#" in the address
    if (moving) moving = false;
    else if (at < from && !nav.back()) {
      framePages.delete(nav.top); // without this the user could not leave the app
      nav.pop();
    }
    settle();
  });
  watchFrames(settle);
  nav.subscribe(settle);
  settle();
}

const framePages = new WeakMap<Entry, number>();

/** The number of items that belong to no entry of the stack. */
function extraItems() {
  const [first] = nav.entries;
  // If the first page has a back guard, the browser needs one more item below it. Else its back button leaves the app.
  const forGuard = first && nav.isGuarded(first) ? 1 : 0;
  return nav.entries.reduce((sum, entry) => sum + (framePages.get(entry) ?? 0), forGuard);
}

/**
 * When a frame opens another page, the browser adds an item to its history. Going back to the old page may lead forward
 * again at once, and the user is trapped. So the app adds an item of its own: from there, back leads to the stack.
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

/** Goes back by the app's items only; `history.go` also counts the pages in frames. False if there is no such item. */
function goBack(count: number): boolean {
  const target = navigation.entries()[(navigation.currentEntry?.index ?? 0) - count];
  if (target) navigation.traverseTo(target.key);
  return target !== undefined;
}

/** Always an address of this site. Others, for example "//other.site", are refused by the browser. */
function addressOf(location: string) {
  return `${globalThis.location.origin}/${location.replace(/^\/+/, '')}`;
}
