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
