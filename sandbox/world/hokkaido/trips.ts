/*
 * Supplies the ready-made trips around Hokkaido as plain data. Each trip joins a description,
 * labels and popularity figures with one entry per day, in the order of travel. The route of a day
 * is a single string of stops, so its separators carry meaning just as the names do.
 */
import type { TripSource } from '../sources';

/**
 * A bare > leads to the next stop, and a word right before it names the way there: 步行 on foot, 火车
 * by train, 公交 by bus. A place can carry its position after @, longitude first, as in
 * 144.382,42.99. The entries in days match the number in the trip's name, so 7日 has seven.
 */
export const hokkaidoTrips: TripSource[] = [
  {
    name: '北海道夏季花海7日',
    cover: 'grassland',
    labelCity: '札幌往返',
    labelArea: ['道央', '道南'],
    labelPlay: ['花海', '温泉', '海鲜'],
    note: '七月十日到二十日出发，薰衣草最盛。花田安排在早上，下午都留给温泉和海鲜。',
    peopleCount: 2317,
    likes: 1288,
    hot: true,
    days: [
      { stops: '大通公园 步行> 二条市场海鲜饭 > 藻岩山 > 大通温泉酒店', startTime: '11:00' },
      {
        cnName: '七种颜色的山坡',
        enName: 'Furano',
        stops: '富田农场 > 薰衣草咖喱屋 > 青池 > 丘上木屋民宿',
        startTime: '07:30',
      },
      {
        cnName: '丘陵上的一天',
        enName: 'Biei Hills',
        stops: '四季彩之丘 > 美瑛站前观光案内所 > 旭山动物园 > 丘上木屋民宿',
      },
      {
        cnName: '运河边等灯亮',
        enName: 'Otaru',
        stops: '音乐盒堂 步行> 双层芝士蛋糕屋 步行> 小樽运河 步行> 石仓库旅馆',
      },
      { cnName: '湖上的烟火', enName: 'Lake Tōya', stops: '余市蒸馏所 > 有珠山缆车 > 湖上烟火船 步行> 湖畔汤宿' },
      { cnName: '两弯海湾之间', enName: 'Hakodate', stops: '大沼公园 > 五棱郭公园 > 函馆山夜景 > 元町洋馆旅馆' },
      {
        cnName: '朝市吃完再走',
        enName: 'Morning Market',
        stops: '朝市活鱿鱼 > 八幡坂 > 登别地狱谷 > 大通温泉酒店',
        startTime: '07:30',
      },
    ],
  },
  {
    name: '道东湿原秘境4日',
    cover: 'river',
    labelCity: '钏路往返',
    labelArea: ['道东'],
    labelPlay: ['野生动物', '温泉', '摄影'],
    note: '人少、路直、动物多。冬天看鹤，夏天看湿原，租四驱车更安心。',
    peopleCount: 612,
    likes: 349,
    days: [
      { stops: '和商市场随意饭 > 细冈展望台 > 钏路站前酒店@144.382,42.99', startTime: '12:00' },
      { cnName: '看两只鹤跳舞', enName: 'Cranes of Tsurui', stops: '鹤见台 > 阿寒湖畔温泉', startTime: '06:30' },
      { cnName: '三座火山湖', enName: 'Three Caldera Lakes', stops: '屈斜路湖砂汤 > 摩周湖 > 阿寒湖畔温泉' },
      { stops: '细冈展望台 > 和商市场随意饭' },
    ],
  },
  {
    name: '札幌小樽雪国3日',
    cover: 'snow',
    labelCity: '札幌往返',
    labelArea: ['道央'],
    labelPlay: ['冬季', '亲子', '海鲜'],
    note: '不敢雪天开车也没关系，这三天全程可以坐电车，把时间都留给雪和热汤。',
    peopleCount: 1104,
    likes: 598,
    days: [
      { stops: '大通公园 步行> 薄野汤咖喱 步行> 大通温泉酒店', startTime: '14:00' },
      {
        cnName: '坐海边的火车去小樽',
        enName: 'By Train to Otaru',
        stops: '小樽运河 步行> 寿司屋通小店 步行> 音乐盒堂 火车> 大通温泉酒店',
      },
      { stops: '白色恋人公园 公交> 二条市场海鲜饭' },
    ],
  },
];
