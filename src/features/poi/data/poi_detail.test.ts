import { beforeEach, expect, test, vi } from 'vitest';
import { ApiException } from '../../../network/api_exception';
import { TransportError } from '../../../network/transport';
import { answer, later } from '../../../testing/answers';
import { DestinationPoiDetailNotifier } from './poi_detail';
import { DestinationPoiDetail } from './poi_models';

const getPoiDetail = vi.fn();
const place = (cnName: string, poiUid = '1') => answer(DestinationPoiDetail.fromJson({ poiUid, cnName }));
const offline = new ApiException('网络连接失败', { error: new TransportError('connectionError') });
const refused = new ApiException('服务器开小差了', { code: 500 });

let poi: DestinationPoiDetailNotifier;
beforeEach(() => {
  getPoiDetail.mockReset();
  poi = new DestinationPoiDetailNotifier({ getPoiDetail }, '1');
});

test.each([
  ['no network', () => Promise.reject(offline), 'offline'],
  ['a server that refuses', () => Promise.reject(refused), 'failed'],
  ['a server that wants a login', () => Promise.reject(new ApiException('', { status: 401 })), 'refused'],
  ['an answer without a place', async () => place('', ''), 'failed'],
] as const)('%s: the first load says so, a later one keeps what shows', async (_, ask, status) => {
  getPoiDetail.mockImplementationOnce(ask);
  await poi.init();
  expect(poi.state).toMatchObject({ status, error: expect.any(Error) });

  getPoiDetail.mockResolvedValueOnce(place('冰河湖'));
  await poi.init();
  getPoiDetail.mockImplementationOnce(ask);
  const renewed = poi.init();
  expect(poi.state.status).toBe('loaded');
  await renewed;
  expect(poi.state).toMatchObject({ status: 'failed', detail: { cnName: '冰河湖' } });
});

test('only the latest answer counts', async () => {
  const late = later<ReturnType<typeof place>>();
  getPoiDetail.mockReturnValueOnce(late.promise).mockResolvedValueOnce(place('新'));
  const first = poi.init();
  await poi.init();
  late.give(place('旧'));
  await first;
  expect(poi.state.detail?.cnName).toBe('新');
});
