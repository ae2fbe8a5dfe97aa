/*
 * Checks how a day's titles pass from the stored day into the draft of its sheet and back. The
 * drafts come from `dayDraft`, are changed with `titled` or `autoTitled`, and end in
 * `finishedDay`, which gives the changes for the day.
 */
import { expect, test } from 'vitest';
import { TripDayItem } from '../../trip/data/trip_models';
import { autoTitled, dayDraft, finishedDay, titled } from './day_draft';

/** A day in Shanghai. Its titles are made from the cities of its stops. */
const shanghai = {
  ...TripDayItem.fromJson({
    cnName: '上海',
    enName: 'Shanghai',
    startTime: ' ',
    dayPoiList: [{ cityName: '上海', cityEnName: 'Shanghai' }],
  }),
  hasAutoTitle: true,
};
const untitled = { ...shanghai, cnName: undefined, enName: '', hasAutoTitle: false };

test('titles follow the stops until one is written, and again when they are generated', () => {
  const opened = dayDraft(shanghai);
  expect(opened).toMatchObject({ cnName: '上海', startTime: '09:00', autoTitleSyncEnabled: true });
  // The blank at the end doesn't count as an edit, since titles are compared trimmed.
  expect(titled(opened, shanghai, { cnName: '上海 ' }).autoTitleSyncEnabled).toBe(true);
  const written = titled(opened, shanghai, { cnName: '上海滩' });
  expect(written.autoTitleSyncEnabled).toBe(false);
  // Typing the automatic title again doesn't bring the syncing back: `titled` can only turn the
  // flag off, and `autoTitled` turns it on.
  expect(titled(written, shanghai, { cnName: '上海' }).autoTitleSyncEnabled).toBe(false);
  expect(autoTitled(written, shanghai)).toEqual(opened);
});

// In the second case the draft is no longer automatic, but the day takes back its old title and
// its old flag, as the English title is unchanged.
test.each([
  ['a title without the blanks around it', shanghai, { cnName: ' 外滩 ' }, { cnName: '外滩', auto: false }],
  ['the old title if the new one is empty', shanghai, { cnName: ' ' }, { cnName: '上海', auto: true }],
  ['the old title and a new English one', shanghai, { cnName: '', enName: 'Bund' }, { cnName: '上海', auto: false }],
  ['no title if it had none', untitled, { cnName: '', dayTips: ' 带伞' }, { cnName: '', auto: false }],
])('a day gets %s', (_, day, change, { cnName, auto }) => {
  const draft = titled(dayDraft(day), day, change);
  const { autoTitleSyncEnabled, ...info } = draft;
  expect(finishedDay(draft, day)).toEqual({ ...info, cnName, hasAutoTitle: auto });
});
