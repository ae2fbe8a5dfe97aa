import { integerOf } from '../../../utils/json';
import { field, integer, type RecordOf, record, text } from '../../../utils/record';

/** The operator's notes about a release of the app. */
export const AppUpdateLog = record({
  id: integer(0),
  version: text(''),
  /** The build number. */
  versionCode: text(''),
  title: text(''),
  /** A text with several lines. */
  content: text(''),
  publishTime: text(''),
  forceUpdate: field(value => integerOf(value) === 1),
});
export interface AppUpdateLog extends RecordOf<typeof AppUpdateLog> {}

export interface AppUpdatePageResult {
  items: readonly AppUpdateLog[];
  total: number;
}

/** The day of a time such as "2025-03-01 10:20:00". */
export const publishDateLabel = ({ publishTime }: AppUpdateLog) => publishTime.trim().slice(0, 10);

/** Older entries have no id. */
export const isSameUpdate = (a: AppUpdateLog, b: AppUpdateLog | undefined) =>
  b !== undefined &&
  (a.id > 0 && b.id > 0 ? a.id === b.id : a.version === b.version && a.versionCode === b.versionCode);
