import { useEffect, useEffectEvent, useState } from 'react';
import { type UnsavedInput, UnsentForm } from '../../../services/unsaved_input';
import { Events } from '../../../utils/events';
import { provider } from '../../../utils/notifier';
import { onUserGone } from '../data/user_session';

/** Emits when a text could not be sent. The field that sent it may be closed by then. */
const cameBack = provider(() => new Events());

/**
 * The text that the user writes at one place, such as the comments of a trip. The text is kept until it is sent, but
 * not for another user. While it is being sent, it cannot be changed, but the user can leave the field and write another
 * text. What could not be sent comes back when no field is open.
 */
export function useUnsentText<R extends { content: string }>(unsaved: UnsavedInput<R>, place: string, isOpen = true) {
  const open = (isWanted?: (input: R) => boolean) => {
    const form = new UnsentForm(unsaved, place, isWanted);
    return { form, input: form.input };
  };
  const openEmpty = () => open(() => false);
  const [{ form, input }, setField] = useState(() => open());
  const text = input?.content ?? '';
  useEffect(() => onUserGone(() => setField(openEmpty())), []);

  const change = (entered: R) => {
    if (form.isBeingSent) return;
    if (entered.content) form.keep(entered);
    else if (input) unsaved.forget(form.id);
    setField({ form, input: entered.content ? entered : undefined });
  };
  /** Call this when the user closes the field. */
  const leave = () => setField(now => (now.input && !now.form.isBeingSent ? now : open()));
  const takeBack = useEffectEvent(() => !isOpen && leave());
  useEffect(() => cameBack().listen(() => takeBack()), []);

  /** Empties the field, unless the user has changed the text since. The kept copy stays. */
  const handOver = () => setField(now => (now.form === form && now.input?.content === text ? openEmpty() : now));
  /** Call this with the work that sends the text. It must resolve with something true when the server has the text. */
  const whileSending = async <T>(work: Promise<T>) => {
    const result = await form.whileSending(work);
    if (result) handOver();
    else cameBack().emit();
    return result;
  };
  /** Call this with texts that the server has, although the app may not have heard of it. */
  const remove = (sent: readonly string[]) => {
    const isSent = ({ content }: R) => sent.includes(content.trim());
    const left = open(isSent);
    if (left.input) unsaved.forget(left.form.id);
    if (input && isSent(input)) setField(openEmpty());
  };
  return { input, text, change, leave, handOver, whileSending, remove };
}
