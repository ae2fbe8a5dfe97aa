import { beforeEach, expect, test, vi } from 'vitest';
import { answer, later } from '../../../../testing/answers';
import { freshDevice } from '../../../../testing/device';
import { ItineraryItem } from '../../../my_trips/data/my_trip_models';
import { itineraryDetailProvider } from '../../trip/data/itinerary_detail_notifier';
import { emptyTrip, TripDetail } from '../../trip/data/trip_models';
import { TripChoice } from './trip_choice';
import { saveAddition } from './trip_saves';

const { api, list } = vi.hoisted(() => ({
  api: {
    getTripMainDetail: vi.fn(),
    getTripDetail: vi.fn(async () => ({})),
    readCachedTripDetail: vi.fn(async () => undefined),
    saveTrip: vi.fn(),
  },
  list: { getMyItinerary: vi.fn() },
}));
vi.mock('../../trip/data/itinerary_api', () => ({ itineraryApiProvider: () => api }));
vi.mock('../../../my_trips/data/routebook_api', () => ({ routebookApiProvider: () => list }));

const item = (tripUid: string, startDate?: string) =>
  ItineraryItem.fromJson({ tripUid, name: tripUid, startDate } as never);
const trip = (tripUid: string) => TripDetail.fromJson({ tripUid, name: tripUid });
let choice: TripChoice;

beforeEach(async () => {
  await freshDevice();
  api.getTripMainDetail.mockReset().mockImplementation(async uid => answer(trip(uid)));
  list.getMyItinerary
    .mockReset()
    .mockResolvedValue(answer([item('B', '2023-12-31'), item('C'), item('A', '2024-05-01')]));
  choice = new TripChoice();
});

test('trips come with the latest start first, and the first one is opened', async () => {
  expect(await choice.load()).toBeUndefined();
  expect(choice.state.itineraryList.map(({ name }) => name)).toEqual(['A', 'B', 'C']);
  await vi.waitFor(() => expect(choice.state.itineraryDetail?.tripUid).toBe('A'));
});

test.each([
  ['noTrips', 200, 'loading'],
  ['loggedOut', 0, 'loading'],
  [undefined, -1, 'failed'],
])('an empty list means %s with the code %i', async (obstacle, code, status) => {
  list.getMyItinerary.mockResolvedValueOnce(answer([], { code }));
  expect([await choice.load(), choice.state.status]).toEqual([obstacle, status]);
});

test('only the trip that was chosen last arrives, and never a stored copy', async () => {
  await choice.load();
  const [late, copy] = [later<unknown>(), answer(trip('C'), { code: -1 })];
  api.getTripMainDetail.mockImplementation(async uid => (uid === 'B' ? late.promise : copy));
  choice.chooseTrip(1);
  await vi.waitFor(() => expect(api.getTripMainDetail).toHaveBeenCalledWith('B'));
  await choice.chooseTrip(2);
  late.give(answer(trip('B')));
  await new Promise(resolve => setTimeout(resolve));
  expect(choice.state).toMatchObject({ itineraryIndex: 2, itineraryDetail: undefined, dayStatus: 'failed' });
});

test('the other trips show while a new one is being saved', async () => {
  api.saveTrip.mockReturnValueOnce(later<string>().promise);
  saveAddition(emptyTrip, () => trip(''));
  await vi.waitFor(() => expect(api.saveTrip).toHaveBeenCalled());
  await choice.load();
  await vi.waitFor(() => expect(choice.state.dayStatus).toBe('loaded'));
});

test.each(['list', 'save'])('a user’s first trip is not offered twice if the %s ends first', async first => {
  const saved = later<string>();
  api.saveTrip.mockReturnValueOnce(saved.promise);
  const save = saveAddition(emptyTrip, () => trip(''));
  const listed = later<unknown>();
  list.getMyItinerary.mockReturnValueOnce(listed.promise);
  const isLoaded = choice.load();
  if (first === 'list') listed.give(answer([]));
  await vi.waitFor(() => expect(api.saveTrip).toHaveBeenCalled());
  saved.give('A');
  await save;
  listed.give(answer([]));
  expect([await isLoaded, choice.state.status]).toEqual([undefined, 'loaded']);
});

test('a trip is loaded once its running save has ended; the page of the saved trip loads again', async () => {
  const saved = later<string>();
  api.saveTrip.mockReturnValueOnce(saved.promise);
  const open = vi.spyOn(itineraryDetailProvider(), 'init').mockResolvedValue();
  itineraryDetailProvider().resume({ ...itineraryDetailProvider().state, tripUid: 'A' });
  const save = saveAddition(trip('A'), now => ({ ...now }));
  await choice.load();
  await new Promise(resolve => setTimeout(resolve));
  expect(choice.state.dayStatus).toBe('loading');
  saved.give('');
  expect(await save).toBe('A');
  await vi.waitFor(() => expect(choice.state.dayStatus).toBe('loaded'));
  expect(open).toHaveBeenCalledWith('A');
  expect(api.getTripDetail).toHaveBeenCalledWith('A');
});

test('the page of a saved trip that still loads shows nothing from before the save', async () => {
  const early = later<unknown>();
  api.getTripMainDetail
    .mockReturnValueOnce(early.promise)
    .mockResolvedValueOnce(answer(trip('A')))
    .mockResolvedValueOnce(answer({ ...trip('A'), name: '新' }));
  api.saveTrip.mockResolvedValueOnce('A');
  const page = itineraryDetailProvider();
  page.init('A');
  await vi.waitFor(() => expect(api.getTripMainDetail).toHaveBeenCalled());
  await saveAddition(trip('A'), now => ({ ...now }));
  early.give(answer(trip('A')));
  await vi.waitFor(() => expect(page.state.detail.name).toBe('新'));
});
