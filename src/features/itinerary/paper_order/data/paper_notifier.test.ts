import { beforeEach, expect, test, vi } from 'vitest';
import { ApiException } from '../../../../network/api_exception';
import { removeLogin } from '../../../../services/stored_login';
import { answer, later } from '../../../../testing/answers';
import { freshDevice, logInAs } from '../../../../testing/device';
import { CouponListResult } from '../../../coupon/data/coupon_models';
import { WeChatPayInfo } from '../../../order/data/order_models';
import type { ItineraryPaperApi } from './paper_api';
import { PaperForm, TripPaperPaymentInfo } from './paper_models';
import { chosenCoupon, ItineraryPaperNotifier, mistakeIn } from './paper_notifier';

const goods = TripPaperPaymentInfo.fromJson({
  tripName: '青甘大环线，带爸妈慢慢走一圈再回来看湖',
  destName: '青海,甘肃',
  imageUrl: 'cover',
  price: 16799.9999,
});
const payment = WeChatPayInfo.fromJson({
  appid: 'a',
  partnerid: 'b',
  prepayid: 'c',
  package: 'd',
  noncestr: 'e',
  timestamp: '1798761600',
  timeStamp: 1,
  paySign: 'f',
});
const api = {
  getTripPaperPaymentInfo: vi.fn(async () => answer(goods)),
  createTripPaperOrder: vi.fn(async (_tripUid: string, _form: PaperForm) => 'order'),
};
const orders = { payOrder: vi.fn(async (_orderUid: string) => payment) };
const coupons = {
  getGoodsCouponListByLimit: vi.fn(async () =>
    CouponListResult.fromJson({ availableList: [{ code: 'X', price: 2000 }] }),
  ),
};
const opened = () => new ItineraryPaperNotifier('A', api as unknown as ItineraryPaperApi, {} as never, coupons, orders);
async function loaded() {
  const book = opened();
  await book.init();
  return book;
}

beforeEach(async () => {
  vi.resetAllMocks();
  vi.setSystemTime('2027-06-01');
  await freshDevice();
  await logInAs(1);
});

test('the book is proposed from the trip; what was typed before that came stays', async () => {
  const book = opened();
  const server = later<{ data: TripPaperPaymentInfo }>();
  api.getTripPaperPaymentInfo.mockReturnValueOnce(server.promise as never);
  const isReady = book.init();
  book.change({ year: '2019', consigneeName: '沈禾' });
  server.give({ data: goods });
  await isReady;
  expect(book.state).toMatchObject({
    goodsInfo: { price: 16800 },
    form: {
      tripName: '青甘大环线，带爸妈慢慢走一圈再回来看',
      year: '2019',
      spineText: '青海 甘肃 2027',
      coverImage: 'cover',
      backImage: 'cover',
      consigneeName: '沈禾',
    },
  });
  await book.init(); // a link had led away
  expect(book.state.form.year).toBe('2019');
  book.close();
  await book.init();
  expect(book.state.form).toMatchObject({ year: '2027', consigneeName: '沈禾' });
});

test.each([
  ['青海,甘肃', '青海 甘肃 2027'],
  ['西宁,茶卡,大柴旦,敦煌,张掖', '西宁 茶卡 大柴旦 2027'],
  ['一个很长很长很长很长的地方', '2027'],
  ['', '2027'],
])('the places %s are proposed for the spine as far as it has room', async (place, spineText) => {
  api.getTripPaperPaymentInfo.mockResolvedValueOnce(answer({ ...goods, place }));
  expect((await loaded()).state.form.spineText).toBe(spineText);
});

test.each([
  { name: ' ', price: 1 },
  { name: '书', price: 0 },
])('goods %o cannot be ordered', async info => {
  api.getTripPaperPaymentInfo.mockResolvedValueOnce(answer({ ...goods, ...info }));
  expect((await loaded()).state.status).toBe('failed');
});

test('one order is paid until the book is changed, it is paid, or the server refuses it', async () => {
  const book = await loaded();
  expect(await book.prepayOrder()).toEqual({ ...payment, timeStamp: 1798761600 });
  orders.payOrder.mockRejectedValueOnce(new Error('no network'));
  expect(await book.prepayOrder()).toBeUndefined();
  expect(book.state.errorMessage).toBe('拉起支付失败');
  const again = await loaded(); // the app was killed while the user was in WeChat
  await again.prepayOrder();
  expect(api.createTripPaperOrder).toHaveBeenCalledTimes(1);

  orders.payOrder.mockRejectedValueOnce(new ApiException('订单已支付', { code: 500 }));
  await again.prepayOrder();
  expect(again.state.errorMessage).toBe('订单已支付');
  await again.prepayOrder();
  again.change({ spineText: '西北' });
  await again.prepayOrder();
  again.finishOrder();
  await again.prepayOrder();
  expect(api.createTripPaperOrder).toHaveBeenCalledTimes(4);
});

test('a coupon belongs to its order, and is used up with it', async () => {
  const book = await loaded();
  await book.prepayOrder();
  book.selectCoupon({ code: 'X', price: 2000 });
  await book.prepayOrder();
  const again = await loaded(); // the app was killed while the user was in WeChat
  expect(chosenCoupon(again.state)?.price).toBe(2000);
  await again.prepayOrder();
  expect(api.createTripPaperOrder.mock.calls.map(([, form]) => form.couponCode)).toEqual(['', 'X']);

  coupons.getGoodsCouponListByLimit.mockRejectedValueOnce(new Error('no network'));
  await again.loadCoupons();
  expect(again.state.form.couponCode).toBe('');
  again.selectCoupon({ code: 'X', price: 2000 });
  again.finishOrder();
  expect(again.state.form.couponCode).toBe('');
});

test('an order that is refused for its coupon can be made without', async () => {
  const book = await loaded();
  book.selectCoupon({ code: 'X', price: 2000 });
  api.createTripPaperOrder.mockRejectedValueOnce(new Error('no network'));
  await book.prepayOrder();
  expect(chosenCoupon(book.state)?.code).toBe('X');
  coupons.getGoodsCouponListByLimit.mockResolvedValueOnce(CouponListResult.fromJson({}));
  api.createTripPaperOrder.mockRejectedValueOnce(new ApiException('优惠券不可用', { code: 500 }));
  await book.prepayOrder();
  await vi.waitFor(() => expect(book.state.form.couponCode).toBe(''));
});

test('where the book goes stays with its user, also after the server ended the login', async () => {
  const book = await loaded();
  book.change({ consigneeAddressPath: '梧桐路18弄' });
  await removeLogin();
  await logInAs(1);
  expect(book.state.form.consigneeAddressPath).toBe('梧桐路18弄');
  await logInAs(2);
  expect(book.state.form).toEqual(PaperForm.fromJson({}));
  expect(opened().state.form.consigneeAddressPath).toBe('');
});

const complete = {
  tripName: '书',
  year: '0',
  spineText: '脊',
  coverImage: 'a',
  backImage: 'b',
  consigneeName: '沈禾',
  consigneePhone: '+8613800138000',
  consigneeAddressPath: '梧桐路',
  couponCode: '',
};
test.each([
  [{}, undefined],
  [{ tripName: ' ', year: '' }, '请填写路书标题'],
  [{ year: '' }, '请填写正确的年份'],
  [{ backImage: '', consigneeName: '' }, '请选择书背图片'],
  [{ consigneePhone: '', consigneeAddressPath: '' }, '请填写联系电话'],
  [{ consigneePhone: '12345', consigneeAddressPath: '' }, '请填写正确的联系电话'],
  [{ consigneeAddressPath: '\n' }, '请填写详细地址'],
])('with %o the user hears "%s"', (change, message) => {
  expect(mistakeIn({ ...complete, ...change })).toBe(message);
});
