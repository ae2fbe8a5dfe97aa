import { useEffectEvent, useState, useSyncExternalStore } from 'react';
import type { Source } from '../utils/notifier';
import { useWhenOnTop } from './page_hooks';

/** A notifier that several pages of one kind share. */
interface Shared<S> extends Source<S> {
  /** Puts back what a page showed before another one took the state. */
  resume(state: S): void;
}
interface Own<S> {
  /** Whether the state belongs to the calling page. */
  isOwn: (state: S) => boolean;
  /** Whether the notifier is empty because the user has changed. */
  isForgotten: (state: S) => boolean;
  load: () => void;
  /** Called first at each change, once the page has its own state. */
  onChange?: (state: S) => void;
}

/**
 * Several pages of one kind share one notifier. This gives the calling page its own state: the page keeps it while
 * others cover it, and puts it back into the notifier when it shows again.
 */
export function useOwnState<S>(notifier: Shared<S>, { isOwn, isForgotten, load, onChange }: Own<S>): S | undefined {
  const [own] = useState<{ state?: S }>(() => ({}));
  const follow = useEffectEvent(() => {
    if (own.state) onChange?.(notifier.state);
    if (isOwn(notifier.state)) own.state = notifier.state;
    else if (isForgotten(notifier.state)) own.state = undefined;
  });
  const [subscribe] = useState(
    () => (listener: () => void) =>
      notifier.subscribe(() => {
        follow();
        listener();
      }),
  );
  useWhenOnTop(() => {
    if (own.state && isOwn(notifier.state)) return;
    if (own.state) notifier.resume(own.state);
    load();
    // What `load` has shown at once, or what an earlier page is still loading.
    if (isOwn(notifier.state)) own.state = notifier.state;
  });
  return useSyncExternalStore(subscribe, () => own.state);
}
