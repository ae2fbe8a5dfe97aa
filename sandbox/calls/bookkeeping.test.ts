import { beforeAll, expect, test } from 'vitest';
import { BookkeepingApi } from '../../src/features/itinerary/expense_book/data/bookkeeping_api';
import { BookkeepingItem } from '../../src/features/itinerary/expense_book/data/bookkeeping_models';
import { calcBookkeepingTotalVal } from '../../src/features/itinerary/expense_book/data/spending';
import { StorageUtil } from '../../src/utils/storage_util';
import { useSandboxApi } from '../api_for_tests';
import { uid } from '../world/ids';
import { mainUser, userNamed } from '../world/users';
import { createWorld } from '../world/world';

const service = useSandboxApi();
let api: BookkeepingApi;
beforeAll(() => {
  api = new BookkeepingApi(service());
});

const { users } = createWorld();
const logIn = (clientId: string) => StorageUtil.setString('auth_token', users.get(clientId)?.token ?? '');
const book = { sourceType: 'trip', sourceUid: uid('trip', '青甘大环线，带爸妈慢慢走') };

test('friends who plan a trip share its bills, and the trip shows the sum of its book', async () => {
  await logIn(userNamed('林间鹿'));
  const coffee = { type: 'food', val: 11, currency: 'JPY', spentAt: '2027-07-01', rate: 0.048 };
  for (const desc of ['1', '2']) await api.editBookkeeping(BookkeepingItem.fromJson({ ...coffee, desc }), book);

  await logIn(mainUser);
  const { bookkeepingList, settlementCurrency } = (await api.getBookkeepingDetail(book)).data;
  const { total } = (await api.getBookkeepingPreview(book.sourceType, book.sourceUid)).data;
  expect(total).toBe(calcBookkeepingTotalVal(bookkeepingList, settlementCurrency));
  const added = bookkeepingList.find(({ desc }) => desc === '1')?.uid ?? '';

  await logIn(userNamed('赵同学不迷路'));
  await expect(api.deleteBookkeeping(added)).rejects.toThrow('没有查看权限');
  await logIn(mainUser);
  await api.deleteBookkeeping(added);
  expect((await api.getBookkeepingDetail(book)).data.bookkeepingList).toHaveLength(bookkeepingList.length - 1);
});
