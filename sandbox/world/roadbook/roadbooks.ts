import type { PictureKind } from '../../media/addresses';

export interface RoadbookSource {
  name: string;
  /** Parts separated by blanks. */
  subName: string;
  cover: PictureKind;
  /** The template whose days the designer filled in. */
  days: string;
  /** Days from today to the first day; negative when it has begun. */
  startsIn: number;
  version: number;
}

/** What the operator's designers prepared for the main user. */
export const roadbooks: RoadbookSource[] = [
  {
    name: '伊犁草原，一家四口的八天',
    subName: '赛里木湖 那拉提 夏塔古道',
    cover: 'grassland',
    days: '伊犁环线自驾8日',
    startsIn: 17,
    version: 3,
  },
  {
    name: '罗弗敦，住进红色渔夫小屋',
    subName: '渔村 极光 峡湾',
    cover: 'sea',
    days: '罗弗敦到特罗姆瑟6日',
    startsIn: 95,
    version: 1,
  },
  {
    name: '和爸妈在腾冲泡温泉',
    subName: '火山 温泉 古镇',
    cover: 'forest',
    days: '腾冲火山温泉4日',
    startsIn: -130,
    version: 2,
  },
];
