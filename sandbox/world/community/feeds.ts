/** What users wrote under trips, newest first; a reply answers the message, or the named writer's reply before it. */
export interface FeedSource {
  trip: string;
  by: string;
  hoursAgo: number;
  content: string;
  replies?: [by: string, hoursAgo: number, content: string, to?: string][];
}

export const feeds: FeedSource[] = [
  {
    trip: '冰岛环岛自驾10日',
    by: '阿树在路上',
    hoursAgo: 5,
    content: '刚走完回来，第四天确实要早出发。冰河湖日落是全程最好的一小时，别在路上浪费时间。',
    replies: [
      ['山野慢行', 4, '请问九月底第四天几点天黑？'],
      ['阿树在路上', 4, '七点半左右，六点前一定要到湖边。', '山野慢行'],
      ['路书设计师小满', 2, '感谢反馈，已经把出发时间提前了半小时。'],
    ],
  },
  {
    trip: '冰岛环岛自驾10日',
    by: '一颗青柠',
    hoursAgo: 31,
    content: '两个女生，两驱小车，六月走完没有问题。风最大的是半岛西端，下车先试门。',
  },
  {
    trip: '冰岛环岛自驾10日',
    by: '退休以后',
    hoursAgo: 96,
    content: '我们老两口把十天拉成了十四天，东部峡湾多住了两晚，一点不累。',
    replies: [['北纬六十六度', 90, '东部人最少，选得好！']],
  },
  {
    trip: '冰岛环岛自驾10日',
    by: '盐汽水',
    hoursAgo: 170,
    content: '番茄餐厅真的要订，我们没订，只能闻着味道吃面包。',
  },
  {
    trip: '伊犁环线自驾8日',
    by: '林间鹿',
    hoursAgo: 9,
    content: '赛里木湖住一晚是对的，早上六点只有我们和一群牛。',
    replies: [
      ['南方的雪', 7, '营地晚上冷吗？'],
      ['林间鹿', 6, '有电热毯，里面二十度，外面三度。', '南方的雪'],
    ],
  },
  {
    trip: '伊犁环线自驾8日',
    by: '老周的后备箱',
    hoursAgo: 52,
    content: '独库北段昨天下午落石封了两小时，大家留一天机动。',
  },
  {
    trip: '伊犁环线自驾8日',
    by: '带娃看世界的陈妈',
    hoursAgo: 130,
    content: '孩子最喜欢六星街的冰淇淋，第二天又绕回去吃了一次。',
  },
  {
    trip: '青甘大环线8日',
    by: '赵同学不迷路',
    hoursAgo: 14,
    content: '莫高窟A票没抢到，当天早上八点现场排到了应急票，也很好看。',
    replies: [
      ['山野慢行', 12, '应急票能看几个洞窟？'],
      ['赵同学不迷路', 11, '四个，一个半小时。', '山野慢行'],
    ],
  },
  {
    trip: '青甘大环线8日',
    by: '一颗青柠',
    hoursAgo: 75,
    content: '翡翠湖下午三点颜色最好，早上去是灰的。',
  },
  {
    trip: '川西小环线5日',
    by: '盐汽水',
    hoursAgo: 26,
    content: '第一次上高原，按这个顺序走，全家都没有高反。',
  },
  {
    trip: '新西兰南岛环线12日',
    by: '胶片与咖啡',
    hoursAgo: 40,
    content: '米尔福德下了一天雨，数到四十多条瀑布就不数了。',
  },
  {
    trip: '滇西北经典8日',
    by: '南方的雪',
    hoursAgo: 61,
    content: '飞来寺住两晚，第二天早上终于等到了。',
    replies: [['林间鹿', 58, '我们四十五天后去，沾沾好运！']],
  },
  {
    trip: '十月川西，第一次看见贡嘎',
    by: '林间鹿',
    hoursAgo: 1_400,
    content: '新都桥那张雪山太美了，用的什么镜头？',
    replies: [['山野慢行', 1_390, '就是手机，靠在车顶上拍的。']],
  },
  {
    trip: '十月川西，第一次看见贡嘎',
    by: '老周的后备箱',
    hoursAgo: 1_210,
    content: '下次走大环线，叫上我。',
  },
  {
    trip: '青甘大环线，带爸妈慢慢走',
    by: '一颗青柠',
    hoursAgo: 20,
    content: '叔叔把鞋套穿反那张可以当封面了。',
    replies: [['山野慢行', 19, '他不同意，哈哈。']],
  },
  {
    trip: '一个人和一条独库公路',
    by: '赵同学不迷路',
    hoursAgo: 300,
    content: '看完这份路书，我把年假改到了七月。',
  },
];
