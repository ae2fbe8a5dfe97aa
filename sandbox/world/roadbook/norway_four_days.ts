import { pdf, picture } from '../../media/addresses';
import type { RoadbookSource } from './source';

/** Two people in Norway by train, ship and car. The first day has nothing but a flight. */
export const norwayFourDays: RoadbookSource = {
  name: '挪威四日，把峡湾留给火车和船',
  subName: '奥斯陆 弗洛姆 卑尔根',
  cover: 'train',
  startsIn: 40,
  version: 2,
  type: 3,
  label: '火车,峡湾,两个人',
  travelLevel: 3,
  fitDate: '五月到九月；冬天火车照开，游船减半',
  tips: [
    '四天只有一天开车，其余交给火车和船，两个人都能看窗外。',
    '所有票都在预订单里，挪威查票看手机就行，出门前把屏幕亮度调高。',
  ],
  notices: ['弗洛姆铁路坐哪一边', '挪威峡湾自驾：轮渡、隧道与过路费'],
  packing: [
    ['护照和申根签证', '复印件放另一个包'],
    ['驾照原件与英文翻译件'],
    ['防风防水外套', '甲板上比岸上冷十度'],
    ['颈枕和眼罩', '第一晚睡在飞机上'],
    ['欧标圆孔转换插头'],
    ['保温杯', '火车上有免费热水'],
  ],
  documents: [
    { day: 1, name: '北京—奥斯陆往返机票', files: [pdf('奥斯陆往返机票行程单')], place: '北京首都机场' },
    { day: 2, name: '峡湾码头酒店 峡湾景双床房', files: [pdf('峡湾码头酒店确认单')], place: '峡湾码头酒店' },
    {
      day: 3,
      name: '卑尔根线与弗洛姆铁路车票',
      files: [pdf('卑尔根线火车票'), picture('document', '弗洛姆铁路乘车说明')],
      place: '奥斯陆中央车站',
    },
    { day: 3, name: '纳柔依峡湾游船 14:00', files: [pdf('纳柔依峡湾船票')], place: '纳柔依峡湾' },
    { day: 3, name: '峡湾尽头旅馆 山景双床房', files: [pdf('峡湾尽头旅馆确认单')], place: '峡湾尽头旅馆' },
    {
      day: 4,
      name: '电动车租赁合同、取车位置和保险卡',
      files: [pdf('卑尔根租车合同'), picture('document', '弗洛姆取车位置'), picture('document', '租车保险卡')],
    },
  ],
  days: [
    {
      cnName: '今晚睡在云上',
      enName: 'Overnight Flight',
      cover: 'city',
      startTime: '20:40',
      stops: '北京首都机场@116.588,40.08',
      tipList: ['晚饭请在家吃好，起飞后直接睡。九个小时后窗外就是芬兰的森林。'],
      notes: {
        北京首都机场: {
          enName: 'Beijing Capital Airport',
          tickets: [
            {
              kind: 'plane',
              number: 'PX 512',
              from: ['23:40', '北京首都 T3', 'PEK'],
              to: ['04:05', '赫尔辛基', 'HEL', 1],
            },
            {
              kind: 'plane',
              number: 'PX 903',
              from: ['07:45', '赫尔辛基', 'HEL', 1],
              to: ['08:15', '奥斯陆', 'OSL', 1],
            },
          ],
          tips: ['行李直挂奥斯陆，在赫尔辛基过边检，请预留四十分钟。'],
        },
      },
    },
    {
      cnName: '走上歌剧院的屋顶',
      enName: 'Oslo on Foot',
      cover: 'tower',
      startTime: '10:30',
      stops: '奥斯陆歌剧院 步行> 蒙克博物馆 > 食堂市集 > 维格兰雕塑公园 > 峡湾码头酒店',
      tipList: ['机场快线到市区二十二分钟，行李先寄存在酒店。', '今天只走路和坐电车，困了就回去睡一会儿。'],
      notes: {
        奥斯陆歌剧院: {
          actions: [[10, '从水边一直走到屋顶最高处', '20分钟']],
          tips: ['雨后大理石很滑，请走有凹槽的部分。'],
        },
        食堂市集: { intro: '午餐各点各的：她吃鳕鱼汤，你可以试试驯鹿肉丸。' },
        维格兰雕塑公园: { tips: ['“愤怒的小孩”在桥的左边第五个，摸他左手的人很多，已经发亮了。'] },
        峡湾码头酒店: { tips: ['明早的火车 08:35 开，前台六点起可以领打包早餐。'] },
      },
    },
    {
      cnName: '坐火车翻过高原，坐船进峡湾',
      enName: 'By Rail and Ship',
      cover: 'train',
      startTime: '08:00',
      stops: '奥斯陆中央车站@10.753,59.911 火车> 弗洛姆铁路 步行> 维京酒馆 轮渡> 纳柔依峡湾 轮渡> 峡湾尽头旅馆',
      cities: ['奥斯陆', '米达尔', '弗洛姆'],
      tipList: ['全程最值得早起的一天。座位都在左侧，风景也在左侧。'],
      notes: {
        奥斯陆中央车站: {
          enName: 'Oslo S',
          minutes: 25,
          tickets: [
            { kind: 'train', number: '61', from: ['08:35', '奥斯陆中央车站', ''], to: ['11:20', '米达尔', ''] },
            { kind: 'train', number: '1855', from: ['11:45', '米达尔', ''], to: ['12:40', '弗洛姆', ''] },
          ],
          tips: ['4 号站台，车厢号印在车门旁边。'],
          onTheWay: '弗洛姆',
        },
        弗洛姆铁路: { minutes: 55, actions: [[20, '肖斯瀑布停车五分钟，下车听水妖唱歌', '5']] },
        纳柔依峡湾: { tips: ['开船后先去左舷，四十分钟时换到右舷看山羊农场。'] },
        峡湾尽头旅馆: { intro: '房间朝着山，夜里能听见瀑布。晚餐厨房八点半关，请先入座再收拾行李。' },
      },
    },
    {
      cnName: '沿着峡湾开到雨城',
      enName: 'Driving to Bergen',
      cover: 'road',
      startTime: '09:00',
      stops: '斯泰加斯坦观景台 > 苹果农场午餐@6.56,60.32 > 斯泰恩谷瀑布 > 布吕根木屋 > 卑尔根机场@5.218,60.293',
      tipList: ['电车在沃斯充一次就够，正好喝杯咖啡。', '17:00 前还车，机场里有退税柜台。'],
      notes: {
        苹果农场午餐: {
          enName: 'Apple Farm Kitchen',
          type: 3,
          minutes: 60,
          intro:
            '哈当厄尔的苹果园从峡湾边一直长到雪线。英格丽德只在周末开六张桌子，菜单写在黑板上：自家羊肉、烤根菜，还有三种苹果汁让你们猜品种。\n我订了靠窗的那张，说是“小满的朋友”就好。',
          address: 'Hardangerfjordvegen 310, 5600 Norheimsund',
          phone: '+47 555 0168, +47 555 0169',
          pictures: ['dish', 'grassland', 'drink', 'lake'],
          tips: ['开车的人请喝不含酒精的那一种，瓶盖是绿色的。', '苹果汁可以买了带上飞机，要放托运行李。'],
        },
        斯泰恩谷瀑布: { tips: ['有一条路从瀑布背后穿过去，不会湿身。'] },
        布吕根木屋: { tips: ['门面后面的小巷才好看，走到底有一口老井。'] },
        卑尔根机场: {
          enName: 'Bergen Airport',
          tickets: [
            { kind: 'plane', number: 'PX 918', from: ['18:40', '卑尔根', 'BGO'], to: ['22:05', '赫尔辛基', 'HEL'] },
            {
              kind: 'plane',
              number: 'PX 511',
              from: ['23:50', '赫尔辛基', 'HEL'],
              to: ['14:05', '北京首都 T3', 'PEK', 1],
            },
          ],
        },
      },
    },
  ],
};
