import { useEffectEvent, useState, useSyncExternalStore } from 'react';
import type { Source } from '../utils/notifier';
import { useWhenOnTop } from './page_hooks';

/** A notifier that the pages of one kind take turns with. */
interface Shared<S> extends Source<S> {
  /** Puts back what a page showed before another one took the state. */
  resume(state: S): void;
}
interface Own<S> {
  /** Whether the state is about what the calling page shows. */
  isOwn: (state: S) => boolean;
  /** Whether the notifier has let go of everything, for the user has changed. */
  isForgotten: (state: S) => boolean;
  load: () => void;
  /** Hears of each change first, once the page has had a state of its own. */
  onChange?: (state: S) => void;
}

/**
 * The calling page's own of a state that others of its kind use, too: each keeps what it last showed while others cover
 * it, and takes the state back when it shows again.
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
  });
  return useSyncExternalStore(subscribe, () => own.state);
}
