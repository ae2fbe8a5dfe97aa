/*
 * Runs a real DestinationApi with a real offline store against a mocked service, to pin down which
 * answers are stored, when a stored copy stands in for a failed request, and what is sent. A test
 * scripts the network by calling `answer` or `fail` before it calls the api, and either stays in
 * force until the next such call. Before each test the mock is reset and `freshDevice` runs, so a
 * test has to store the copies it wants to read back.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { ApiException } from '../../../network/api_exception';
import { apiResponseFromJson, type Parser } from '../../../network/api_response';
import { TransportError } from '../../../network/transport';
import type { ApiService } from '../../../services/api_service';
import { RoutebookOfflineCacheStore } from '../../../services/offline_store/routebook_offline_cache_store';
import { freshDevice } from '../../../testing/device';
import type { Json } from '../../../utils/json';
import { StorageUtil } from '../../../utils/storage_util';
import { DestinationApi } from './destination_api';

/**
 * One mock stands for get, post and delete, so `lastCall` is the latest request whatever its
 * method.
 */
const request = vi.fn();
const service = { get: request, post: request, delete: request } as unknown as ApiService;
const store = new RoutebookOfflineCacheStore();
const api = new DestinationApi(service, store);

/**
 * The body goes through the parser that the api hands over, so parsers are tested along with
 * requests. Without one, as for a delete, the payload stays as it is.
 */
const answer = (body: Json) =>
  request.mockImplementation(async (_path, { parse = payload => payload }: { parse?: Parser<unknown> } = {}) =>
    apiResponseFromJson(body, parse),
  );
/**
 * Gives the error back so that a test can check that this very object reaches the caller.
 */
const fail = (error = new ApiException('网络连接失败，请检查网络')) => {
  request.mockRejectedValue(error);
  return error;
};
const trips = (pageNum: number) => api.searchItinerary({ countryUid: 'd1', pageNum, pageSize: 10, labelList: [] });

beforeEach(async () => {
  request.mockReset();
  await freshDevice();
});

test('trips have a copy for each page and filter', async () => {
  answer({ code: 200, rows: [{ tripUid: 't1' }], total: 25 });
  await trips(1);
  // {"countryUid":"d1","pageNum":1,"pageSize":10}
  const key = 'destination_itinerary_query_eyJjb3VudHJ5VWlkIjoiZDEiLCJwYWdlTnVtIjoxLCJwYWdlU2l6ZSI6MTB9';
  // The key is spelled out rather than computed: another order of the parameters or another
  // encoding would make copies already on devices unreachable.
  expect(StorageUtil.containsKey(key)).toBe(true);

  const failure = fail();
  // The total of 25 comes from the stored body although it holds one row. Page 2 has a key of its
  // own and no copy, so its error passes through.
  expect(await trips(1)).toMatchObject({ code: -1, total: 25, data: [{ tripUid: 't1' }] });
  await expect(trips(2)).rejects.toBe(failure);
});

test('a destination shows from what is stored of it, unless that is nothing but labels', async () => {
  answer({ data: { labelCity: ['乌鲁木齐'] } });
  await api.getItineraryLabelList('d1');
  expect([api.loadCachedSnapshot('d1'), api.loadCachedSnapshot(' ')]).toEqual([undefined, undefined]);

  answer({ rows: [{ tripUid: 't1' }, { tripUid: 't2' }] });
  await trips(1);
  // The spaces around the uid are trimmed. No detail was stored, so the empty one shows, and the
  // stored body has no total, so its two rows are counted.
  expect(api.loadCachedSnapshot(' d1 ')).toMatchObject({
    detail: { countryUid: '' },
    itineraryList: [{ tripUid: 't1' }, { tripUid: 't2' }],
    itineraryTotal: 2,
    itineraryTags: { labelCity: ['乌鲁木齐'] },
  });
});

test('a guide is stored and read again, in whichever part of the answer it was', async () => {
  const section = { uid: '1', cnName: '北疆', enName: null, coverImage: 'a', sketch: null, tipList: ['带伞'] };
  const strategyInfo = [{ ...section, articleList: [{ uid: '2', name: '签证', coverImage: null }] }];
  for (const body of [{ data: { strategyInfo } }, { rows: { strategyInfo }, data: 1 }, { strategyInfo }]) {
    answer(body);
    const { data } = await api.getCountryArticleList('d1');
    expect(data.strategyInfo).toMatchObject([{ cnName: '北疆', enName: undefined, articleList: [{ name: '签证' }] }]);
    // The stored text is the same for all three shapes, nulls and key order included.
    expect(StorageUtil.getString('destination_strategy_cache_d1')).toBe(JSON.stringify({ strategyInfo }));
    fail();
    expect(await api.getCountryArticleList('d1')).toMatchObject({ code: -1, data });
    expect(api.loadCachedCountryArticleList('d1')?.data).toEqual(data);
  }
});

test('without an answer the stored copy of a place is given, but not for a cancelled request', async () => {
  answer({ code: 200, data: { poiUid: 'p1', cnName: '赛里木湖' } });
  const place = await api.getPoiDetail('p1');
  fail();
  // Equal to the first answer, code 200 included, where the other copies in these tests report -1.
  expect(await api.getPoiDetail('p1')).toEqual(place);
  const cancelled = fail(new ApiException('请求已取消', { error: new TransportError('cancel') }));
  await expect(api.getPoiDetail('p1')).rejects.toBe(cancelled);
});

test('the stored copy of a place stays if an answer lacks the place, or if the place is downloaded', async () => {
  const place = (name: string, imageList: string[] = []) => ({ data: { poiUid: 'p2', cnName: name, imageList } });
  // Gives what the store holds after the answer, not what the api returned.
  const answered = async (body: Json) => {
    answer(body);
    await api.getPoiDetail('p2');
    return store.readJson('poi_detail_p2');
  };
  expect(await answered(place('赛里木湖'))).toEqual(place('赛里木湖'));
  expect(await answered({ code: 200, data: null })).toEqual(place('赛里木湖'));
  const downloaded = place('赛里木湖', ['file:///documents/routebook_offline_cache/1.jpg']);
  await store.writeJson('poi_detail_p2', downloaded);
  expect(await answered(place('赛里木湖', ['https://a.cn/1.jpg']))).toEqual(downloaded);
});

test('coordinates are sent with a decimal point, and nothing that is not given', async () => {
  answer({ data: [] });
  await api.getPoiAroundList(1, 30, 120.5);
  // `toEqual` passes over keys whose value is undefined, so this proves that `t` and `travelMode`
  // have no value, not that the keys are absent.
  expect(request.mock.lastCall?.[1].query).toEqual({ s: '30.0,120.5', type: 1 });
  await api.getPoiAroundPath('', 30, 120.5, 31, 121);
  expect(request.mock.lastCall?.[1].query).toEqual({ s: '30.0,120.5', t: '31.0,121.0' });
});

test('a reply names what it answers, a comment does not; ids cannot leave their place in the path', async () => {
  answer({ data: null });
  // A rating of 0 and an empty picture list are values and are sent. An empty `replyId` is not.
  expect((await api.submitPoiComment('很美', 'p1', { rating: 0, imageList: [], replyId: '' })).data.commentId).toBe('');
  expect(request.mock.lastCall?.[1].data).toEqual({ poiUid: 'p1', content: '很美', rating: 0, imageList: [] });
  await api.deletePoiComment('1/../2?x');
  expect(request).toHaveBeenLastCalledWith('/app/poi/comment/delete/1%2F..%2F2%3Fx');
});
