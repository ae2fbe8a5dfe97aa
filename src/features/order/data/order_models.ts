import type { WeChatPayment } from '../../../platform/wechat_types';
import { flagOf, integerOf } from '../../../utils/json';
import { computed, field, integer, list, type RecordOf, record, text, wholePart } from '../../../utils/record';

/** An order in the list. All prices are in fen. */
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
  /** The extra price for a single room. */
  roomPrice: integer(0),
  roomNum: integer(0),
  payPrice: integer(0),
  totalPrice: integer(0),
  /** The prices of the electronic roadbook and of one printed copy. */
  bookPrice: integer(0),
  paperBookPrice: integer(0),
  paperBookNum: integer(0),
  destPriceDetail: list(OrderDestPriceDetail),
});

export const OrderDetail = record({
  ...OrderListItem.fields,
  createTime: text(''),
  /** Whether the order is paid. If the server sends a text, only "true" and "1" count. */
  payState: field(value => (typeof value === 'string' ? ['true', '1'].includes(value) : flagOf(value))),
  paySuccessTime: text(''),
  priceDetailInfo: wholePart(OrderPriceDetailInfo),
  clientList: list(OrderClientInfo),
  /** The number of printed copies. */
  paperBookNum: computed(json => {
    const copies = integerOf(json['paperBookNum']) ?? 0;
    return copies > 0 ? copies : wholePart(OrderPriceDetailInfo).read(json, 'priceDetailInfo').paperBookNum;
  }),
  /** The number of the parcel, and the delivery company. */
  logisticsNo: text(''),
  logisticsName: text(''),
  consigneeName: text(''),
  consigneePhone: text(''),
  consigneeAddressPath: text(''),
  /** The uid of the bought item. */
  bookUid: text(''),
  groupRouteUid: text(''),
  tripUid: text(''),
  /** WeChat has reported the payment, but the server has not sent the amount yet. */
  isAmountOpen: computed(() => false),
});
export interface OrderDetail extends RecordOf<typeof OrderDetail> {}

/** The data that WeChat needs for a payment. Of several possible keys the first existing one counts, even if empty. */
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

/** The price of the order, paid or not. */
export const orderAmount = ({ totalPrice, priceDetailInfo }: OrderDetail) =>
  totalPrice > 0 ? totalPrice : priceDetailInfo.totalPrice;
/** The paid amount. `undefined` while it is unknown. */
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
/** The labels on the order's own page. */
export const detailStateLabel = labelFrom({
  notPay: '待支付',
  success: '购买成功',
  refunding: '退款中',
  refund: '已退款',
  cancel: '订单已取消',
});
/** Also used for coupons, because they use the same names for types of goods. */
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
