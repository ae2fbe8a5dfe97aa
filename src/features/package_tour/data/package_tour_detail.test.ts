import { expect, test, vi } from 'vitest';
import { ApiException, refusalIn } from '../../../network/api_exception';
import { answer } from '../../../testing/answers';
import { PackageTourDetailNotifier } from './package_tour_detail';
import { PackageTourDetail } from './package_tour_models';

test('a tour is loaded once, and again after a failure, which is told each time', async () => {
  const getRouteDetail = vi.fn();
  const tour = new PackageTourDetailNotifier({ getRouteDetail }, '7');
  const told: (string | undefined)[] = [];
  tour.subscribe(() => told.push(tour.state.errorMessage));
  getRouteDetail.mockRejectedValue(new Error('no network'));
  await tour.init();
  await tour.init();
  const failure = '加载自驾小团详情失败，请稍候重试';
  expect(told).toEqual([undefined, failure, undefined, failure]);

  getRouteDetail.mockRejectedValueOnce(new ApiException('小团已下架', { code: 500 }));
  await tour.init();
  expect(refusalIn(tour.state.error)).toBe('小团已下架');
  getRouteDetail.mockResolvedValue(answer(PackageTourDetail.fromJson({ name: '伊犁' })));
  await Promise.all([tour.init(), tour.init()]);
  await tour.init();
  expect(tour.state).toMatchObject({ status: 'loaded', detail: { name: '伊犁' } });
  expect(getRouteDetail).toHaveBeenCalledTimes(4);
});
