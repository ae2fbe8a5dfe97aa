/*
 * Tests how a poster is loaded and which texts it shows. The notifier runs against two mocked
 * calls, with a fresh device and user 1 logged in before each test. The texts are checked by
 * calling posterOf on variations of one trip.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { answer, later } from '../../../../testing/answers';
import { freshDevice, logInAs } from '../../../../testing/device';
import { TripDetail } from '../../trip/data/trip_models';
import { ItineraryPosterNotifier, posterOf } from './poster_notifier';

const trip = TripDetail.fromJson({ tripUid: 'A', name: '环湖', type: 3, author: '沈禾', startDate: '2027-06-01' });
const api = {
  getTripMainDetail: vi.fn(async () => answer(trip)),
  getTripQrcode: vi.fn(async () => 'code'),
};

beforeEach(async () => {
  vi.resetAllMocks();
  await freshDevice();
  await logInAs(1);
});

test('a poster is loaded only once at a time, and the trip only if the page has not passed it', async () => {
  const poster = new ItineraryPosterNotifier('A', api);
  // Holding back the code keeps the first load running while the second begins, so both must share
  // one request.
  const code = later<string>();
  api.getTripQrcode.mockReturnValueOnce(code.promise);
  const loads = [poster.load(trip), poster.load()];
  expect(poster.state).toMatchObject({ status: 'loading', detail: { name: '环湖' } });
  code.give('code');
  expect(await Promise.all(loads)).toEqual([true, true]);
  expect(api.getTripQrcode).toHaveBeenCalledTimes(1);
  expect(api.getTripMainDetail).not.toHaveBeenCalled();

  // Trip B does not belong to this notifier, so it is ignored and trip A is fetched.
  const other = new ItineraryPosterNotifier('A', api);
  await other.load(TripDetail.fromJson({ tripUid: 'B' }));
  expect(other.state.detail.name).toBe('环湖');
  // A failed reload changes the status but keeps the trip and the code from before.
  api.getTripQrcode.mockRejectedValueOnce(new Error('no network'));
  expect(await other.load()).toBe(false);
  expect(other.state).toMatchObject({ status: 'failed', detail: { name: '环湖' }, qrcode: 'code' });
  // A change of user empties the kept poster.
  await logInAs(2);
  expect(other.state.detail.tripUid).toBe('');
});

// Only the listed texts are compared. Type 3 shows its author and type 2 a fixed name; without a
// cover, the first trip image is used.
test.each([
  [{}, { title: '环湖', author: '沈禾', date: '2027/06/01', image: '' }],
  [
    { name: '', startDate: '', coverImage: ' a ' },
    { title: '暂无标题', date: '--', image: 'a' },
  ],
  [
    { type: 2, tripImageList: [{ src: 'b' }] },
    { author: '栖岚驿旅行', image: 'b' },
  ],
])('a trip with %o reads %o', (change, texts) => {
  expect(posterOf({ ...trip, ...change })).toMatchObject(texts);
});

test('a trip without dates begins today', () => {
  // Fixes the clock, so the expected date is known. The start in 2020 must be ignored for type 1.
  vi.setSystemTime('2027-03-05T12:00');
  expect(posterOf({ ...trip, type: 1, startDate: '2020-01-01' }).date).toBe('2027/03/05');
  vi.useRealTimers();
});
