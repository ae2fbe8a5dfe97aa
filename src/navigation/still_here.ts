import { nav } from './navigator';

/** Names the page that shows. Its address is not enough: several pages can have the same address. */
const shownPage = () => `${nav.topPage?.id} ${nav.tab}`;

/** Remembers the page that shows. After a wait, ask the returned function whether that page still shows. */
export function stillHere(): () => boolean {
  const page = shownPage();
  return () => shownPage() === page;
}
