import { beforeEach, expect, test } from 'vitest';
import { freshDevice } from '../../../testing/device';
import { StorageUtil } from '../../../utils/storage_util';
import { TripDetail } from '../../itinerary/trip/data/trip_models';
import { profilePvProvider } from './profile_pv';
import { profilePvApiProvider } from './profile_pv_api';

const trip = (tripUid: string, more: object = {}) => TripDetail.fromJson({ tripUid, ...more } as never);
const uids = () =>
  profilePvApiProvider()
    .getPvList()
    .map(({ tripUid }) => tripUid);

beforeEach(async () => {
  await freshDevice();
});

test('a trip viewed again comes first, as it is now; other kinds of entries stay', async () => {
  await StorageUtil.setString('pv', '[{"pvType":"tour","tripUid":"A"},3,{"tripUid":"B"}]');
  for (const name of ['旧', '新']) await profilePvApiProvider().recordTrip(trip('A', { name }));
  await profilePvApiProvider().recordTrip(trip(''));
  expect(uids()).toEqual(['A', 'A', 'B']);
  const [first = {}] = JSON.parse(StorageUtil.getString('pv') ?? '');
  expect(first).toEqual({
    pvType: 'trip',
    tripUid: 'A',
    name: '新',
    place: null,
    label: null,
    dayNumber: 0,
    avgMileage: 0,
    coverImage: null,
    peopleCount: null,
  });
});

test('a viewed trip keeps the web address of its cover when its download is viewed later', async () => {
  for (const coverImage of ['https://p.cn/a.jpg', 'file:///documents/a.jpg'])
    await profilePvApiProvider().recordTrip(trip('A', { coverImage }));
  expect(profilePvApiProvider().getPvList()).toMatchObject([{ coverImage: 'https://p.cn/a.jpg' }]);
});

test('days and distance are counted where the trip does not tell them', async () => {
  const dayList = [{ dayDistance: 100 }, {}, { dayDistance: 51 }];
  await profilePvApiProvider().recordTrip(trip('A', { dayList, topImage: 'top' }));
  expect(profilePvApiProvider().getPvList()).toMatchObject([{ dayNumber: 3, avgMileage: 50, coverImage: 'top' }]);
});

test.each(['{"a":1}', '[{"tripUid":"A"}', ''])(
  'of the damaged record %j nothing is left, and the next trip is kept',
  async text => {
    await StorageUtil.setString('pv', text);
    expect(profilePvApiProvider().getPvCount()).toBe(0);
    await profilePvApiProvider().recordTrip(trip('B'));
    expect(uids()).toEqual(['B']);
  },
);

test('the record is shown twenty at a time, from the first page again after a refresh', async () => {
  await StorageUtil.setString('pv', JSON.stringify(Array.from({ length: 45 }, (_, i) => ({ tripUid: `${i}` }))));
  const viewed = profilePvProvider();
  viewed.refresh();
  const counts = [1, 2, 3].map(() => {
    viewed.loadMore();
    return viewed.state.items.length;
  });
  expect(counts).toEqual([40, 45, 45]);
  viewed.refresh();
  expect(viewed.state).toMatchObject({ pageNum: 1, total: 45, items: { length: 20 } });
});
