import type { PictureKind } from '../../media/addresses';

/** What users wrote about places, newest first. */
export interface CommentSource {
  place: string;
  by: string;
  hoursAgo: number;
  rating: number;
  content: string;
  pictures?: PictureKind[];
  replies?: [by: string, hoursAgo: number, content: string, to?: string][];
}

export const comments: CommentSource[] = [
  {
    place: '杰古沙龙冰河湖',
    by: '阿树在路上',
    hoursAgo: 18,
    rating: 5,
    content: '傍晚七点到的，旅行团都走了，冰块互相碰撞的声音像风铃。海豹就在离岸二十米的冰上翻身。',
    pictures: ['lake', 'snow', 'animal'],
    replies: [
      ['山野慢行', 16, '请问停车费怎么付？'],
      ['阿树在路上', 15, '扫车位旁的二维码，一千克朗管一天，钻石沙滩也能停。', '山野慢行'],
      ['一颗青柠', 9, '原来通用，我付了两次……'],
      ['北纬六十六度', 6, '冬天来也好看，浮冰更蓝。'],
    ],
  },
  {
    place: '杰古沙龙冰河湖',
    by: '带娃看世界的陈妈',
    hoursAgo: 70,
    rating: 5,
    content: '孩子摸到了千年冰，舔了一口说没有味道。两栖船很稳，四岁以上都能坐。',
    pictures: ['ship'],
  },
  {
    place: '杰古沙龙冰河湖',
    by: '退休以后',
    hoursAgo: 140,
    rating: 4,
    content: '风大，帽子一定要系带子。咖啡车的热可可八百克朗，排了二十分钟。',
  },
  {
    place: '杰古沙龙冰河湖',
    by: '胶片与咖啡',
    hoursAgo: 420,
    rating: 5,
    content: '早上六点湖面没有一丝风，浮冰和倒影连成一个整圆。',
    pictures: ['lake', 'snow'],
  },
  {
    place: '雷尼斯黑沙滩',
    by: '盐汽水',
    hoursAgo: 33,
    rating: 4,
    content: '亲眼看见一道浪比别的多冲了三十米，一群人跑得鞋都湿了。千万看警示灯。',
    pictures: ['sea'],
    replies: [['林间鹿', 30, '这里真的不能背对大海。']],
  },
  {
    place: '蓝湖温泉',
    by: '一颗青柠',
    hoursAgo: 48,
    rating: 4,
    content: '抹好护发素再下水，我没抹，头发硬了三天。晚上八点场人少一半。',
    pictures: ['lake'],
  },
  {
    place: '赛里木湖',
    by: '林间鹿',
    hoursAgo: 12,
    rating: 5,
    content: '六月中旬，克勒涌珠的金莲花开满了，水是分层的蓝。环湖开了五个小时，其实九十公里。',
    pictures: ['lake', 'grassland', 'snow'],
    replies: [
      ['南方的雪', 10, '自驾票当天能买到吗？'],
      ['林间鹿', 9, '周末最好提前一天在小程序上买。', '南方的雪'],
    ],
  },
  {
    place: '赛里木湖',
    by: '老周的后备箱',
    hoursAgo: 90,
    rating: 5,
    content: '带了炉子在指定营地煮面，风把面吹飞了两根，值。',
    pictures: ['camp'],
  },
  {
    place: '赛里木湖',
    by: '退休以后',
    hoursAgo: 400,
    rating: 4,
    content: '观景点都有卫生间，对老人友好。就是没有树荫，帽子墨镜少不了。',
  },
  {
    place: '喀什古城',
    by: '胶片与咖啡',
    hoursAgo: 66,
    rating: 5,
    content: '住在古城里，晚上十一点巷子里还有孩子踢球。第二天请我吃了半个馕。',
    pictures: ['oldtown', 'street'],
  },
  {
    place: '茶卡盐湖',
    by: '山野慢行',
    hoursAgo: 22,
    rating: 5,
    content: '带爸妈来的，坐小火车进去，走了三百米就没人了。六点以后没有风，照片不用修。',
    pictures: ['lake', 'sea'],
    replies: [
      ['一颗青柠', 20, '求问鞋套在哪里买？'],
      ['山野慢行', 20, '门口十元一双，网上买两元。', '一颗青柠'],
    ],
  },
  {
    place: '茶卡盐湖',
    by: '赵同学不迷路',
    hoursAgo: 200,
    rating: 3,
    content: '中午去的，人多风大没有倒影。建议早晚去，别踩点打卡。',
  },
  {
    place: '莫高窟',
    by: '赵同学不迷路',
    hoursAgo: 15,
    rating: 5,
    content: '讲解员关掉手电的那两秒，洞里全黑，忽然明白画工当年靠的是什么光。',
    replies: [['退休以后', 13, '写得真好。']],
  },
  {
    place: '新都桥',
    by: '山野慢行',
    hoursAgo: 2_000,
    rating: 5,
    content: '十月二十日前后，杨树最黄。早上七点十分太阳翻过山，先亮雪山再亮树。',
    pictures: ['snow', 'river'],
  },
  {
    place: '亚丁景区',
    by: '林间鹿',
    hoursAgo: 110,
    rating: 5,
    content: '两天都进去了，第一天阴天看到云海，第二天三座雪山全开。',
    pictures: ['snow', 'lake'],
  },
  {
    place: '好牧羊人教堂',
    by: '阿树在路上',
    hoursAgo: 260,
    rating: 5,
    content: '凌晨两点，银河就在屋顶上。请大家关手电，后面有一排相机在曝光。',
    pictures: ['temple'],
  },
  {
    place: '富田农场',
    by: '一颗青柠',
    hoursAgo: 320,
    rating: 5,
    content: '早上七点四十到，拍了一小时没有别人。薰衣草冰淇淋淡淡的，不像香水。',
    pictures: ['grassland', 'dessert'],
  },
  {
    place: '洱海生态廊道',
    by: '盐汽水',
    hoursAgo: 55,
    rating: 4,
    content: '逆风骑了八公里，腿软。建议从喜洲往才村骑，下午顺风。',
    replies: [['南方的雪', 50, '救命的提示，谢谢！']],
  },
  {
    place: '雷讷渔村',
    by: '胶片与咖啡',
    hoursAgo: 500,
    rating: 5,
    content: '桥边的经典机位早上五点没有人，水面像玻璃。',
    pictures: ['island', 'mountain'],
  },
];
