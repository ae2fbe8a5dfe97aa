import { type ComponentType, useEffect, useEffectEvent, useState } from 'react';
import { useIsOnTop } from '../navigation/page_hooks';
import { allAnswered } from '../network/transport';
import { idle, insist, succeeds } from '../utils/promises';
import { LoadingView } from '../widgets/state_view';

type Load<P> = () => Promise<{ default: ComponentType<P> }>;

const fetchers: (() => Promise<unknown>)[] = [];

/** Fetches the code of all pages while the phone has time, so that they open at once, also without a network. */
export async function fetchAllPages() {
  for (const fetchCode of fetchers) {
    await idle();
    await allAnswered();
    await insist(fetchCode);
  }
}

/** Asked before a reload. Older Chromiums never request code again that failed to load, so only a reload helps. */
const isOnline = () =>
  succeeds('The app cannot be loaded anew', () => fetch('/', { method: 'HEAD', cache: 'no-store' }));

/**
 * A page whose code is fetched when it is first shown. React's own lazy components stay blank for a third of a second
 * even when the code is there, and never try again after a failure.
 */
export function loadedPage<P extends object>(load: Load<P>): ComponentType<P> {
  let ready: ComponentType<P> | undefined;
  let isSecondTry = false;
  const fetchCode = async () => {
    ready ??= (await load()).default;
    return ready;
  };
  fetchers.push(fetchCode);

  return function LoadedPage(props: P) {
    const [Page, setPage] = useState(() => ready);
    const isOnTop = useIsOnTop();
    const isSeen = useEffectEvent(() => isOnTop);
    useEffect(() => {
      if (Page) return;
      let isLeft = false;
      const fail = async (error: unknown) => {
        if (isSecondTry && (await isOnline()) && !isLeft && isSeen()) return location.reload();
        isSecondTry = true;
        setPage(() => {
          throw error; // for the boundary around the page
        });
      };
      fetchCode().then(loaded => setPage(() => loaded), fail);
      return () => {
        isLeft = true;
      };
    }, [Page]);
    return Page ? <Page {...props} /> : <LoadingView />;
  };
}
