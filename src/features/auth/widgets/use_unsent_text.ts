import { useEffect, useState } from 'react';
import { type UnsavedInput, UnsentForm } from '../../../services/unsaved_input';
import { Events } from '../../../utils/events';
import { provider } from '../../../utils/notifier';
import { onUserGone } from '../data/user_session';

/** Emits when the sending of a text has ended. The field that sent it may be closed by then. */
const sendingEnded = provider(() => new Events<{ id: string; sent: string; isSent: boolean }>());

/**
 * The text that the user writes at one place, such as the comments of a trip. The text is kept until it is sent, but
 * not for another user. If the user leaves the field while the text is being sent, the next one begins empty. After a
 * failure the text comes back there.
 */
export function useUnsentText<R extends { content: string }>(unsaved: UnsavedInput<R>, place: string) {
  const open = (isWanted?: () => boolean) => {
    const form = new UnsentForm(unsaved, place, isWanted);
    return { form, input: form.input };
  };
  const openEmpty = () => open(() => false);
  const [{ form, input }, setField] = useState(() => open());
  const text = input?.content ?? '';
  useEffect(() => onUserGone(() => setField(openEmpty())), []);
  useEffect(
    () =>
      sendingEnded().listen(({ id, sent, isSent }) =>
        setField(now => {
          const hasSent = isSent && now.form.id === id && now.input?.content === sent;
          const canTakeBack = !isSent && !now.input;
          return hasSent || canTakeBack ? open() : now;
        }),
      ),
    [],
  );

  const change = (entered: R) => {
    if (entered.content) form.keep(entered);
    else if (form.isBeingSent)
      return setField(openEmpty()); // it may fail, so its copy stays
    else if (input) unsaved.forget(form.id);
    setField({ form, input: entered.content ? entered : undefined });
  };
  /** Call this when the user leaves the field, but not the page. */
  const leave = () => form.isBeingSent && setField(openEmpty());
  /** Empties the field, unless the user has changed the text since. The kept copy stays. */
  const handOver = () => setField(now => (now.input?.content === text ? openEmpty() : now));
  /** Call this with the work that sends the text. It must resolve with something true when the server has the text. */
  const whileSending = async <T>(work: Promise<T>) => {
    const result = await form.whileSending(work, ({ content }) => content === text);
    sendingEnded().emit({ id: form.id, sent: text, isSent: Boolean(result) });
    return result;
  };
  return { id: form.id, input, text, change, leave, handOver, whileSending };
}
