import { useEffect, useEffectEvent } from 'react';
import type { Source } from '../utils/notifier';
import { toast } from '../utils/toast';
import { useIsOnTop } from './page_hooks';
import { stillHere } from './still_here';

type MessageOf<S> = (state: S) => string | undefined;

const errorMessageOf = (state: unknown) => (state as { errorMessage?: string }).errorMessage;

/** While one of these functions answers true, no error toast shows: somebody else tells the user. */
const silences = new Set<() => boolean>();

/** Runs the work. While `isTold` answers true, failures show no toast: the caller tells the user. */
export async function withoutToasts<T>(isTold: () => boolean, work: () => Promise<T>): Promise<T> {
  const silence = () => isTold(); // a new function, because two callers may pass the same one
  silences.add(silence);
  try {
    return await work();
  } finally {
    silences.delete(silence);
  }
}

function show(message: string) {
  if (![...silences].some(isTold => isTold())) toast.afterthought(message);
}

/**
 * Resolves with the result of the work. `useErrorToasts` tells the user of a failure only on the page itself, so this
 * does it if the user has left the page.
 */
export async function toldElsewhere<S>(
  source: Source<S>,
  work: Promise<boolean>,
  messageOf: MessageOf<S> = errorMessageOf,
): Promise<boolean> {
  const isHere = stillHere();
  const isDone = await work;
  const message = messageOf(source.state);
  if (!isDone && message && !isHere()) show(message);
  return isDone;
}

/** Shows each new error message of a state as a toast, but only while the calling page is on top. */
export function useErrorToasts<S>(source: Source<S>, messageOf: MessageOf<S> = errorMessageOf) {
  const isOnTop = useIsOnTop();
  const tell = useEffectEvent((message: string) => {
    if (isOnTop) show(message);
  });
  const listen = useEffectEvent(() => onNewMessage(source, messageOf, message => tell(message)));
  useEffect(() => listen(), [source]);
}

/** Hears of every change. React may skip a message that is gone before the next drawing. */
export function onNewMessage<S>(source: Source<S>, messageOf: MessageOf<S>, hear: (message: string) => void) {
  let last = messageOf(source.state);
  return source.subscribe(() => {
    const before = last;
    last = messageOf(source.state);
    if (last && last !== before) hear(last);
  });
}
