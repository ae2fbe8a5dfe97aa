/*
 * Checks how the kind of trip and the user's part in it steer the editor and the expense book.
 * Navigation and the copy question are mocked, so a test reads the outcome from the parameters of
 * the last push. The table covers the rules for both actions, and the last test follows a stop's
 * remark into the editor.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { nav } from '../../../../navigation/navigator';
import { freshDevice } from '../../../../testing/device';
import { overview } from '../../../../widgets/journey_tabs';
import { TripDetail } from '../../trip/data/trip_models';
import { confirmCopy } from './copy_prompt';
import { editPoiRemark, editTrip, openBookkeeping } from './trip_actions';
import type { TripPage } from './trip_page';

vi.mock('./copy_prompt', () => ({ confirmCopy: vi.fn() }));
const push = vi.spyOn(nav, 'push').mockResolvedValue(undefined);
/**
 * The second argument of push holds the route's parameters; the path itself is not looked at.
 */
const opened = () => push.mock.lastCall?.[1];

const pageOf = (json: object, tab = overview) => {
  // The given json is spread last, so it can override the default of one day with two stops.
  const trip = TripDetail.fromJson({ tripUid: 'T', dayList: [{ dayPoiList: [{}, {}] }], ...json });
  // suspendMap hands the visit straight back, so editTrip goes on once the mocked push resolves.
  return { trip, tab, suspendMap: visit => visit } as TripPage;
};

beforeEach(async () => {
  await freshDevice();
  push.mockClear();
  // The user agrees to a copy unless a test says otherwise.
  vi.mocked(confirmCopy).mockReset().mockResolvedValue(true);
});

// Copying and bills are separate questions: in the second row the user works on the trip itself,
// yet its book is not theirs, so asking for 'bills' opens 'add'.
test.each([
  ['a professional trip', { type: 1 }, { copies: true, asks: false, notMine: true }],
  ['one that the user plans too', { type: 1, isCollaborator: true }, { copies: false, asks: false, notMine: true }],
  ['a customized trip', { type: 2 }, { copies: false, asks: false, notMine: false }],
  ['an own trip', { type: 3, diy: true }, { copies: false, asks: false, notMine: false }],
  ['a shared trip', { type: 3, isCollaborator: true }, { copies: false, asks: false, notMine: false }],
  ['somebody else’s trip', { type: 3 }, { copies: true, asks: true, notMine: true }],
])('%s: whether editing makes a copy, and whose bills it has', async (_, json, { copies, asks, notMine }) => {
  await editTrip(pageOf(json));
  expect(opened()).toMatchObject({ tripUid: 'T', useCreateDraftCache: copies, place: undefined });
  expect(confirmCopy).toHaveBeenCalledTimes(asks ? 1 : 0);
  await openBookkeeping(pageOf(json), 'bills');
  expect(opened()).toMatchObject({ sourceUid: 'T', notMine, initialTab: notMine ? 'add' : 'bills' });
});

test('a remark on a trip that must be copied leads to its stop in the editor, unless the user refuses', async () => {
  // Type 3 without diy or isCollaborator is foreign, so the remark is not written in place and
  // editTrip gets day 0 and stop 1.
  await editPoiRemark(pageOf({ type: 3 }, 0), 0, 1);
  expect(opened()).toMatchObject({ place: { dayIndex: 0, poiIndex: 1 } });
  // Forgets the first visit, so that the last check counts only what happens after the refusal.
  push.mockClear();
  vi.mocked(confirmCopy).mockResolvedValue(undefined);
  await editPoiRemark(pageOf({ type: 3 }, 0), 0, 1);
  expect(push).not.toHaveBeenCalled();
});
