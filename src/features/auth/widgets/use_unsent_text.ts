import { useEffect, useState } from 'react';
import type { UnsavedInput } from '../../../services/unsaved_input';
import { onUserGone } from '../data/user_session';

/** A text that is being written at some place. It comes back there until it is sent, but not to another user. */
export function useUnsentText(unsent: UnsavedInput<{ content: string }>, place: string) {
  const [text, setText] = useState(() => unsent.of(place)?.content ?? '');
  useEffect(() => onUserGone(() => setText('')), []);
  const change = (content: string) => {
    setText(content);
    if (content) unsent.keep(place, { content });
    else unsent.forget();
  };
  return [text, change] as const;
}
