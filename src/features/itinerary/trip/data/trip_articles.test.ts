import { expect, test, vi } from 'vitest';
import { ApiException } from '../../../../network/api_exception';
import { TransportError } from '../../../../network/transport';
import { answer } from '../../../../testing/answers';
import { TripArticleListNotifier } from './trip_articles';
import { TripArticleItem } from './trip_models';

test.each([
  [
    'without a network',
    () => Promise.reject(new TransportError('connectionError')),
    { isRefused: false, errorMessage: undefined },
  ],
  ['without a login', () => Promise.reject(new ApiException('请登录', { code: 401 })), { isRefused: true }],
  ['for a server error', () => Promise.reject(new ApiException('', { status: 500 })), { errorMessage: '加载攻略失败' }],
])('the articles of a trip stay if a reload fails %s', async (_, fail, why) => {
  const getTripArticleList = vi.fn(fail);
  const articles = new TripArticleListNotifier({ getTripArticleList }, '7');
  await articles.init();
  expect(articles.state).toMatchObject({ status: 'failed', isNetworkPoor: true, ...why });

  const value = [TripArticleItem.fromJson({ uid: 'A', name: '出发前' })];
  getTripArticleList.mockResolvedValueOnce(answer(value) as never);
  await articles.init();
  expect(articles.state).toMatchObject({ status: 'loaded', value, isNetworkPoor: false, isRefused: false });
  await articles.init();
  expect(articles.state).toMatchObject({ status: 'loaded', value, isNetworkPoor: true, ...why });
});
