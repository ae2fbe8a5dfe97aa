import type { PictureKind } from '../../media/addresses';
import type { OrderState } from './types';

interface OrderBase {
  /** The name of the tour, roadbook or trip that was bought; of other goods their own name. */
  goods: string;
  state: OrderState;
  hoursAgo: number;
  /** Yuan that a coupon took off. */
  discount?: number;
  /** How the printed copies went out. */
  parcel?: [company: string, number: string];
}
export type OrderSource = OrderBase &
  (
    | { type: 'group'; adults: number; children?: number; rooms?: number }
    | { type: 'book' | 'customized'; yuan: number; copies?: number }
    | { type: 'free'; yuan: number; cover: PictureKind }
    | { type: 'dest'; cover: PictureKind; destination: string; lines: [name: string, yuan: number][] }
    | { type: 'trip'; yuan: number }
    | { type: 'trip_paper'; copies: number }
  );

/** What the main user bought, newest first. */
export const orders: OrderSource[] = [
  { type: 'trip_paper', goods: '十月川西，第一次看见贡嘎', state: 'notPay', hoursAgo: 1, copies: 1 },
  { type: 'group', goods: '伊犁环线自驾小团7日', state: 'success', hoursAgo: 76, adults: 2, discount: 200 },
  { type: 'customized', goods: '伊犁草原，一家四口的八天', state: 'success', hoursAgo: 190, yuan: 1980, copies: 1 },
  { type: 'customized', goods: '冰岛环岛12日，一家三口的火与冰', state: 'success', hoursAgo: 330, yuan: 2680 },
  {
    type: 'dest',
    goods: '挪威峡湾自驾行前服务',
    cover: 'sea',
    destination: '挪威',
    state: 'success',
    hoursAgo: 410,
    lines: [
      ['申根签证材料指导', 299],
      ['过路费与轮渡账户代办', 88.5],
      ['当地中文司导电话支持（7天）', 210],
    ],
  },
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
  { type: 'free', goods: '冰岛环岛自由行路书', cover: 'snow', state: 'success', hoursAgo: 2_150, yuan: 68 },
  { type: 'group', goods: '川西秋色摄影小团6日', state: 'refund', hoursAgo: 2_600, adults: 1 },
  { type: 'group', goods: '青甘大环线亲子小团8日', state: 'cancel', hoursAgo: 2_840, adults: 2, children: 1 },
  {
    type: 'book',
    goods: '和爸妈在腾冲泡温泉',
    state: 'success',
    hoursAgo: 3_500,
    yuan: 99,
    copies: 2,
    parcel: ['中通快递', '75882014466390'],
  },
  { type: 'trip', goods: '青甘大环线，带爸妈慢慢走', state: 'cancel', hoursAgo: 4_020, yuan: 680 },
];
