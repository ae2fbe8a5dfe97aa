import { useEffect } from 'react';
import { toldElsewhere } from '../../../../navigation/error_toasts';
import { useValue } from '../../../../utils/notifier';
import { toast } from '../../../../utils/toast';
import { MessageWriter } from '../../../../widgets/message_writer';
import { whileLoggedIn } from '../../../auth/widgets/log_in_first';
import { useUnsentText } from '../../../auth/widgets/use_unsent_text';
import { type Answered, itineraryFeedDetailProvider } from '../data/itinerary_feed_detail';
import { UnsentMessage } from '../data/unsent_message';

/** What the user is writing: a message, or an answer to somebody. */
export interface Writing {
  answered: (Answered & { nickName: string }) | undefined;
  /** The element of the answered message: it stays visible above the keyboard. */
  entry?: Element;
}

interface Props {
  tripUid: string;
  /** `undefined` while the user only reads. */
  writing: Writing | undefined;
  onWrite: (writing: Writing) => void;
  onStop: () => void;
  onSent: (writing: Writing) => void;
}

/** The field for a new message or reply. The text is kept until the user sends or discards it. */
export function FeedWriter({ tripUid, writing, onWrite, onStop, onSent }: Props) {
  const feed = itineraryFeedDetailProvider(tripUid);
  const isSending = useValue(feed, ({ posting }) => posting);
  const isWriting = writing !== undefined;
  const { input, text, change, leave, whileSending, remove } = useUnsentText(UnsentMessage, tripUid, isWriting);
  const answered = writing?.answered;
  // If the app ended while a message was being sent, its text was kept. It is removed once the list shows the message.
  const messages = useValue(feed, ({ items }) => items);
  useEffect(() => {
    remove(feed.arrivedTexts());
  }, [messages, isSending]);
  const send = async () => {
    if (!writing) return;
    change({ content: text, answered }); // if it fails, the bar must know whom it answers
    if (!(await whileSending(whileLoggedIn(() => toldElsewhere(feed, feed.postFeed(text, answered)))))) return;
    toast.success('已发送');
    onSent(writing);
  };
  return (
    <MessageWriter
      text={text}
      placeholder={answered ? `回复 ${answered.nickName}:` : '我想说...'}
      entry={writing?.entry}
      isWriting={isWriting}
      isSending={isSending}
      onOpen={() => onWrite({ answered: input?.answered })}
      onChange={content => change({ content, answered })}
      onSend={send}
      onStop={() => {
        leave();
        onStop();
      }}
    />
  );
}
