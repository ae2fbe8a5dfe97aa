import { nav } from './navigator';

/** The browser's history follows the stack, one item per entry; its back button becomes `nav.back()`. */
export function followHistory() {
  let at: number = history.state?.at ?? 0;
  let moving = false;
  const settle = () => {
    if (moving) return;
    const want = nav.entries.length - 1;
    if (at > want) {
      moving = goBack(at - want);
      if (moving) return; // a popstate follows
      at = want;
    }
    while (at < want) history.pushState({ at: ++at }, '', addressOf(nav.entries[at]?.location));
    history.replaceState({ at }, '', addressOf(nav.location));
  };
  addEventListener('popstate', event => {
    const from = at;
    at = event.state?.at ?? from + 1; // an item that only a "#" in the address has made
    if (moving) moving = false;
    else if (at < from) nav.back();
    settle();
  });
  nav.subscribe(settle);
  settle();
}

/** A reload leaves only the address of the page on top: puts the tab that lay under it back there. */
export function restoreTab() {
  const depth: number = history.state?.at ?? 0;
  const url = navigation.entries()[(navigation.currentEntry?.index ?? 0) - depth]?.url;
  if (depth === 0 || !url || nav.top.path === 'shell') return;
  const { pathname, search } = new URL(url);
  if (!nav.isTab(pathname)) return;
  const { location } = nav;
  nav.go(pathname + search);
  nav.pushLocation(location);
}

/** Unlike `history.go` it does not count the pages that the user went through within a frame. False when it cannot. */
function goBack(count: number): boolean {
  const target = navigation.entries()[(navigation.currentEntry?.index ?? 0) - count];
  if (target) navigation.traverseTo(target.key);
  return target !== undefined;
}

/** Always one of this site: the browser refuses others, for example "//other.site". */
function addressOf(location = '') {
  return `${globalThis.location.origin}/${location.replace(/^\/+/, '')}`;
}
