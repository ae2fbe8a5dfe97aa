import { useEffect } from 'react';
import { useValue } from '../../../utils/notifier';
import { toast } from '../../../utils/toast';
import { MessageWriter } from '../../../widgets/message_writer';
import { whileLoggedIn } from '../../auth/widgets/log_in_first';
import { useUnsentText } from '../../auth/widgets/use_unsent_text';
import type { Answered, DestinationPoiCommentNotifier } from '../data/comments';
import { UnsentReply } from '../data/unsent_reply';

/** The comment or reply that the user answers. */
export interface Answering extends Answered {
  readonly nickName: string;
  /** Its element on the page. */
  readonly entry: Element;
}

interface Props {
  comments: DestinationPoiCommentNotifier;
  answering: Answering;
  onStop: () => void;
}

/** Where the user answers a comment or a reply. */
export function ReplyWriter({ comments, answering, onStop }: Props) {
  const { replyId, nickName, entry } = answering;
  const isSending = useValue(comments, ({ submitting }) => submitting);
  const { text, change, whileSending, remove } = useUnsentText(UnsentReply, replyId);
  // If the app ended while a reply was being sent, its text was kept. It is removed once the reply shows.
  const shown = useValue(comments, ({ items }) => items);
  useEffect(() => {
    remove(comments.arrivedReplies(answering));
  }, [shown, isSending]);
  const answer = async () => {
    const problem = await whileLoggedIn(
      () => comments.sendReply(text.trim(), answering),
      problem => problem === '',
    );
    if (problem) toast.text(problem);
    return problem === '';
  };
  const send = async () => {
    if (!(await whileSending(answer()))) return;
    toast.success('已发送');
    onStop();
  };
  return (
    <MessageWriter
      text={text}
      placeholder={nickName ? `回复 ${nickName}:` : '我想说...'}
      entry={entry}
      isWriting
      isSending={isSending}
      onOpen={() => {}}
      onChange={content => change({ content })}
      onSend={send}
      onStop={onStop}
    />
  );
}
