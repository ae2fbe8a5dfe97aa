import { createContext, use, useEffect, useEffectEvent, useSyncExternalStore } from 'react';
import { type Entry, nav, type Path, type Result, type RouteAware } from './navigator';

export const EntryContext = createContext<Entry | null>(null);
/** The tab of the shell that the calling component is part of. */
export const TabContext = createContext<string | undefined>(undefined);

/** The entry of the stack that the calling component is part of. */
export const useEntry = () => use(EntryContext) as Entry;

/** Closes the calling page with what its path promises: `const close = useClose<'/coupon/select'>()`. */
export const useClose = <P extends Path = never>() => useEntry().close as (result?: Result<P>) => void;

/** Whether the calling page shows. Another page or tab can cover it; dialogs and sheets do not. */
export function useIsOnTop(): boolean {
  const entry = use(EntryContext); // missing in views that lie above all pages
  const tab = use(TabContext);
  return useSyncExternalStore(nav.subscribe, () => (!entry || nav.isOnTop(entry)) && (!tab || tab === nav.tab));
}

/** Runs when the calling page opens and each time it shows again. Load there, and take back shared states. */
export function useWhenOnTop(run: () => void) {
  const isOnTop = useIsOnTop();
  const act = useEffectEvent(run);
  useEffect(() => {
    if (isOnTop) act();
  }, [isOnTop]);
}

/** Tells the calling page when other pages cover and uncover it. */
export function useRouteAware(page: RouteAware) {
  const entry = useEntry();
  const didPushNext = useEffectEvent(() => page.didPushNext?.());
  const didPopNext = useEffectEvent(() => page.didPopNext?.());
  const didClose = useEffectEvent(() => page.didClose?.());
  const didPop = useEffectEvent(() => page.didPop?.());
  useEffect(
    () =>
      nav.observe(entry, {
        didPushNext: () => didPushNext(),
        didPopNext: () => didPopNext(),
        didClose: () => didClose(),
        didPop: () => didPop(),
      }),
    [entry],
  );
}

/** While `blocked`, the system's back button runs `onBack` instead of closing the page. */
export function useBackGuard(blocked: boolean, onBack: () => void) {
  const entry = useEntry();
  const run = useEffectEvent(onBack);
  useEffect(() => (blocked ? nav.guard(entry, () => run()) : undefined), [entry, blocked]);
}
