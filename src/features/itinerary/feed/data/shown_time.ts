import { timeAgo } from '../../../../utils/time_ago';
import { writtenTime } from '../../../../utils/written_time';

/** How long ago something was written, or its date. A text that is not a time stays as it is. */
export function shownTime(text: string | undefined, now = new Date()): string | undefined {
  const time = /^\s*\d{4}-\d\d-\d\d/.test(text ?? '') ? writtenTime(text) : undefined;
  return time ? timeAgo(time, now) : text;
}
