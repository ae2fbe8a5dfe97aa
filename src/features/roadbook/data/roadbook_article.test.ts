import { expect, test, vi } from 'vitest';
import { TransportError } from '../../../network/transport';
import { answer } from '../../../testing/answers';
import { RoadbookArticleDetail } from './article_models';
import { RoadbookArticleNotifier } from './roadbook_article';

const article = (name: string) => RoadbookArticleDetail.fromJson({ uid: 7, name });
const getArticleDetail = vi.fn(async () => answer(article('黑沙滩')));

test('an article stays while it is loaded again, whatever comes of that', async () => {
  const reader = new RoadbookArticleNotifier({ getArticleDetail }, '7');
  const removed = answer(RoadbookArticleDetail.fromJson({}));
  getArticleDetail.mockResolvedValueOnce(removed).mockRejectedValueOnce(new TransportError('connectionError'));
  await reader.init();
  expect(reader.state).toMatchObject({ status: 'failed', errorMessage: '加载攻略详情失败，请稍候重试' });
  await reader.init();
  expect(reader.state).toMatchObject({ status: 'failed', errorMessage: undefined, isNetworkPoor: true });

  await Promise.all([reader.init(), reader.init()]);
  expect(getArticleDetail).toHaveBeenCalledTimes(3);
  expect(reader.state).toMatchObject({ status: 'loaded', value: { name: '黑沙滩' }, isNetworkPoor: false });

  getArticleDetail.mockResolvedValueOnce(removed).mockResolvedValueOnce(answer(article('旧的'), { code: -1 }));
  await reader.init();
  expect(reader.state).toMatchObject({ status: 'loaded', value: { name: '黑沙滩' }, isNetworkPoor: true });
  await reader.init();
  expect(reader.state).toMatchObject({ value: { name: '旧的' }, isNetworkPoor: true });
});
