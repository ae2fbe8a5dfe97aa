import { withEmojis } from '../../../utils/chat_emojis';
import { hasWords } from '../../../utils/json';
import { twoDigits } from '../../../utils/two_digits';
import { writtenTime } from '../../../utils/written_time';
import type { DestinationChatRecord } from './chat_group_models';

/** A message as the page shows it. */
export interface ChatRow {
  msgId: string;
  avatar?: string;
  text: string;
  /** Shown if there is no text. */
  imageUrl: string;
  /** The time above the message, if it came an hour or more after the one before. */
  timeLabel?: string;
}

const hour = 3_600_000;

/** The messages to show, newest first. Those without a text and a picture are left out. */
export const chatRows = (records: readonly DestinationChatRecord[], now = new Date()): ChatRow[] =>
  records
    .map(({ msgId, avatar, content = '', imageUrl = '', createTime }, i) => {
      const [time, before] = [writtenTime(createTime), writtenTime(records[i + 1]?.createTime)];
      const isAfterBreak = time && before && time.getTime() - before.getTime() >= hour;
      const text = hasWords(content) ? withEmojis(content) : '';
      return { msgId, avatar, text, imageUrl, timeLabel: isAfterBreak ? timeLabel(time, now) : undefined };
    })
    .filter(({ text, imageUrl }) => text || imageUrl);

function timeLabel(time: Date, now: Date) {
  const clock = [time.getHours(), time.getMinutes()].map(twoDigits).join(':');
  if (time.toDateString() === now.toDateString()) return `${time.getHours() < 12 ? '上午' : '下午'} ${clock}`;
  return `${[time.getFullYear(), time.getMonth() + 1, time.getDate()].map(twoDigits).join('-')} ${clock}`;
}
