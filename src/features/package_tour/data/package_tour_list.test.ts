import { beforeEach, expect, test, vi } from 'vitest';
import type { ApiResponse } from '../../../network/api_response';
import { answer, later } from '../../../testing/answers';
import { PackageTourListNotifier } from './package_tour_list';
import { PackageTourItem } from './package_tour_models';

const page = (names: string[], total = names.length) =>
  answer(
    names.map(name => PackageTourItem.fromJson({ name, groupRouteUid: name })),
    { total },
  );
const getCategorize = vi.fn<() => Promise<ApiResponse<string[]>>>();
const getIndexList = vi.fn<(pageNum: number, categorize?: string) => Promise<ApiResponse<PackageTourItem[]>>>();

let tours: PackageTourListNotifier;
const names = () => tours.state.list.map(({ name }) => name);

beforeEach(() => {
  vi.resetAllMocks();
  getCategorize.mockResolvedValue(answer(['亲子', '摄影']));
  getIndexList.mockResolvedValue(page(['A', 'B'], 3));
  tours = new PackageTourListNotifier({ getCategorize, getIndexList });
});

test('another category is asked for at once, and a late answer to the one before is dropped', async () => {
  await tours.init();
  const [family, photo] = [later<ReturnType<typeof page>>(), later<ReturnType<typeof page>>()];
  getIndexList.mockReturnValueOnce(family.promise).mockReturnValueOnce(photo.promise);
  tours.switchType(0);
  const switched = tours.switchType(1);
  photo.give(page(['摄影团']));
  await switched;
  family.give(page(['亲子团']));
  await family.promise;
  expect(names()).toEqual(['摄影团']);
  expect(getIndexList.mock.calls.map(([, category]) => category)).toEqual(['', '亲子', '摄影']);
});

test('a failed page is no end: the same one is asked for again', async () => {
  await tours.init();
  getIndexList.mockRejectedValueOnce(new Error('no network'));
  await tours.getMore();
  expect(tours.state).toMatchObject({ total: 3, errorMessage: '加载自驾小团失败，请稍候重试' });
  getIndexList.mockResolvedValueOnce(page(['C'], 3));
  await tours.getMore();
  expect(names()).toEqual(['A', 'B', 'C']);
  expect(getIndexList.mock.calls.map(([pageNum]) => pageNum)).toEqual([1, 2, 2]);
});

test('a failed reload keeps the tours, a failed switch does not; a tap on the category tries again', async () => {
  await tours.init();
  getIndexList.mockRejectedValue(new Error('no network'));
  await tours.refresh();
  expect(names()).toEqual(['A', 'B']);
  await tours.switchType(0);
  expect(names()).toEqual([]);
  getIndexList.mockResolvedValue(page(['亲子团']));
  await tours.switchType(0);
  expect(names()).toEqual(['亲子团']);
  await tours.switchType(0);
  expect(getIndexList).toHaveBeenCalledTimes(4);
});

test('categories that did not come are asked for when the page opens again, and then no more', async () => {
  getCategorize.mockRejectedValueOnce(new Error('no network'));
  await tours.init();
  expect(names()).toEqual(['A', 'B']);
  await tours.init();
  await tours.init();
  expect(tours.state.categories).toEqual(['亲子', '摄影']);
  expect(getCategorize).toHaveBeenCalledTimes(2);
});
