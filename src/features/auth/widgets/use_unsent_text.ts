import { useEffect, useState } from 'react';
import type { UnsavedInput } from '../../../services/unsaved_input';
import { Events } from '../../../utils/events';
import { provider } from '../../../utils/notifier';
import { onUserGone } from '../data/user_session';

/** Texts that are out of the user's hands. The page that sent one may be closed by then, and another show it again. */
const handedOver = provider(() => new Events<{ place: string; sent: string }>());

/**
 * A text that is being written at some place. It comes back there until it is sent, but not to another user, and not
 * while it is on its way to the server.
 */
export function useUnsentText(unsent: UnsavedInput<{ content: string }>, place: string, isOnItsWay = false) {
  const [text, setText] = useState(() => (isOnItsWay ? '' : (unsent.of(place)?.content ?? '')));
  useEffect(() => onUserGone(() => setText('')), []);
  useEffect(
    () => handedOver().listen(text => text.place === place && setText(now => (now === text.sent ? '' : now))),
    [place],
  );
  const change = (content: string) => {
    setText(content);
    if (content) unsent.keep(place, { content });
    else if (unsent.of(place)) unsent.forget();
  };
  /** Empties the field, unless something else was written since; what is kept stays. */
  const handOver = (sent: string) => handedOver().emit({ place, sent });
  /** The same once the server has the text: it is not kept any more. */
  const finish = (sent: string) => {
    if (unsent.of(place)?.content === sent) unsent.forget();
    handOver(sent);
  };
  return { text, change, handOver, finish };
}
