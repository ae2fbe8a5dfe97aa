import type { OrderState } from './types';

interface OrderBase {
  /** The name of the tour or trip that was bought. */
  goods: string;
  state: OrderState;
  hoursAgo: number;
  /** Yuan that a coupon took off. */
  discount?: number;
}
export type OrderSource =
  | (OrderBase & { type: 'group'; adults: number; children?: number; rooms?: number })
  | (OrderBase & { type: 'trip'; yuan: number })
  | (OrderBase & { type: 'trip_paper'; copies: number; parcel?: [company: string, number: string] });

/** What the main user bought, newest first. */
export const orders: OrderSource[] = [
  { type: 'trip_paper', goods: '十月川西，第一次看见贡嘎', state: 'notPay', hoursAgo: 1, copies: 1 },
  { type: 'group', goods: '伊犁环线自驾小团7日', state: 'success', hoursAgo: 76, adults: 2, discount: 200 },
  { type: 'trip', goods: '新西兰南岛蜜月定制12日', state: 'success', hoursAgo: 620, yuan: 1280 },
  { type: 'group', goods: '滇西北轻徒步小团7日', state: 'refunding', hoursAgo: 700, adults: 1, rooms: 1 },
  {
    type: 'trip_paper',
    goods: '十月川西，第一次看见贡嘎',
    state: 'success',
    hoursAgo: 1_700,
    copies: 2,
    discount: 20,
    parcel: ['顺丰速运', 'SF1390027745618'],
  },
  { type: 'group', goods: '川西秋色摄影小团6日', state: 'refund', hoursAgo: 2_600, adults: 1 },
  { type: 'group', goods: '青甘大环线亲子小团8日', state: 'cancel', hoursAgo: 2_840, adults: 2, children: 1 },
];
