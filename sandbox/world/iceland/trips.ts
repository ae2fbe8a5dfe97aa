/*
 * Supplies the ready-made trips in Iceland: a long ring route, a winter trip along the south coast
 * and a short one for families in the west. It is plain data, with each trip holding its own
 * description, labels, figures and days. The trips draw on many of the same places, and a place is
 * referred to by its name inside the string of stops. The order of the days is the order of
 * travel, and the order within a string is the order of the visits.
 */
import type { TripSource } from '../sources';

/**
 * In stops, > leads from one place to the next, and 步行 right before it marks a walk. The airport
 * carries its position after @, longitude first and negative in the west: -22.605,63.985. It
 * occurs in two trips, so a change of position has to be made in both. Each day ends at a lodging,
 * which the next day does not repeat as its first stop. A second night shows as the same last
 * name, as with 峡湾山坡旅馆 on days seven and eight. Tips and startTime are optional, and each trip has
 * as many days as its name says.
 */
export const icelandTrips: TripSource[] = [
  {
    name: '冰岛环岛自驾10日',
    cover: 'river',
    labelCity: '雷克雅未克往返',
    labelArea: ['环岛', '南岸', '北部'],
    labelPlay: ['环岛自驾', '冰川瀑布', '地热温泉'],
    note: '一号公路顺时针走，最精彩的南岸放在体力最好的前半程。每天开车不超过五小时，留出了两个可以随天气调换的下午。',
    peopleCount: 3268,
    likes: 1842,
    hot: true,
    days: [
      {
        cnName: '落地冰岛，先泡蓝湖',
        enName: 'Arrival and the Blue Lagoon',
        stops: '凯夫拉维克机场@-22.605,63.985 > 蓝湖温泉 > 哈尔格林姆斯大教堂 步行> 海风羊肉汤 步行> 港湾老仓库酒店',
        tips: '航班多在下午到达，蓝湖请订落地两小时之后的时段。',
        startTime: '15:00',
      },
      {
        cnName: '黄金圈经典一日',
        enName: 'The Golden Circle',
        stops: '辛格维利尔国家公园 > 盖歇尔间歇泉 > 黄金瀑布 > 番茄温室餐厅 > 草地农庄旅馆',
        tips: '番茄餐厅只做午市，提前一周订位；订不到就先去餐厅再看瀑布。',
      },
      {
        cnName: '瀑布一个接一个',
        enName: 'Waterfalls of the South Coast',
        stops: '塞里雅兰瀑布 > 斯科加瀑布 > 迪霍拉里海角 > 雷尼斯黑沙滩 > 黑沙海景酒店',
        tips: '两处瀑布都会湿身，换洗衣物放在车里最上面。',
      },
      {
        cnName: '苔藓峡谷与冰川脚下',
        enName: 'Canyon and Glacier',
        stops: '维克教堂 > 羽毛河峡谷 > 斯瓦蒂瀑布 > 杰古沙龙冰河湖 步行> 钻石沙滩 > 冰川脚下旅馆',
        tips: '今天车程最长，早上八点半前出发，日落正好在冰河湖。',
        startTime: '08:30',
      },
      {
        cnName: '东部峡湾慢慢开',
        enName: 'Eastfjords',
        stops: '蝙蝠山 > 塞济斯菲厄泽彩虹路 > 湖畔农庄酒店',
        tips: '峡湾路段弯多风大，途中小镇都有加油站，不必赶。',
      },
      {
        cnName: '石柱峡谷到地热荒原',
        enName: 'Basalt Canyon to Mývatn',
        stops: '斯图拉吉尔峡谷 > 黛提瀑布 > 克维尔地热区 > 米湖天然浴池 > 火山湖小木屋',
      },
      {
        cnName: '火山湖和众神的瀑布',
        enName: 'Mývatn and Goðafoss',
        stops: '黑色城堡熔岩 > 地热黑麦面包房 > 众神瀑布 > 阿克雷里教堂 步行> 红心冰淇淋店 > 峡湾山坡旅馆',
      },
      {
        cnName: '出海看鲸，留半天发呆',
        enName: 'Whales of Húsavík',
        stops: '侯萨维克观鲸 > 阿克雷里植物园 > 峡湾山坡旅馆',
        tips: '观鲸看海况，船公司早上七点会发短信确认。',
      },
      {
        cnName: '穿过北部，去看草帽山',
        enName: 'To Snæfellsnes',
        stops: '阿克雷里港口超市 > 草帽山 > 渔村海边小屋',
        tips: '全天约四百公里，中午在布伦迪欧斯休息一小时。',
        startTime: '08:30',
      },
      {
        cnName: '半岛一圈，回到首都',
        enName: 'Around the Peninsula and Back',
        stops: '黑珍珠海滩 > 阿尔纳斯塔皮海岸 > 码头鱼汤 > 布迪尔黑教堂 > 哈帕音乐厅 步行> 港湾老仓库酒店',
      },
    ],
  },
  {
    name: '冰岛南岸追光5日',
    cover: 'snow',
    labelCity: '雷克雅未克往返',
    labelArea: ['南岸'],
    labelPlay: ['极光', '蓝冰洞', '冬季'],
    note: '只有五天也能看到冰岛最好的一面。冬季白天短，每天只排三四个点，晚上留给极光。',
    peopleCount: 1985,
    likes: 903,
    days: [
      {
        cnName: '首都与黄金圈',
        enName: 'Reykjavík and the Golden Circle',
        stops: '凯夫拉维克机场@-22.605,63.985 > 辛格维利尔国家公园 > 盖歇尔间歇泉 > 黄金瀑布 > 草地农庄旅馆',
      },
      {
        cnName: '南岸瀑布到黑沙滩',
        enName: 'South Coast to Vík',
        stops: '塞里雅兰瀑布 > 斯科加瀑布 > 雷尼斯黑沙滩 > 黑沙海景酒店',
        tips: '冬季四点就天黑，黑沙滩请在三点前到。',
      },
      {
        cnName: '走进一块蓝冰',
        enName: 'Inside the Ice',
        stops: '瓦特纳蓝冰洞 > 杰古沙龙冰河湖 步行> 钻石沙滩 > 码头海螯虾馆 > 冰川脚下旅馆',
        startTime: '08:00',
      },
      {
        cnName: '原路折返，补拍日出',
        enName: 'Sunrise and the Way Back',
        stops: '蝙蝠山 > 斯瓦蒂瀑布 > 羽毛河峡谷 > 黑沙海景酒店',
      },
      {
        cnName: '回到雷克雅未克',
        enName: 'Back to Reykjavík',
        stops: '迪霍拉里海角 > 珍珠楼 > 老港热狗摊 步行> 港湾老仓库酒店',
      },
    ],
  },
  {
    name: '冰岛西部亲子3日',
    cover: 'mountain',
    labelCity: '雷克雅未克往返',
    labelArea: ['西部'],
    labelPlay: ['亲子', '海岸小镇'],
    note: '一天不超过三小时车程，每站都有卫生间和热饮，六岁以上的孩子都能走完。',
    peopleCount: 846,
    likes: 327,
    days: [
      {
        cnName: '冰洞和热狗',
        enName: 'Perlan and Hot Dogs',
        stops: '珍珠楼 > 哈帕音乐厅 步行> 老港热狗摊 步行> 港湾老仓库酒店',
        startTime: '10:00',
      },
      {
        cnName: '把冰岛缩小的半岛',
        enName: 'Iceland in Miniature',
        stops: '布迪尔黑教堂 > 阿尔纳斯塔皮海岸 > 码头鱼汤 > 草帽山 > 渔村海边小屋',
      },
      {
        cnName: '泡一池蓝色的水再回家',
        enName: 'Blue Lagoon before the Flight',
        stops: '黑珍珠海滩 > 蓝湖温泉 > 港湾老仓库酒店',
      },
    ],
  },
];
