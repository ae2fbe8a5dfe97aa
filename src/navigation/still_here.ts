import { nav } from './navigator';

/** Pages of one kind have one address, so it is no name for them. */
const shownPage = () => `${nav.topPage?.id} ${nav.tab}`;

/** Tells later whether the page that shows now still does: what follows a wait opens only there. */
export function stillHere(): () => boolean {
  const page = shownPage();
  return () => shownPage() === page;
}
