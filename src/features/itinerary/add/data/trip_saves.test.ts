import { beforeEach, expect, test, vi } from 'vitest';
import { answer, offline } from '../../../../testing/answers';
import { freshDevice } from '../../../../testing/device';
import { resetProviders } from '../../../../utils/notifier';
import { ItineraryEditDraftStorage } from '../../edit/data/edit_drafts';
import { type TripDayItem, TripDetail } from '../../trip/data/trip_models';
import { contentWithoutAuthor } from '../../trip/data/trip_saving';
import { withDay, withPlace } from './trip_additions';
import { saveAddition } from './trip_saves';

const { api } = vi.hoisted(() => ({
  api: {
    getTripMainDetail: vi.fn(),
    getTripDetail: vi.fn(async () => ({})),
    readCachedTripDetail: vi.fn(async () => undefined),
    getPoiDirectionInfo: vi.fn(),
    saveTrip: vi.fn(),
  },
}));
vi.mock('../../trip/data/itinerary_api', () => ({ itineraryApiProvider: () => api }));

const place = (cnName: string, lng: number) => ({ cnName, lat: 10, lng });
const trip = () =>
  TripDetail.fromJson({
    tripUid: 'T',
    startDate: '2027-05-01',
    dayList: [{ dayPoiList: [place('甲', 1), place('乙', 2)] }, { dayPoiList: [place('丙', 3)] }],
  } as never);
let stored: TripDetail;
const names = (trip = stored) => trip.dayList.map(day => day.dayPoiList.map(({ cnName }) => cnName).join(''));

beforeEach(async () => {
  await freshDevice();
  stored = trip();
  api.getTripMainDetail.mockReset().mockImplementation(async () => answer(stored));
  api.getPoiDirectionInfo.mockReset().mockResolvedValue({ data: { distance: 1, duration: 1 } });
  api.saveTrip.mockReset().mockImplementation(async (saved: TripDetail) => {
    stored = saved;
    return 'T';
  });
});
const loseAnswer = () =>
  api.saveTrip.mockImplementationOnce(async (saved: TripDetail) => {
    stored = saved;
    return offline();
  });
const add = (cnName: string, dayIndex: number, seen = stored) =>
  saveAddition(seen, now => withPlace(api as never, now, dayIndex, place(cnName, 4) as never), dayIndex);
const copyFirstDay = (seen = stored) =>
  saveAddition(seen, now => withDay(api as never, now, 0, trip().dayList[0] as never, 'after'), 0);

test('the same addition counts once after a lost answer, twice after a success; another one always counts', async () => {
  loseAnswer();
  await expect(add('丁', 1)).rejects.toThrow('offline');
  resetProviders(); // the app starts again
  await add('丁', 1);
  expect(names()).toEqual(['甲乙', '丙丁']);
  await add('丁', 1);
  expect(names()).toEqual(['甲乙', '丙丁丁']);
  loseAnswer();
  await expect(add('丁', 0)).rejects.toThrow('offline');
  await add('丁', 1);
  expect(names()).toEqual(['甲乙丁', '丙丁丁丁']);
});

test('additions also go into the editor’s unsaved changes, where their day may have another number', async () => {
  const base = contentWithoutAuthor(stored);
  const [first, second] = stored.dayList as [TripDayItem, TripDayItem];
  const dayList = [first, { ...first, dayPoiList: [] }, second];
  await ItineraryEditDraftStorage.save({ detail: { ...stored, dayList }, base });
  await add('丁', 1);
  await copyFirstDay();
  const draft = ItineraryEditDraftStorage.load('T');
  expect(names(draft?.detail)).toEqual(['甲乙', '甲乙', '', '丙丁']);
  expect(draft?.base).toBe(contentWithoutAuthor(stored));
});

test('a place goes into unsaved changes also if its day cannot be recognised there', async () => {
  const { dayList } = stored;
  stored = { ...stored, dayList: dayList.map(day => ({ ...day, dayPoiList: [] })) };
  await ItineraryEditDraftStorage.save({ detail: { ...stored, dayList }, base: contentWithoutAuthor(stored) });
  await add('丁', 0);
  expect(names(ItineraryEditDraftStorage.load('T')?.detail)).toEqual(['甲乙丁', '丙']);
});

test('a second try from the same dialog finds the first one', async () => {
  const seen = stored;
  loseAnswer();
  await expect(copyFirstDay(seen)).rejects.toThrow('offline');
  await copyFirstDay(seen);
  expect(names()).toEqual(['甲乙', '甲乙', '丙']);
});

test('a day is not copied twice when a way is not found in the second try; the new last day takes places', async () => {
  loseAnswer();
  await expect(copyFirstDay()).rejects.toThrow('offline');
  api.getPoiDirectionInfo.mockImplementationOnce(offline);
  await expect(copyFirstDay()).rejects.toThrow('offline');
  await copyFirstDay();
  expect(names()).toEqual(['甲乙', '甲乙', '丙']);
  loseAnswer();
  await expect(copyFirstDay()).rejects.toThrow('offline');
  await add('丁', 3);
  expect(names()).toEqual(['甲乙', '甲乙', '甲乙', '丙丁']);
});
