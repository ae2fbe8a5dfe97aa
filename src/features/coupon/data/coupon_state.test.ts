import { beforeEach, expect, test, vi } from 'vitest';
import { later } from '../../../testing/answers';
import { freshDevice, logInAs } from '../../../testing/device';
import type { CouponApi } from './coupon_api';
import { CouponListResult } from './coupon_models';
import { CouponListNotifier } from './coupon_state';

const api = {
  getMyList: vi.fn(async () => CouponListResult.fromJson({ availableList: [{ code: 'X' }] })),
  receiveByCode: vi.fn(async (_code: string) => true),
};
const coupons = () => new CouponListNotifier(api as unknown as CouponApi);

beforeEach(async () => {
  vi.resetAllMocks();
  await freshDevice();
  await logInAs(1);
});

test('an accepted code is a success, also if the list cannot be loaded after it', async () => {
  const list = coupons();
  api.getMyList.mockRejectedValueOnce(new Error('no network'));
  expect(await list.exchangeByCode(' ABC ')).toBe(true);
  expect(api.receiveByCode).toHaveBeenCalledWith('ABC');
  await vi.waitFor(() => expect(list.state.errorMessage).toBe('加载优惠券失败'));
});

test('if the answer was lost but the coupon is in the list, the exchange has worked, also at the second try', async () => {
  const list = coupons();
  await list.load();
  api.receiveByCode.mockRejectedValueOnce(new Error('no answer')).mockResolvedValue(false);
  api.getMyList.mockRejectedValueOnce(new Error('no network'));
  expect(await list.exchangeByCode('ABC')).toBe(false);
  api.getMyList.mockResolvedValue(CouponListResult.fromJson({ availableList: [{ code: 'ABC' }, { code: 'X' }] }));
  expect(await list.exchangeByCode('ABC')).toBe(true);
  await list.load();
  expect(await list.exchangeByCode('ABC')).toBe(false); // the user already has this coupon
});

test('a wrong code is not taken for accepted because the list has another new coupon', async () => {
  const list = coupons();
  await list.load();
  api.receiveByCode.mockRejectedValueOnce(new Error('no answer')).mockResolvedValue(false);
  api.getMyList.mockRejectedValueOnce(new Error('no network'));
  await list.exchangeByCode('ABC');
  api.getMyList.mockResolvedValue(CouponListResult.fromJson({ availableList: [{ code: 'ABC' }, { code: 'X' }] }));
  expect(await list.exchangeByCode('nonsense')).toBe(false);
});

test.each([
  ['  ', '券码不能为空'],
  ['ABC', '兑换失败'],
])('for the code "%s" the user hears %s', async (code, message) => {
  api.receiveByCode.mockResolvedValueOnce(false);
  const list = coupons();
  expect(await list.exchangeByCode(code)).toBe(false);
  expect(list.state.errorMessage).toBe(message);
});

test('coupons of the user before never show', async () => {
  const list = coupons();
  const late = later<CouponListResult>();
  api.getMyList.mockReturnValueOnce(late.promise);
  list.load();
  await logInAs(2);
  late.give(CouponListResult.fromJson({ availableList: [{ code: 'old' }] }));
  await late.promise;
  expect(list.state).toMatchObject({ status: 'loading', value: undefined });
});
