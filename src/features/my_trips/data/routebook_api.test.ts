/*
 * Checks what `RoutebookApi` returns when the server answers, refuses the login, fails or cannot
 * be reached. Only `get` is mocked, and it runs the parser that each call passes, so the real
 * parsing and the stored copies take part. The user is an entry in the storage, so `logIn` can
 * change it between two calls or in the middle of one.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { ApiException } from '../../../network/api_exception';
import { apiResponseFromJson, type Parser } from '../../../network/api_response';
import { TransportError } from '../../../network/transport';
import type { ApiService } from '../../../services/api_service';
import { freshDevice } from '../../../testing/device';
import { type Json, parseJson } from '../../../utils/json';
import { StorageUtil } from '../../../utils/storage_util';
import { RoutebookApi } from './routebook_api';

const get = vi.fn<(path: string, options: { parse: Parser<unknown> }) => Promise<unknown>>();
const api = new RoutebookApi({ get } as unknown as ApiService);
/**
 * Takes text instead of an object, so that numbers are read by `parseJson` just as they are
 * written.
 */
const answer = (text: string) =>
  get.mockImplementation(async (_, { parse }) => apiResponseFromJson(parseJson(text), parse));
const logIn = (userId: number) => StorageUtil.setString('user_info', JSON.stringify({ userId }));

const noNetwork = new ApiException('网络连接失败，请检查网络', { error: new TransportError('connectionError') });
/**
 * A refused login comes in two forms: code 401 inside an answer with status 200, or status 401
 * itself.
 */
const refusals = [new ApiException('登录已过期', { status: 200, code: 401 }), new ApiException('', { status: 401 })];
const emptyOffline = { code: -1, msg: 'offline_empty', data: [], total: 0 };

beforeEach(async () => {
  await freshDevice();
  await logIn(1);
});

test('without a network the last answer stands in, but only for the user it was given to', async () => {
  // This id is above 2^53, where a JavaScript number would lose its last digits. It must come out
  // as a string with all of them.
  answer('{"code":200,"data":[{"tripUid":1798234567890123456,"name":"川西"}]}');
  await api.getMyItinerary();
  get.mockRejectedValue(noNetwork);
  const kept = [expect.objectContaining({ tripUid: '1798234567890123456', name: '川西' })];
  expect(await api.getMyItinerary()).toMatchObject({ code: -1, msg: 'offline_cache', data: kept });
  expect(api.loadMyTripListCache()).toEqual({ books: [], itineraries: kept });

  await logIn(2);
  // The copy of user 1 names its owner, so for user 2 it counts as missing and the message is
  // `offline_empty`, not `offline_cache`.
  expect(await api.getMyItinerary()).toMatchObject(emptyOffline);
  expect(api.loadMyTripListCache().itineraries).toEqual([]);
});

test('an answer that comes after the login has changed is not kept for the next user', async () => {
  get.mockImplementation(async (_, { parse }) => {
    // The login changes while the request is under way. User 2 is current when the copy is read,
    // so an answer stored under the new owner would show up here.
    await logIn(2);
    return apiResponseFromJson({ data: [{ name: '川西' }] }, parse);
  });
  await api.getMyItinerary();
  expect(api.loadMyTripListCache().itineraries).toEqual([]);
});

test.each(refusals)('a refused login (%s) reads as nothing, whatever is stored', async refusal => {
  answer('{"data":[{"name":"川西"}]}');
  // Fills the copies first, to show that a refused login does not fall back on them as a lost
  // network does.
  await Promise.all([api.getMyBook(), api.getMyItinerary(), api.getLatestCollaboratorApply()]);
  get.mockRejectedValue(refusal);
  const nothing = { code: 0, data: [], total: 0 };
  expect(await api.getMyBook()).toMatchObject(nothing);
  expect(await api.getMyItinerary()).toMatchObject(nothing);
  expect(await api.getMyLikedItinerary(1, 20)).toMatchObject(nothing);
  expect(await api.getLatestCollaboratorApply()).toMatchObject({ code: 0, data: undefined });
});

test("the server's own failures stay failures when nothing is stored", async () => {
  const failure = new ApiException('系统繁忙', { status: 200, code: 500 });
  get.mockRejectedValue(failure);
  // `toBe` asks for the same error object, so the failure must be passed on without being wrapped.
  await expect(api.getMyBook()).rejects.toBe(failure);
  await expect(api.getMyLikedItinerary(1, 20)).rejects.toBe(failure);
  get.mockRejectedValue(noNetwork);
  expect(await api.getMyLikedItinerary(1, 20)).toMatchObject(emptyOffline);
});

test('the number of liked trips may come as a fraction', async () => {
  // The fraction has to be written as text, because 35.0 in code is already the number 35. The
  // total is then read from the raw answer.
  answer('{"rows":[{"name":"川西"}],"total":35.0}');
  expect(await api.getMyLikedItinerary(1, 20)).toMatchObject({ data: [{ name: '川西' }], total: 35 });
});

test('a copy of an older version, which names no user, counts while someone is logged in', async () => {
  const body: Json = { data: [{ name: '川西' }] };
  await StorageUtil.setString('routebook_my_itinerary_cache', JSON.stringify(body));
  expect(api.loadMyTripListCache().itineraries).toEqual([]);
  // `user_info` alone does not count as a login for a copy without an owner. The token does.
  await StorageUtil.setString('auth_token', 'T');
  expect(api.loadMyTripListCache().itineraries).toMatchObject([{ name: '川西' }]);
});

// An array, a text that was cut off, and a copy with the right owner but an array inside. The
// token is set so that the first is turned down for its shape and not for a missing login.
test.each(['[]', '{"rows":', '{"_ownerKey":"userId:1","raw":[]}'])('%s are no liked trips', async stored => {
  await StorageUtil.setString('auth_token', 'T');
  await StorageUtil.setString('routebook_my_liked_cache', stored);
  expect(api.loadMyLikedItineraryCache()).toBeUndefined();
});
