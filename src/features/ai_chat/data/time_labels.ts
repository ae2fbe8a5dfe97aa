import { dayOf } from '../../../utils/calendar_day';
import { fullDate } from '../../../utils/date_texts';
import { twoDigits } from '../../../utils/two_digits';
import type { AiChatMessage } from './ai_chat_models';

const hour = 3_600_000;

/** The label above each message, oldest first. Only a question after a break of three hours or more has one. */
export const timeLabels = (messages: readonly AiChatMessage[], now = new Date()): (string | undefined)[] =>
  messages.map(({ type, createTime }, i) => {
    // For the first message, the time until now counts instead of the break before it.
    const [from, to] = i ? [messages[i - 1]?.createTime, createTime] : [createTime, now];
    if (type !== 'UserInput' || !createTime || !from || !to) return undefined;
    const hours = Math.trunc((to.getTime() - from.getTime()) / hour);
    return hours < 3 ? undefined : timeText(createTime, hours >= 24);
  });

function timeText(time: Date, hasDate: boolean) {
  const clock = `${twoDigits(time.getHours())}:${twoDigits(time.getMinutes())}`;
  return hasDate ? `${fullDate(dayOf(time))} ${clock}` : clock;
}
