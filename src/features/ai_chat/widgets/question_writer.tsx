import { SendHorizontal } from 'lucide-react';
import { useEffect, useRef } from 'react';
import { useValue } from '../../../utils/notifier';
import { IconButton } from '../../../widgets/button';
import { GrowingField } from '../../../widgets/growing_field';
import { useKeyboardHeight } from '../../../widgets/keyboard_aware';
import { ensureLoggedIn } from '../../auth/widgets/log_in_first';
import { useUnsentText } from '../../auth/widgets/use_unsent_text';
import { type AiChatNotifier, isBusy } from '../data/ai_chat';
import { isReply } from '../data/ai_chat_models';
import { UnsentQuestion } from '../data/ai_chat_storage';
import styles from './question_writer.module.css';

interface Props {
  chat: AiChatNotifier;
  destUid: string;
  /** The text in the field at first, unless the user has written something before. */
  draft?: string;
}

/** The field for questions to the assistant. The next question can be written while the assistant still answers. */
export function QuestionWriter({ chat, destUid, draft }: Props) {
  const isWaiting = useValue(chat, isBusy);
  const isClear = useKeyboardHeight() === 0;
  const { text, change, leave, handOver, remove } = useUnsentText(UnsentQuestion, destUid);
  useEffect(() => {
    if (draft && !text) change({ content: draft });
  }, []);
  // If the app ended while a question was being sent, the text was kept. It is removed if the server has the question.
  const asked = useValue(chat, ({ items }) => items.find(message => !isReply(message))?.text);
  const known = useRef(asked); // the user may ask this again, so the same text in the field is a new question
  useEffect(() => {
    if (asked && asked !== known.current) remove([asked]);
    known.current = asked;
  }, [asked]);
  const send = async () => {
    if (!(await ensureLoggedIn())) return;
    known.current = text.trim();
    const sending = chat.sendMessage(text);
    handOver(); // the list above shows the question, and can send it again
    if (!(await sending) && chat.state.status !== 'failed') leave(); // the login has ended, so the text comes back
  };
  return (
    <footer className={styles.panel} data-is-clear={isClear}>
      <GrowingField text={text} placeholder="自驾游问题尽管问我" onChange={content => change({ content })} />
      <IconButton label="发送" className={styles.send} disabled={isWaiting || !text.trim()} onClick={send}>
        <SendHorizontal size={20} />
      </IconButton>
    </footer>
  );
}
