/** A release note of the app. */
export interface Release {
  id: number;
  version: string;
  /** The build number: it decides what is newer. */
  versionCode: string;
  title: string;
  content: string;
  publishTime: string;
  forceUpdate: 0 | 1;
}

export interface Message {
  id: string;
  /** The user who reads it. */
  clientId: string;
  type: 'system' | 'reply_feeds' | 'reply_trip' | 'like_trip' | 'reply_poi_comment';
  content: string;
  createTime: string;
  isRead: boolean;
  /** What it is about. */
  tripUid?: string;
  poiUid?: string;
}

/** What a user has told the operator. */
export interface WorkOrder {
  workOrderId: number;
  clientId: string;
  content: string;
  images: string[];
  /** Empty: there is none. */
  videoUrl: string;
  /** 0 new, 1 in progress, 2 answered, 3 closed. */
  status: 0 | 1 | 2 | 3;
  createTime: string;
  reply: string;
  /** Where in the app it was written. */
  sourcePage: string;
}

/** A common question and its answer, as the operator's own tools name them. */
export interface CustomerQa {
  Q: string;
  A: string;
}

export type OrderType = 'group' | 'book' | 'customized' | 'free' | 'dest' | 'trip' | 'trip_paper';
export type OrderState = 'notPay' | 'success' | 'refunding' | 'refund' | 'cancel';

/** Amounts are fen. */
export interface OrderPrice {
  totalPrice: number;
  payPrice: number;
  discountPrice?: number;
  adultPrice?: number;
  adultNum?: number;
  childPrice?: number;
  childNum?: number;
  roomPrice?: number;
  roomNum?: number;
  bookPrice?: number;
  paperBookPrice?: number;
  paperBookNum?: number;
  destPriceDetail?: { goodsName: string; goodsPrice: number }[];
}

export interface Order {
  orderUid: string;
  clientId: string;
  orderType: OrderType;
  state: OrderState;
  coverImage: string;
  name: string;
  createTime: string;
  payState: boolean;
  paySuccessTime: string;
  priceDetailInfo: OrderPrice;
  clientList: { name: string; phone: string; orderName: string }[];
  /** Printed copies. */
  paperBookNum: number;
  logisticsNo: string;
  logisticsName: string;
  consigneeName: string;
  consigneePhone: string;
  consigneeAddressPath: string;
  /** What was bought. */
  groupRouteUid?: string;
  bookUid?: string;
  tripUid?: string;
  /** Of the coupon that makes it cheaper. */
  couponCode?: string;
}

export interface Coupon {
  code: string;
  clientId: string;
  name: string;
  /** Fen. */
  price: number;
  /** The lowest price of an order that can use the coupon, in fen. 0 means any price. */
  orderLimitPrice: number;
  /** Empty: for anything. */
  goodsType: OrderType | '';
  /** 1: may be given away. */
  transferStatus: 0 | 1;
  startTime: string;
  endTime: string;
  /** 1 unused, 2 used, 3 void, 4 expired. */
  writeOffStatus: 1 | 2 | 3 | 4;
}
