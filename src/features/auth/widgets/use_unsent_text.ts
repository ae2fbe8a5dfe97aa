import { useEffect, useState } from 'react';
import { type UnsavedInput, UnsentForm } from '../../../services/unsaved_input';
import { Events } from '../../../utils/events';
import { provider } from '../../../utils/notifier';
import { onUserGone } from '../data/user_session';

/** Emits when a text could not be sent. The field that sent it may be closed by then. */
const cameBack = provider(() => new Events());

/**
 * The text that the user writes at one place, such as the comments of a trip. The text is kept until it is sent, but
 * not for another user. While it is being sent, other fields begin `empty`. After a failure it comes back in them.
 */
export function useUnsentText<R extends { content: string }>(
  unsaved: UnsavedInput<R>,
  place: string,
  empty = { content: '' } as R,
) {
  const open = (isWanted?: () => boolean) => {
    const form = new UnsentForm(unsaved, place, isWanted);
    return { form, input: form.input ?? empty };
  };
  const openEmpty = () => open(() => false);
  const [{ form, input }, setField] = useState(() => open());
  useEffect(() => onUserGone(() => setField(openEmpty())), []);
  useEffect(() => cameBack().listen(() => setField(now => (now.input.content ? now : open()))), []);

  const change = (content: string) => {
    const own = form.isBeingSent ? openEmpty().form : form; // what is being sent stays as it is
    const entered = content ? { ...input, content } : empty;
    setField({ form: own, input: entered });
    if (content) own.keep(entered);
    else if (own.input) unsaved.forget(own.id);
  };
  /** Empties the field, unless the user has changed the text since. The kept copy stays. */
  const handOver = () => setField(now => (now.input === input ? openEmpty() : now));
  /** Call this with the work that sends the text. It must resolve with something true when the server has the text. */
  const whileSending = async <T>(work: Promise<T>) => {
    const result = await form.whileSending(work);
    if (result) handOver();
    else cameBack().emit();
    return result;
  };
  return { input, text: input.content, change, handOver, whileSending };
}
