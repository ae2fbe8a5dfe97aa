import { dayOf } from '../../../../utils/calendar_day';

const [minute, hour, day] = [60_000, 3_600_000, 86_400_000];

/** How long ago something was written, or the day; a text that is no time stays as it is. */
export function shownTime(text: string | undefined, now = new Date()): string | undefined {
  const time = timeOf(text);
  if (!time) return text;
  const age = now.getTime() - time.getTime();
  if (age >= 0 && age < 2 * minute) return '刚刚';
  if (age >= 0 && age < hour) return `${Math.floor(age / minute)}分钟`;
  if (age >= 0 && age < day) return `${Math.floor(age / hour)}小时`;
  const recent = ['今天', '昨天', '前天'][dayOf(now) - dayOf(time)];
  const date = `${time.getMonth() + 1}月${time.getDate()}日`;
  return (age >= 0 && recent) || (time.getFullYear() === now.getFullYear() ? date : `${time.getFullYear()}年${date}`);
}

/** Without a zone it is a time of the phone's own. */
function timeOf(text = ''): Date | undefined {
  const iso = text.trim().replace(' ', 'T');
  if (!/^\d{4}-\d\d-\d\d/.test(iso)) return undefined;
  const time = new Date(iso.includes('T') ? iso : `${iso}T00:00`);
  return Number.isNaN(time.getTime()) ? undefined : time;
}
