import type { Coupon } from './types';

export interface CouponSource extends Pick<Coupon, 'code' | 'name' | 'goodsType' | 'writeOffStatus'> {
  yuan: number;
  /** The lowest price of an order that can use the coupon, in yuan. */
  from?: number;
  canBeGiven?: boolean;
  /** Days from today to its first and its last day. */
  days: [first: number, last: number];
}

/** The main user's, the newest first. */
export const coupons: CouponSource[] = [
  {
    code: 'ZJT200A7K3',
    name: '自驾团立减券',
    yuan: 200,
    from: 4000,
    goodsType: 'group',
    canBeGiven: true,
    days: [-1, 89],
    writeOffStatus: 1,
  },
  { code: 'ZZLS20M4QX', name: '纸质路书优惠券', yuan: 20, goodsType: 'trip_paper', days: [-12, 48], writeOffStatus: 1 },
  { code: 'JQ366P9T2W', name: '假期出行红包', yuan: 36.6, from: 366, goodsType: '', days: [18, 48], writeOffStatus: 1 },
  { code: 'ZJT200B1RD', name: '自驾团立减券', yuan: 200, goodsType: 'group', days: [-40, 50], writeOffStatus: 2 },
];

/** Coupons for everybody who enters their code, once for each user. */
export const gifts: CouponSource[] = [
  {
    code: 'QILAN2027',
    name: '老朋友回馈券',
    yuan: 88,
    from: 168,
    goodsType: '',
    canBeGiven: true,
    days: [0, 365],
    writeOffStatus: 1,
  },
  { code: 'YINSHU30', name: '印一本路书', yuan: 30, goodsType: 'trip_paper', days: [0, 30], writeOffStatus: 1 },
];
