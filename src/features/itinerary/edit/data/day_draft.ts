import type { TripDayItem } from '../../trip/data/trip_models';
import type { DayDraft } from './open_sheet';
import { autoTitles } from './trip_plan';

/** The values that the sheet of a day shows when it opens. */
export const dayDraft = (day: TripDayItem): DayDraft => ({
  cnName: day.cnName ?? '',
  enName: day.enName ?? '',
  dayTips: day.dayTips ?? '',
  clientImageList: day.clientImageList,
  startTime: day.startTime?.trim() || '09:00',
  autoTitleSyncEnabled: day.hasAutoTitle ?? false,
});

/** Titles that the user types no longer change with the day's stops. */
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

/** The changes for the day. If the title is empty, the day keeps its present title. */
export function finishedDay(draft: DayDraft, day: TripDayItem): Partial<TripDayItem> {
  const { autoTitleSyncEnabled: hasAutoTitle, ...info } = draft;
  const [cnName, enName] = [draft.cnName.trim(), draft.enName.trim()];
  if (cnName) return { ...info, cnName, enName, hasAutoTitle };
  const { cnName: earlier = '', enName: earlierEnglish = '' } = day;
  const isStillAuto = (day.hasAutoTitle ?? false) && enName === earlierEnglish.trim();
  return { ...info, cnName: earlier, enName, hasAutoTitle: isStillAuto };
}
