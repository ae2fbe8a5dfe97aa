import type { PictureKind } from '../../media/addresses';
import type { DaySource } from '../sources';

export interface UserTripSource {
  name: string;
  owner: string;
  destination: string;
  cover: PictureKind;
  /** 2 customised by a designer, 3 made by the user. */
  type: 2 | 3;
  /** Days from today to the first day of the trip; negative when it has begun. */
  startsIn: number;
  /** The template whose days it took over, or days of its own. */
  days: string | DaySource[];
  /** Places not yet put on a day. */
  planned?: string[];
  collaborators?: [nickName: string, active: boolean][];
  /** What the owner noted at places: text and pictures. */
  remarks?: Record<string, [content: string, ...pictures: PictureKind[]]>;
  /** What the owner noted on days, counted from 1. */
  dayNotes?: Record<number, [memo: string, ...pictures: PictureKind[]]>;
  settlementCurrency?: string;
  /** Type, minor units, currency, rate to the settlement currency, day of the trip, what for. */
  bills?: [type: string, val: number, currency: string, rate: number, day: number, desc: string][];
  pv: number;
}

/** The first ones belong to the main sample user. */
export const userTrips: UserTripSource[] = [
  {
    name: '青甘大环线，带爸妈慢慢走',
    owner: '山野慢行',
    destination: '青甘',
    cover: 'desert',
    type: 3,
    startsIn: -2,
    days: '青甘大环线8日',
    collaborators: [['林间鹿', true]],
    remarks: {
      茶卡盐湖: ['爸爸把鞋套穿反了，笑了一路。下午六点风停，倒影特别干净。', 'lake', 'sea'],
      塔尔寺: ['妈妈在如来八塔前转了三圈。讲解一小时，值得。', 'temple'],
      莫高窟: ['A票已订，9:30场次，证件四张都要带。'],
    },
    dayNotes: {
      1: ['酒店海拔三千二，晚上给爸妈量血氧，都在九十以上。', 'lake'],
      2: ['黑马河日出5:52。带羽绒服！', 'grassland', 'lake'],
      3: ['德令哈加满油，再买一箱水。'],
    },
    bills: [
      ['transportation', 268_000, 'CNY', 1, 1, '租车八天，含保险'],
      ['hotel', 56_000, 'CNY', 1, 1, '黑马河客栈两间'],
      ['food', 24_800, 'CNY', 1, 1, '手抓羊肉和面片'],
      ['ticket', 28_000, 'CNY', 1, 1, '塔尔寺门票四张'],
      ['fuel', 32_000, 'CNY', 1, 2, '黑马河加油'],
      ['ticket', 44_000, 'CNY', 1, 2, '茶卡盐湖门票和小火车'],
      ['hotel', 99_600, 'CNY', 1, 2, '星空营地两顶帐篷'],
      ['shopping', 8_500, 'CNY', 1, 3, '防晒霜和鞋套'],
    ],
    pv: 286,
  },
  {
    name: '冰岛十日，去等一场极光',
    owner: '山野慢行',
    destination: '冰岛',
    cover: 'snow',
    type: 3,
    startsIn: 24,
    days: '冰岛环岛自驾10日',
    planned: ['瓦特纳蓝冰洞', '湖上漂浮温泉', '珍珠楼', '牛棚咖啡'],
    collaborators: [
      ['老周的后备箱', true],
      ['一颗青柠', false],
    ],
    remarks: {
      杰古沙龙冰河湖: ['橡皮艇要提前两周订，备选下午两点场。'],
      蓝湖温泉: ['已订 16:00 入场，航班 14:05 落地，取车半小时。', 'lake'],
    },
    dayNotes: { 4: ['早出发！中午吃自己带的三明治。'], 8: ['晕船药放在随身包外袋。'] },
    settlementCurrency: 'CNY',
    bills: [
      ['transportation', 1_186_000, 'CNY', 1, 1, '往返机票两张'],
      ['transportation', 14_850_000, 'ISK', 0.052, 1, '四驱车十天'],
      ['ticket', 2_598_000, 'ISK', 0.052, 1, '蓝湖温泉两位'],
    ],
    pv: 152,
  },
  {
    name: '北海道三天两夜',
    owner: '山野慢行',
    destination: '北海道',
    cover: 'dish',
    type: 3,
    startsIn: 66,
    days: [
      { stops: '大通公园 步行> 薄野汤咖喱 步行> 大通温泉酒店', startTime: '15:00' },
      { stops: '小樽运河 步行> 音乐盒堂 步行> 双层芝士蛋糕屋' },
      { stops: '二条市场海鲜饭' },
    ],
    planned: ['寿司屋通小店', '藻岩山', '白色恋人公园', '余市蒸馏所', '支笏湖'],
    pv: 18,
  },
  {
    name: '十月川西，第一次看见贡嘎',
    owner: '山野慢行',
    destination: '川西',
    cover: 'mountain',
    type: 3,
    startsIn: -84,
    days: '川西小环线5日',
    remarks: {
      新都桥: ['早上七点十分，雪山先红，杨树后黄。按了两百多张，只留了三张。', 'snow', 'river', 'forest'],
      甲居藏寨: ['三姐妹家的酸菜洋芋汤，想再喝一碗。', 'oldtown'],
      折多山垭口: ['头有点痛，十五分钟就下来了。'],
    },
    dayNotes: { 3: ['塔公草原上遇到一只不怕人的小牦牛。', 'animal', 'grassland'] },
    bills: [
      ['transportation', 142_500, 'CNY', 1, 1, '租车五天'],
      ['fuel', 51_000, 'CNY', 1, 1, '成都加油'],
      ['food', 18_600, 'CNY', 1, 1, '牦牛肉石锅'],
      ['ticket', 30_000, 'CNY', 1, 2, '双桥沟两张'],
      ['hotel', 32_000, 'CNY', 1, 2, '甲居藏寨'],
      ['hotel', 48_000, 'CNY', 1, 3, '新都桥雪山房'],
      ['others', 6_800, 'CNY', 1, 4, '氧气两罐'],
    ],
    pv: 1_204,
  },
  {
    name: '新西兰南岛蜜月定制12日',
    owner: '山野慢行',
    destination: '新西兰',
    cover: 'lake',
    type: 2,
    startsIn: 121,
    days: '新西兰南岛环线12日',
    pv: 36,
  },
  {
    name: '毕业了，去滇西北',
    owner: '林间鹿',
    destination: '云南',
    cover: 'oldtown',
    type: 3,
    startsIn: 45,
    days: '滇西北经典8日',
    planned: ['泸沽湖', '石林'],
    collaborators: [
      ['山野慢行', true],
      ['盐汽水', true],
    ],
    pv: 97,
  },
  {
    name: '一个人和一条独库公路',
    owner: '老周的后备箱',
    destination: '新疆',
    cover: 'road',
    type: 3,
    startsIn: -190,
    days: '独库公路全程穿越6日',
    remarks: { 独库公路乔尔玛: ['守墓的老兵今年八十一了，请大家去看看他。', 'road'] },
    pv: 5_230,
  },
  {
    name: '峡湾边的十一个弯',
    owner: '胶片与咖啡',
    destination: '挪威',
    cover: 'river',
    type: 3,
    startsIn: -210,
    days: '挪威峡湾自驾9日',
    remarks: { 布吕根木屋: ['下了一整天雨，木头的味道很好闻。', 'oldtown', 'street'] },
    pv: 2_118,
  },
  {
    name: '带六岁的小核桃去看霍比特人',
    owner: '带娃看世界的陈妈',
    destination: '新西兰',
    cover: 'grassland',
    type: 3,
    startsIn: -320,
    days: '北岛亲子霍比特村4日',
    pv: 1_876,
  },
];

/** Trips the main user likes, oldest first. */
export const likedTrips = ['挪威峡湾自驾9日', '一个人和一条独库公路', '道东湿原秘境4日', '冰岛南岸追光5日'];

/** Who asked to co-edit a trip of the main user: trip, nickname, status (0 waiting, 1 agreed, 2 refused), hours ago. */
export const applications: [trip: string, nickName: string, status: number, hoursAgo: number][] = [
  ['冰岛十日，去等一场极光', '北纬六十六度', 0, 3],
  ['青甘大环线，带爸妈慢慢走', '林间鹿', 1, 190],
  ['冰岛十日，去等一场极光', '老周的后备箱', 1, 260],
  ['十月川西，第一次看见贡嘎', '盐汽水', 2, 2_200],
];
