/*
 * Defines three roadbooks whose `days` is the name of a trip instead of a list. `makeRoadbook`
 * looks that name up among the trips and takes over their day list, so the name must match a trip
 * exactly. Since no designer's data per day exists here, `daySourceOf` returns an empty object for
 * them and their days show what the trip says.
 */
import { pdf } from '../../media/addresses';
import type { RoadbookSource } from './source';

/**
 * One array shared by all three books, so changing an entry changes each of them.
 */
const packing: RoadbookSource['packing'] = [
  ['身份证与驾照', '取车要看原件'],
  ['充电宝', '放随身行李，不能托运'],
  ['冲锋衣'],
  ['防晒霜', 'SPF50，每两小时补一次'],
  ['常用药', '感冒药、肠胃药、创可贴'],
];

/** Roadbooks that follow a designers' trip day by day. */
export const shortRoadbooks: RoadbookSource[] = [
  {
    name: '伊犁草原，一家四口的八天',
    subName: '赛里木湖 那拉提 夏塔古道',
    cover: 'grassland',
    startsIn: 17,
    version: 3,
    type: 3,
    label: '亲子,草原,自驾',
    travelLevel: 2,
    tips: ['两个孩子都晕车，所以每段车程不超过两小时，中间总有一处能下车跑一跑的草地。'],
    notices: ['新疆自驾行前准备：证件、车况与时差', '赛里木湖怎么绕，才不会错过'],
    packing,
    documents: [{ day: 1, name: '租车订单', files: [pdf('伊宁租车订单')] }],
    days: '伊犁环线自驾8日',
  },
  {
    name: '罗弗敦，住进红色渔夫小屋',
    subName: '渔村 极光 峡湾',
    cover: 'sea',
    startsIn: 95,
    version: 1,
    type: 3,
    label: '海岛,极光,摄影',
    travelLevel: 1,
    tips: [],
    notices: ['在罗弗敦住进渔夫小屋'],
    packing,
    documents: [],
    days: '罗弗敦到特罗姆瑟6日',
  },
  {
    name: '和爸妈在腾冲泡温泉',
    subName: '火山 温泉 古镇',
    cover: 'forest',
    startsIn: -130,
    version: 2,
    type: 5,
    label: '带父母,温泉,慢节奏',
    travelLevel: 0,
    fitDate: '十月到次年四月，雨少，泉水正舒服',
    tips: ['爸爸膝盖不好，所有景点都选了有电瓶车或平路的入口。'],
    notices: [],
    packing,
    documents: [],
    days: '腾冲火山温泉4日',
  },
];
