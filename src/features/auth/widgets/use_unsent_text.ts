import { useEffect, useState } from 'react';
import type { UnsavedInput } from '../../../services/unsaved_input';
import { onUserGone } from '../data/user_session';

/**
 * A text that is being written at some place. It comes back there until it is sent, but not to another user, and not
 * while it is on its way to the server.
 */
export function useUnsentText(unsent: UnsavedInput<{ content: string }>, place: string, isOnItsWay = false) {
  const [text, setText] = useState(() => (isOnItsWay ? '' : (unsent.of(place)?.content ?? '')));
  useEffect(() => onUserGone(() => setText('')), []);
  const change = (content: string) => {
    setText(content);
    if (content) unsent.keep(place, { content });
    else unsent.forget();
  };
  /** Empties the field, unless something else was written since; what is kept stays. */
  const handOver = (sent: string) => setText(now => (now === sent ? '' : now));
  return [text, change, handOver] as const;
}
