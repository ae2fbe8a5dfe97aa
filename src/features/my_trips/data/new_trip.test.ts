import { beforeEach, expect, test, vi } from 'vitest';
import { apiResponseFromJson, type Parser } from '../../../network/api_response';
import type { ApiService } from '../../../services/api_service';
import { offline } from '../../../testing/answers';
import { freshDevice, logInAs } from '../../../testing/device';
import { loadTrips, makeTrip } from './new_trip';

/** The uids of the trips that the server has. */
let trips: string[];
const get = vi.fn();
const api = { get } as unknown as ApiService;
const wordsOf = vi.fn(({ tripUid = '' }: { tripUid?: string }) => `content of ${tripUid.split(' ')[0]}`);

const make = () =>
  makeTrip(api, { words: 'content of 川西', wordsOf, send: async () => trips.push(`川西 ${trips.length}`) });
/** The server makes the trip, but the app neither hears that nor finds it in the list. */
async function makeUnheard() {
  const send = async () => {
    trips.push(`川西 ${trips.length}`);
    get.mockImplementationOnce(offline);
    throw new Error('lost');
  };
  await expect(makeTrip(api, { words: 'content of 川西', wordsOf, send })).rejects.toThrow('lost');
}

beforeEach(async () => {
  await freshDevice();
  await logInAs(1);
  trips = ['冰岛', '川西', '云南'];
  wordsOf.mockClear();
  get.mockReset().mockImplementation(async (_: string, { parse }: { parse: Parser<unknown> }) => {
    const data = trips.map(tripUid => ({ tripUid }));
    return apiResponseFromJson({ code: 200, data }, parse);
  });
});

test('a trip whose answer was lost is not made again, also if its list was loaded meanwhile', async () => {
  await loadTrips(api);
  await makeUnheard();
  await loadTrips(api);
  expect(await make()).toMatchObject({ arrived: { tripUid: '川西 3' } });
  expect(trips).toHaveLength(4);
});

test('on a phone without a list, an older trip with the same content is not taken for the new one', async () => {
  await makeUnheard();
  expect(await make()).toMatchObject({ arrived: { tripUid: '川西 3' } });
  expect(wordsOf).toHaveBeenCalledTimes(1);
});

test('the list is asked for until it has come once; without it the trip is made all the same', async () => {
  get.mockImplementationOnce(offline);
  for (let i = 0; i < 3; i++) await make();
  expect(trips).toHaveLength(6);
  expect(get).toHaveBeenCalledTimes(2);
});

test('if another user logs in while the list is asked for, the trip is not made in that user’s name', async () => {
  get.mockImplementationOnce(() => logInAs(2).then(offline));
  await expect(make()).rejects.toThrow('登录已变化');
  expect(trips).toHaveLength(3);
});
