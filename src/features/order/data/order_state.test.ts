import { beforeEach, expect, test, vi } from 'vitest';
import { later } from '../../../testing/answers';
import { freshDevice, logInAs } from '../../../testing/device';
import type { OrderApi } from './order_api';
import { OrderListItem } from './order_models';
import { OrderListNotifier } from './order_state';

const page = (from: number, count: number, total: number) => ({
  data: Array.from({ length: count }, (_, i) => OrderListItem.fromJson({ orderUid: from + i })),
  total,
});
const getOrderPage = vi.fn(async (pageNum: number) => page(pageNum * 10, pageNum < 3 ? 10 : 5, 25));
const orders = () => new OrderListNotifier({ getOrderPage } as unknown as OrderApi);
const pagesAsked = () => getOrderPage.mock.calls.map(([pageNum]) => pageNum);

beforeEach(async () => {
  vi.resetAllMocks();
  await freshDevice();
  await logInAs(1);
});

test('the list grows page by page, and goes on where it was after a refresh has failed', async () => {
  const list = orders();
  await list.refresh();
  await list.loadMore();
  getOrderPage.mockRejectedValueOnce(new Error('no network'));
  await list.refresh();
  expect(list.state).toMatchObject({ errorMessage: '加载失败，请稍候重试', loading: false });
  expect(list.state.items).toHaveLength(20);
  await list.loadMore();
  await list.loadMore();
  expect(list.state.items).toHaveLength(25);
  expect(pagesAsked()).toEqual([1, 2, 1, 3]);
});

test('the next user sees nothing of the orders of the one before, also when they come late', async () => {
  const list = orders();
  await list.refresh();
  const late = later<ReturnType<typeof page>>();
  getOrderPage.mockReturnValueOnce(late.promise);
  list.refresh();
  await logInAs(2);
  expect(list.state.items).toEqual([]);
  late.give(page(1, 10, 10));
  await late.promise;
  expect(list.state).toMatchObject({ items: [], loading: true });
});
