import type { WeChatPayment } from '../../../platform/wechat_types';
import { flagOf, integerOf } from '../../../utils/json';
import { computed, field, integer, list, type RecordOf, record, text, wholePart } from '../../../utils/record';

/** One row of the order list. All prices of orders are in fen. */
export const OrderListItem = record({
  orderUid: text(''),
  orderType: text(''),
  state: text(''),
  coverImage: text(''),
  name: text(''),
  totalPrice: integer(0),
});
export interface OrderListItem extends RecordOf<typeof OrderListItem> {}

export const OrderClientInfo = record({
  name: text(''),
  phone: text(''),
  /** The traveller's destination. */
  orderName: text(''),
});
export interface OrderClientInfo extends RecordOf<typeof OrderClientInfo> {}

const OrderDestPriceDetail = record({ goodsName: text(''), goodsPrice: integer(0) });

const OrderPriceDetailInfo = record({
  discountPrice: integer(0),
  adultPrice: integer(0),
  adultNum: integer(0),
  childPrice: integer(0),
  childNum: integer(0),
  /** Of a room for one. */
  roomPrice: integer(0),
  roomNum: integer(0),
  payPrice: integer(0),
  totalPrice: integer(0),
  /** Of the electronic roadbook, and of one printed copy. */
  bookPrice: integer(0),
  paperBookPrice: integer(0),
  paperBookNum: integer(0),
  destPriceDetail: list(OrderDestPriceDetail),
});

export const OrderDetail = record({
  ...OrderListItem.fields,
  createTime: text(''),
  /** Of texts only these two say that it is paid. */
  payState: field(value => (typeof value === 'string' ? ['true', '1'].includes(value) : flagOf(value))),
  paySuccessTime: text(''),
  priceDetailInfo: wholePart(OrderPriceDetailInfo),
  clientList: list(OrderClientInfo),
  /** Printed copies. */
  paperBookNum: computed(json => {
    const copies = integerOf(json['paperBookNum']) ?? 0;
    return copies > 0 ? copies : wholePart(OrderPriceDetailInfo).read(json, 'priceDetailInfo').paperBookNum;
  }),
  /** The parcel's number and who carries it. */
  logisticsNo: text(''),
  logisticsName: text(''),
  consigneeName: text(''),
  consigneePhone: text(''),
  consigneeAddressPath: text(''),
  /** What was bought. */
  bookUid: text(''),
  groupRouteUid: text(''),
  tripUid: text(''),
  /** WeChat has told of the payment, but the server not yet of its amount. */
  isAmountOpen: computed(() => false),
});
export interface OrderDetail extends RecordOf<typeof OrderDetail> {}

/** What WeChat needs for a payment. The first key that is there counts, even when it is empty. */
export const WeChatPayInfo = record({
  appId: text('').from('appId', 'appid'),
  partnerId: text('').from('partnerId', 'partnerid'),
  prepayId: text('').from('prepayId', 'prepayid'),
  packageValue: text('').from('packageValue', 'package'),
  nonceStr: text('').from('nonceStr', 'noncestr'),
  timeStamp: computed(json => integerOf(json['timestamp']) ?? integerOf(json['timeStamp']) ?? 0),
  sign: text('').from('sign', 'paySign'),
});
export const isPayInfoValid = (info: WeChatPayment) => Object.values(info).every(Boolean) && info.timeStamp > 0;

/** What the order costs, whether or not it is paid. */
export const orderAmount = ({ totalPrice, priceDetailInfo }: OrderDetail) =>
  totalPrice > 0 ? totalPrice : priceDetailInfo.totalPrice;
/** Undefined while nobody knows. */
export const paidAmount = ({ payState, isAmountOpen, priceDetailInfo }: OrderDetail) =>
  isAmountOpen ? undefined : payState ? priceDetailInfo.payPrice : 0;

const labelFrom = (labels: Record<string, string>, other = '') => {
  const known = new Map(Object.entries(labels));
  return (code: string) => known.get(code) ?? other;
};

export const stateLabel = labelFrom({
  notPay: '待支付',
  success: '已解锁',
  refunding: '退款中',
  refund: '已退款',
  cancel: '已取消',
});
/** The same where the order has a page to itself. */
export const detailStateLabel = labelFrom({
  notPay: '待支付',
  success: '购买成功',
  refunding: '退款中',
  refund: '已退款',
  cancel: '订单已取消',
});
/** Coupons name the goods that they are for in the same way. */
export const orderTypeLabel = labelFrom(
  {
    group: '自驾团',
    book: '专业路书',
    customized: '超级路书',
    free: '自由行路书',
    dest: '目的地',
    trip: '定制路书',
    trip_paper: '纸质路书',
  },
  '未知类型',
);
