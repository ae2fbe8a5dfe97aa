import { useEffect, useEffectEvent } from 'react';
import type { Source } from '../utils/notifier';
import { toast } from '../utils/toast';
import { useIsOnTop } from './page_hooks';

type MessageOf<S> = (state: S) => string | undefined;

const errorMessageOf = (state: unknown) => (state as { errorMessage?: string }).errorMessage;

/** Tell for which failures somebody else finds the words. */
const silences = new Set<() => boolean>();

/** Runs the work; failures of which `isTold` answers true then show no toast, for whoever runs it tells of them. */
export async function withoutToasts<T>(isTold: () => boolean, work: () => Promise<T>): Promise<T> {
  const silence = () => isTold(); // one of its own, also where two give the same function
  silences.add(silence);
  try {
    return await work();
  } finally {
    silences.delete(silence);
  }
}

/** Shows each new error message of a state as a toast, unless another page covers the calling one. */
export function useErrorToasts<S>(source: Source<S>, messageOf: MessageOf<S> = errorMessageOf) {
  const isOnTop = useIsOnTop();
  const tell = useEffectEvent((message: string) => {
    if (isOnTop && ![...silences].some(isTold => isTold())) toast.afterthought(message);
  });
  const listen = useEffectEvent(() => onNewMessage(source, messageOf, message => tell(message)));
  useEffect(() => listen(), [source]);
}

/** Listens to the changes themselves: a message may be gone with the next one, before anything is drawn. */
export function onNewMessage<S>(source: Source<S>, messageOf: MessageOf<S>, hear: (message: string) => void) {
  let last = messageOf(source.state);
  return source.subscribe(() => {
    const before = last;
    last = messageOf(source.state);
    if (last && last !== before) hear(last);
  });
}
