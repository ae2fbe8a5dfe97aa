import type { TripSource } from '../sources';

export const yunnanTrips: TripSource[] = [
  {
    name: '滇西北经典8日',
    cover: 'lake',
    labelCity: '昆明进丽江出',
    labelArea: ['大理', '丽江', '香格里拉'],
    labelPlay: ['古镇', '雪山', '环湖骑行'],
    note: '从洱海到梅里雪山，海拔一点点往上走。梅里那一晚看不看得到金山都值得，星空从不失约。',
    peopleCount: 4485,
    likes: 2690,
    hot: true,
    days: [
      { stops: '滇池海埂大坝 > 建新过桥米线 > 翠湖边老宅酒店', startTime: '13:00' },
      {
        cnName: '风花雪月从这里数起',
        enName: 'Dali',
        stops: '崇圣寺三塔 > 大理古城 步行> 古城酸辣鱼 > 双廊海景白房子',
      },
      { cnName: '骑一圈洱海西岸', enName: 'Cycling the Erhai', stops: '喜洲古镇 > 洱海生态廊道 > 双廊海景白房子' },
      { cnName: '马帮留下的广场', enName: 'Shaxi to Lijiang', stops: '沙溪古镇 > 束河老院子' },
      {
        cnName: '雪山脚下蓝色的水',
        enName: 'Jade Dragon Snow Mountain',
        stops: '玉龙雪山 > 蓝月谷 > 丽江古城 > 腊排骨火锅 > 束河老院子',
      },
      {
        cnName: '金沙江最窄的地方',
        enName: 'Tiger Leaping Gorge',
        stops: '虎跳峡 > 独克宗古城 > 牦牛肉汤锅 > 独克宗藏式客栈',
      },
      {
        cnName: '翻过白马雪山等金山',
        enName: 'To Meili Snow Mountain',
        stops: '松赞林寺 > 白马雪山垭口@99.01,28.33 > 飞来寺观景台 > 飞来寺客栈@98.882,28.446',
        tips: '垭口海拔四千三，停车不超过十五分钟。',
      },
      {
        cnName: '日照金山，然后返程',
        enName: 'Golden Peaks and Back',
        stops: '飞来寺观景台 > 独克宗藏式客栈',
        startTime: '06:50',
      },
    ],
  },
  {
    name: '腾冲火山温泉4日',
    cover: 'oldtown',
    labelCity: '腾冲往返',
    labelArea: ['腾冲'],
    labelPlay: ['温泉', '古镇', '秋色'],
    note: '飞到腾冲，租一辆小车就够。每天只走两个地方，剩下的时间泡在自家院子的温泉里。',
    peopleCount: 1093,
    likes: 583,
    days: [
      { stops: '和顺古镇 > 和顺柏联温泉院', startTime: '14:00' },
      { cnName: '看大地煮鸡蛋', enName: 'Hot Sea', stops: '热海大滚锅 > 大救驾老店 > 和顺柏联温泉院' },
      {
        cnName: '满村黄叶',
        enName: 'Ginkgo Village',
        stops: '江东银杏村 > 北海湿地 > 和顺柏联温泉院',
        tips: '银杏只有十一月下旬到十二月初的两周，其他季节改去火山公园。',
      },
      { stops: '和顺古镇 > 大救驾老店' },
    ],
  },
  {
    name: '西双版纳雨林亲子5日',
    cover: 'forest',
    labelCity: '西双版纳往返',
    labelArea: ['西双版纳'],
    labelPlay: ['亲子', '雨林'],
    note: '孩子会记住王莲、野象和一整只烤鸡。植物园一定住一晚，夜游比白天更精彩。',
    peopleCount: 1642,
    likes: 870,
    days: [
      { stops: '勐泐大佛寺 > 告庄星光夜市 步行> 江边傣楼酒店', startTime: '14:00' },
      { cnName: '去敲大象家的门', enName: 'Wild Elephants', stops: '野象谷 > 曼飞龙烤鸡 > 江边傣楼酒店' },
      {
        cnName: '植物园的白天和黑夜',
        enName: 'Botanical Garden by Night',
        stops: '中科院热带植物园 > 植物园宾馆@101.26,21.925',
      },
      { cnName: '走在树冠上', enName: 'Canopy Walk', stops: '雨林徒步 > 江边傣楼酒店' },
      { stops: '告庄星光夜市' },
    ],
  },
];
