import { useEffect, useState } from 'react';
import { useBackGuard } from '../../../../navigation/page_hooks';
import { useValue } from '../../../../utils/notifier';
import { toast } from '../../../../utils/toast';
import { useKeyboardHeight } from '../../../../widgets/keyboard_aware';
import { MessageBar } from '../../../../widgets/message_bar';
import type { Answered } from '../data/feed_changes';
import { itineraryFeedDetailProvider } from '../data/itinerary_feed_detail';
import { UnsentMessage } from '../data/unsent_message';
import styles from './feed_writer.module.css';

/** What the user is writing: a message, or an answer to somebody. */
export interface Writing {
  answered?: Answered & { nickName: string };
  /** What is answered, on the page: it stays in sight above the keyboard. */
  entry?: Element;
}

interface Props {
  tripUid: string;
  /** Nothing while the user only reads. */
  writing: Writing | undefined;
  onWrite: () => void;
  onStop: () => void;
  onSent: (writing: Writing) => void;
}

/** Where the user joins the talk. The text stays until it is sent or thrown away. */
export function FeedWriter({ tripUid, writing, onWrite, onStop, onSent }: Props) {
  const feed = itineraryFeedDetailProvider(tripUid);
  const isSending = useValue(feed, ({ posting }) => posting);
  const [text, setText] = useState(() => UnsentMessage.of(tripUid));
  const change = (text: string) => {
    setText(text);
    UnsentMessage.keep(tripUid, text);
  };
  const keyboard = useKeyboardHeight();
  useEffect(() => {
    if (keyboard) writing?.entry?.scrollIntoView({ block: 'nearest' });
  }, [keyboard, writing]);
  useBackGuard(writing !== undefined, onStop);

  const send = async () => {
    if (!writing || !(await feed.postFeed(text, writing.answered))) return;
    change('');
    toast.success('已发送');
    onSent(writing);
  };
  return (
    <>
      {writing && (
        <button
          type="button"
          className={styles.shade}
          aria-label="放弃"
          onPointerDown={event => event.preventDefault()} // the tap still finds the shade
          onClick={() => {
            change('');
            onStop();
          }}
        />
      )}
      <MessageBar
        text={text}
        placeholder={writing?.answered ? `回复 ${writing.answered.nickName}:` : '我想说...'}
        isWriting={writing !== undefined}
        isSending={isSending}
        onOpen={onWrite}
        onChange={change}
        onSend={send}
        onLeave={onStop}
      />
    </>
  );
}
