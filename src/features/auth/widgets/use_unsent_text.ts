import { useEffect, useState } from 'react';
import type { UnsavedInput } from '../../../services/unsaved_input';
import { Events } from '../../../utils/events';
import { provider } from '../../../utils/notifier';
import { onUserGone } from '../data/user_session';

/** Tells every open field which text was sent. The page that sent it may be closed by then. */
const handedOver = provider(() => new Events<{ place: string; sent: string }>());

/**
 * The text that the user writes at one place, such as the comments of a trip. The text is kept until it is sent, but
 * not for another user.
 */
export function useUnsentText(unsent: UnsavedInput<{ content: string }>, place: string) {
  const [text, setText] = useState(() => unsent.of(place)?.content ?? '');
  useEffect(() => onUserGone(() => setText('')), []);
  useEffect(
    () => handedOver().listen(text => text.place === place && setText(now => (now === text.sent ? '' : now))),
    [place],
  );
  const change = (content: string) => {
    setText(content);
    if (content) unsent.keep(place, { content });
    else if (unsent.of(place)) unsent.forget(place);
  };
  /** Empties the field, unless the user has changed the text since. The kept copy stays. */
  const handOver = (sent: string) => handedOver().emit({ place, sent });
  /** Call this once the server has the text: it empties the field and deletes the kept copy. */
  const finish = (sent: string) => {
    if (unsent.of(place)?.content === sent) unsent.forget(place);
    handOver(sent);
  };
  return { text, change, handOver, finish };
}
