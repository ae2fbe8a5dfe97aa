import { timeAgo } from '../../../../utils/time_ago';

/** How long ago something was written, or the day; a text that is no time stays as it is. Without a zone it is the phone's. */
export function shownTime(text: string | undefined, now = new Date()): string | undefined {
  const iso = text?.trim().replace(' ', 'T') ?? '';
  if (!/^\d{4}-\d\d-\d\d/.test(iso)) return text;
  const time = new Date(iso.includes('T') ? iso : `${iso}T00:00`);
  return Number.isNaN(time.getTime()) ? text : timeAgo(time, now);
}
