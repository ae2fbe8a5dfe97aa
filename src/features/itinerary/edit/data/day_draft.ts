import type { TripDayItem } from '../../trip/data/trip_models';
import type { DayDraft } from './open_sheet';
import { autoTitles } from './trip_plan';

/** What the sheet of a day holds when it opens. */
export const dayDraft = (day: TripDayItem): DayDraft => ({
  cnName: day.cnName ?? '',
  enName: day.enName ?? '',
  dayTips: day.dayTips ?? '',
  clientImageList: day.clientImageList,
  startTime: day.startTime?.trim() || '09:00',
  autoTitleSyncEnabled: day.hasAutoTitle ?? false,
});

/** Titles that were written no longer follow the day's stops. */
export function titled(draft: DayDraft, day: TripDayItem, change: Partial<DayDraft>): DayDraft {
  const auto = autoTitles(day);
  const next = { ...draft, ...change };
  const isAuto = next.cnName.trim() === auto.cnName.trim() && next.enName.trim() === auto.enName.trim();
  return { ...next, autoTitleSyncEnabled: draft.autoTitleSyncEnabled && isAuto };
}
export const autoTitled = (draft: DayDraft, day: TripDayItem): DayDraft => ({
  ...draft,
  ...autoTitles(day),
  autoTitleSyncEnabled: true,
});

/** What the day becomes. Without a title it keeps the one that it has. */
export function finishedDay(draft: DayDraft, day: TripDayItem): Partial<TripDayItem> {
  const { autoTitleSyncEnabled: hasAutoTitle, ...info } = draft;
  const [cnName, enName] = [draft.cnName.trim(), draft.enName.trim()];
  if (cnName) return { ...info, cnName, enName, hasAutoTitle };
  const { cnName: earlier = '', enName: earlierEnglish = '' } = day;
  const isStillAuto = (day.hasAutoTitle ?? false) && enName === earlierEnglish.trim();
  return { ...info, cnName: earlier, enName, hasAutoTitle: isStillAuto };
}
