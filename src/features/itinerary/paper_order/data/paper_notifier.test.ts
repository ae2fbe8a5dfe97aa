/*
 * Drives the notifier, and through it PaperOrder, against a small server held in memory. `made` is
 * that server's list of orders: creating adds to it, cancelling changes it and the lookups read
 * it, so most tests judge by the orders that are left there. Building a second notifier over the
 * same device storage stands for the app being started again. Lost answers and broken connections
 * are staged by overriding a mock for its next call.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { ApiException } from '../../../../network/api_exception';
import { removeLogin } from '../../../../services/stored_login';
import { answer, later } from '../../../../testing/answers';
import { freshDevice, logInAs } from '../../../../testing/device';
import { CouponListResult } from '../../../coupon/data/coupon_models';
import { OrderDetail, WeChatPayInfo } from '../../../order/data/order_models';
import type { ItineraryPaperApi } from './paper_api';
import { PaperForm, TripPaperPaymentInfo } from './paper_models';
import { chosenCoupon, ItineraryPaperNotifier, mistakeIn } from './paper_notifier';

/**
 * The name has 19 characters, one more than titleLimit, so the proposed title loses its last one.
 */
const goods = TripPaperPaymentInfo.fromJson({
  tripName: '青甘大环线，带爸妈慢慢走一圈再回来看湖',
  destName: '青海,甘肃',
  imageUrl: 'cover',
  price: 16799.9999,
});
/**
 * The time is given twice with different values. prepayOrder returns this object unchanged, and a
 * test expects 1798761600 in `timeStamp`, so the string has to win over the 1 in fromJson.
 */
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
/** The user's orders on the server, the newest first. */
let made: (OrderDetail & { couponCode: string })[];
/**
 * Reads an order, after moving it to `state` if one is given. The order is replaced by a copy, so
 * an object handed out earlier keeps its old state.
 */
const stateOf = (uid: string, state?: string) => {
  made = made.map(order => (order.orderUid === uid && state ? { ...order, state } : order));
  return made.find(({ orderUid }) => orderUid === uid) as OrderDetail;
};
const states = () => made.map(({ state }) => state);

const api = {
  getTripPaperPaymentInfo: vi.fn(async () => answer(goods)),
  createTripPaperOrder: vi.fn(async (tripUid: string, { couponCode, consigneeAddressPath }: PaperForm) => {
    // The uid is the number of orders made before: '0' for the first, '1' for the second.
    const order = {
      orderUid: `${made.length}`,
      orderType: 'trip_paper',
      state: 'notPay',
      tripUid,
      consigneeAddressPath,
    };
    made = [{ ...OrderDetail.fromJson(order), couponCode }, ...made];
    return order.orderUid;
  }),
};
/**
 * payOrder only hands out the payment data. An order stays 'notPay' until a test moves it to
 * 'success' through stateOf.
 */
const orders = {
  getOrderPage: vi.fn(async () => ({ data: made, total: made.length })),
  getOrderDetail: vi.fn(async (uid: string) => stateOf(uid)),
  cancelOrder: vi.fn(async (_reason: string, uid: string) => {
    stateOf(uid, 'cancel');
  }),
  payOrder: vi.fn(async (_uid: string) => payment),
};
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

// The reset must bring back the functions given to vi.fn, because one test replaces the coupon
// answer for good and the next ones need the usual list. The fixed date makes 2027 the proposed
// year, and without a login no coupons would be loaded.
beforeEach(async () => {
  vi.resetAllMocks();
  vi.setSystemTime('2027-06-01');
  made = [];
  await freshDevice();
  await logInAs(1);
});

test('the book is proposed from the trip; what was typed before that came stays', async () => {
  const book = opened();
  const server = later<{ data: TripPaperPaymentInfo }>();
  api.getTripPaperPaymentInfo.mockReturnValueOnce(server.promise as never);
  const isReady = book.init();
  // This falls between the request and its answer. init spreads `changed` last, so 2019 beats the
  // proposed 2027, while the spine still gets the year of the clock.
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
  await book.init(); // after a link had led to another page
  expect(book.state.form.year).toBe('2019');
  // close empties `changed` but leaves the form in the state. The next proposal therefore
  // overwrites the year, and the name stays because no proposal contains one.
  book.close();
  await book.init();
  expect(book.state.form).toMatchObject({ year: '2027', consigneeName: '沈禾' });
});

// spineLimit is 15. The five places with the year and the spaces take 20 characters; without 张掖 it
// is 17, without 敦煌 too it is 14, which fits. The long place needs 18 with its year, so only the
// year is left.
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

// The form is proposed anew with the same content, so it still equals the stored book and order
// '0' is used for all four payments.
test('one order waits for its payment, also when the page or the app was closed meanwhile', async () => {
  const book = await loaded();
  expect(await book.prepayOrder()).toEqual({ ...payment, timeStamp: 1798761600 });
  orders.payOrder.mockRejectedValueOnce(new Error('no network'));
  expect(await book.prepayOrder()).toBeUndefined();
  expect(book.state.errorMessage).toBe('拉起支付失败');
  book.close();
  await book.init();
  await book.prepayOrder();
  await (await loaded()).prepayOrder();
  expect(states()).toEqual(['notPay']);
});

test('if the app did not hear of the payment, the user is told that the book is paid, and pays only for another copy', async () => {
  const book = await loaded();
  book.selectCoupon({ code: 'X', price: 2000 });
  await book.prepayOrder();
  stateOf('0', 'success');
  // The coupon is gone from the list, so loading clears it and the form differs from the ordered
  // book. The state must be looked at before the books are compared, or the paid order would count
  // as a changed one.
  coupons.getGoodsCouponListByLimit.mockResolvedValue(CouponListResult.fromJson({}));
  const again = await loaded(); // the app was killed while the user was in WeChat
  expect(again.state.form.couponCode).toBe('');
  expect(await again.prepayOrder()).toBeUndefined();
  expect([again.state.errorMessage, again.isPaid]).toEqual(['订单已支付', true]);
  await again.orderAnother();
  await again.prepayOrder();
  again.finishOrder();
  // finishOrder marks the second copy as paid on the device only, so the server's list still shows
  // it as 'notPay'.
  expect([states(), again.isPaid]).toEqual([['notPay', 'success'], true]);
});

test('if another copy could not be ordered, no earlier order counts as that copy', async () => {
  const book = await loaded();
  await book.prepayOrder();
  stateOf('0', 'success');
  book.finishOrder();
  await book.orderAnother();
  const paid = { ...stateOf('0'), couponCode: '' };
  // Neither order may pass for the failed copy: '0' is among the earlier uids, and the other one
  // went to a different address than the empty one that was sent.
  made = [{ ...paid, orderUid: 'from another phone', consigneeAddressPath: '梧桐路18弄' }, paid];
  api.createTripPaperOrder.mockRejectedValueOnce(new Error('no network'));
  expect([await book.prepayOrder(), book.state.errorMessage]).toEqual([undefined, '创建订单失败']);
  expect(await book.prepayOrder()).toBeDefined();
  expect(states()).toEqual(['notPay', 'success', 'success']);
});

test('an order whose answer was lost is found; if its address has changed since, it is cancelled before the new order', async () => {
  const book = await loaded();
  const create = api.createTripPaperOrder.getMockImplementation();
  // The order reaches the server, but both its answer and the lookup that follows are lost. The
  // device then has the ordered book without a uid.
  api.createTripPaperOrder.mockImplementationOnce(async (...order) => {
    await create?.(...order);
    orders.getOrderPage.mockRejectedValueOnce(new Error('no network'));
    throw new Error('no answer');
  });
  expect([await book.prepayOrder(), book.state.errorMessage]).toEqual([undefined, '创建订单失败']);
  book.change({ consigneeAddressPath: '梧桐路18弄' });
  orders.cancelOrder.mockRejectedValueOnce(new Error('no network'));
  // Now the order is found by the address it was sent with, not by the new one. Its cancellation
  // fails, so no second order may be made yet.
  expect(await book.prepayOrder()).toBeUndefined();
  expect(states()).toEqual(['notPay']);
  expect(await book.prepayOrder()).toBeDefined();
  expect(states()).toEqual(['notPay', 'cancel']);
  expect(orders.cancelOrder.mock.lastCall).toEqual(['其他原因', '0']);
});

test('a coupon belongs to its order, and is used up with it', async () => {
  const book = await loaded();
  await book.prepayOrder();
  book.selectCoupon({ code: 'X', price: 2000 });
  // The coupon is part of the stored book. Choosing one makes the book differ, so order '0' is
  // cancelled and '1' is made with the coupon.
  await book.prepayOrder();
  const again = await loaded(); // the app was killed while the user was in WeChat
  expect(chosenCoupon(again.state)?.price).toBe(2000);
  await again.prepayOrder();
  expect(made.map(({ couponCode }) => couponCode)).toEqual(['X', '']);

  // A failed load counts as an empty list, which takes the coupon out of the form.
  coupons.getGoodsCouponListByLimit.mockRejectedValueOnce(new Error('no network'));
  await again.loadCoupons();
  expect(again.state.form.couponCode).toBe('');
  again.selectCoupon({ code: 'X', price: 2000 });
  again.finishOrder();
  expect(again.state.form.couponCode).toBe('');
});

test('coupons are no longer awaited when the login ends', async () => {
  const answer = later<CouponListResult>();
  coupons.getGoodsCouponListByLimit.mockReturnValueOnce(answer.promise);
  const book = opened();
  book.init();
  // The coupons' answer is held back for good, so the status can leave 'loading' only through the
  // call below, which finds no login.
  await vi.waitFor(() => expect(book.state.coupons.status).toBe('loading'));
  await removeLogin();
  book.loadCoupons();
  expect(book.state.coupons.status).toBe('failed');
});

test('an order that is refused for its coupon can be made without', async () => {
  const book = await loaded();
  book.selectCoupon({ code: 'X', price: 2000 });
  // A broken connection says nothing about the coupon, so it stays chosen. Only a refusal by the
  // server loads the coupons again, and prepayOrder does not wait for that, hence the waitFor at
  // the end.
  api.createTripPaperOrder.mockRejectedValueOnce(new Error('no network'));
  await book.prepayOrder();
  expect(chosenCoupon(book.state)?.code).toBe('X');
  coupons.getGoodsCouponListByLimit.mockResolvedValueOnce(CouponListResult.fromJson({}));
  api.createTripPaperOrder.mockRejectedValueOnce(new ApiException('优惠券不可用', { code: 500 }));
  await book.prepayOrder();
  await vi.waitFor(() => expect(book.state.form.couponCode).toBe(''));
});

test('if another user logs in while an earlier order is looked up, nothing is ordered or cancelled', async () => {
  const book = await loaded();
  await book.prepayOrder();
  book.change({ consigneeAddressPath: '梧桐路18弄' });
  // The user changes while the state of order '0' is on its way. With the changed address it would
  // be cancelled next, so the check for the same user has to come right after the answer.
  orders.getOrderDetail.mockImplementationOnce(async uid => {
    await logInAs(2);
    return stateOf(uid);
  });
  expect(await book.prepayOrder()).toBeUndefined();
  expect(states()).toEqual(['notPay']);
});

test('the delivery address is kept for its user only, also after the server ended the login', async () => {
  const book = await loaded();
  book.change({ consigneeAddressPath: '梧桐路18弄' });
  // Losing the login does not clear the form, as the same user may come back. The login of user 2
  // does, and a new notifier finds nothing on the device for that user either.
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
// Several cases hold two mistakes, to show that the first in the order of the form is reported.
// Blank text such as a space or a line break counts as missing.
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
