/*
 * Supplies the ready-made trips in Norway, one through the western fjords and one from Lofoten to
 * Tromsø. Both are plain data: a description, labels and figures, then the days in the order of
 * travel, each with its route in a single string.
 */
import type { TripSource } from '../sources';

export const norwayTrips: TripSource[] = [
  {
    name: '挪威峡湾自驾9日',
    cover: 'sea',
    labelCity: '奥斯陆进奥勒松出',
    labelArea: ['西部峡湾'],
    labelPlay: ['峡湾', '观景公路', '火车'],
    note: '五月下旬到九月走，山路都已开放。把最窄的峡湾留给船，把最陡的山坡留给火车，其余的自己开。',
    peopleCount: 1526,
    likes: 887,
    hot: true,
    days: [
      { stops: '维格兰雕塑公园 > 奥斯陆歌剧院 步行> 蒙克博物馆 步行> 峡湾码头酒店', startTime: '12:00' },
      {
        cnName: '八百岁的木头教堂',
        enName: 'Borgund Stave Church',
        stops: '博尔贡木板教堂 > 斯泰加斯坦观景台 > 峡湾尽头旅馆',
        startTime: '08:30',
        tips: '途中经过二十四公里长的隧道，里面有三处蓝色灯光的休息洞。',
      },
      {
        cnName: '坐船出去，坐火车上山',
        enName: 'Fjord and Railway',
        stops: '弗洛姆铁路 步行> 维京酒馆 轮渡> 纳柔依峡湾 > 峡湾尽头旅馆',
      },
      { stops: '斯泰恩谷瀑布 > 布吕根木屋 步行> 卑尔根鱼市 步行> 布吕根仓库酒店' },
      { cnName: '雨城的晴天', enName: 'Bergen', stops: '弗洛伊恩山 步行> 布吕根木屋 步行> 布吕根仓库酒店' },
      {
        cnName: '北上，穿过冰川边缘',
        enName: 'North along the Glaciers',
        stops: '松达尔午餐@7.1,61.23 > 斯特林酒店@6.72,61.905',
        startTime: '08:30',
      },
      {
        cnName: '盖朗厄尔的七姐妹',
        enName: 'Geiranger',
        stops: '达尔斯尼巴 > 七姐妹瀑布 > 巧克力小屋 步行> 峡湾露营小屋',
      },
      {
        cnName: '老鹰之路，精灵之路',
        enName: 'Eagle Road and Trollstigen',
        stops: '老鹰之路观景台 > 精灵之路 > 灯塔街酒店',
      },
      {
        cnName: '海上起伏的公路',
        enName: 'The Atlantic Road',
        stops: '大西洋之路 > 阿克斯拉山 > 鳕鱼干小馆 步行> 灯塔街酒店',
      },
    ],
  },
  {
    name: '罗弗敦到特罗姆瑟6日',
    cover: 'island',
    labelCity: '罗弗敦进特罗姆瑟出',
    labelArea: ['罗弗敦', '北极圈'],
    labelPlay: ['渔村', '极光', '摄影'],
    note: '九月中旬最值得来：有秋色、有极光，还没有封路。渔夫小屋只有几十间，越早订越好。',
    peopleCount: 974,
    likes: 641,
    days: [
      {
        stops: '斯沃尔韦尔游客中心 步行> 码头鳕鱼汉堡 > 亨宁斯韦尔 > 斯沃尔韦尔酒店@14.567,68.235',
        startTime: '13:00',
      },
      { cnName: '一路向西到雷讷', enName: 'West to Reine', stops: '维京博物馆 > 豪克兰海滩 > 雷讷渔村 > 渔夫小屋' },
      {
        cnName: '什么也不做的一天',
        enName: 'A Day of Nothing',
        stops: '雷讷渔村 > 奥镇面包房@12.983,67.88 > 渔夫小屋',
        startTime: '10:00',
      },
      {
        cnName: '离开群岛',
        enName: 'Off the Islands',
        stops: '亨宁斯韦尔 > 纳尔维克酒店@17.43,68.44',
        tips: '全天三百多公里，海边风大，过桥时握稳方向盘。',
      },
      {
        cnName: '北极之门',
        enName: 'Gateway to the Arctic',
        stops: '北极大教堂 > 特罗姆瑟缆车 > 追极光小团 > 港口极地酒店',
      },
      { stops: '北极热狗亭 步行> 港口极地酒店' },
    ],
  },
];
