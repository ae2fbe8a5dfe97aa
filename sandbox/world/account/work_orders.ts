/*
 * Sample tickets of the main user, in a short form that `makeWorkOrders` completes with an id, an
 * owner, a time and addresses for pictures and video. Ids follow from the position: of six entries
 * the first gets 2006 and the last 2001. A new ticket therefore goes on top, where it leaves the
 * other ids as they are.
 */
import type { PictureKind } from '../../media/addresses';
import type { WorkOrder } from './types';

interface WorkOrderSource extends Pick<WorkOrder, 'content' | 'status' | 'reply' | 'sourcePage'> {
  /**
   * Counted back from the moment the world is made. It is also part of the name from which the
   * pictures are chosen.
   */
  hoursAgo: number;
  /**
   * Left out, the ticket gets an empty list of images.
   */
  pictures?: PictureKind[];
  /**
   * Left out, `videoUrl` becomes an empty string.
   */
  hasVideo?: boolean;
}

/** What the main user has told the operator, newest first. */
export const workOrders: WorkOrderSource[] = [
  {
    hoursAgo: 3,
    content: '从机场接到车以后，路书第一天的导航把我们带到了旧的还车点，多绕了二十分钟。麻烦核对一下坐标。',
    pictures: ['road', 'map'],
    status: 0,
    reply: '',
    sourcePage: '路书详情-冰岛环岛12日',
  },
  {
    hoursAgo: 52,
    content:
      '观景台的步道在维修，只能走到一半。现场贴了告示，说大约三周后恢复。\n另外入口的停车场现在收费了，小车每次30元，可以更新到地点介绍里，后来的人好提前安排。',
    pictures: ['canyon', 'lake', 'road', 'document', 'mountain'],
    hasVideo: true,
    status: 1,
    reply: '',
    sourcePage: 'POI详情-喀纳斯湖',
  },
  {
    hoursAgo: 130,
    content: '记账里能不能加上“过路费”这一类？自驾的时候几乎每天都有。',
    status: 2,
    reply:
      '您好，感谢建议！“过路费”会随下个版本加到记账分类里。在那之前可以先记在“交通”下，并在备注里写明，之后能按备注找到。',
    sourcePage: '个人中心-意见反馈',
  },
  {
    hoursAgo: 410,
    content: '下载好的路书在没有信号的山里也能打开，帮了大忙。给你们点赞！',
    pictures: ['snow'],
    status: 3,
    reply: '谢谢您的鼓励，也谢谢这张照片！祝您一路平安。',
    sourcePage: '个人中心-意见反馈',
  },
  {
    hoursAgo: 1_300,
    content: '餐厅搬家了，新地址在老店往东两百米的巷子里。',
    pictures: ['lane', 'dish'],
    status: 2,
    reply: '已核实并更新了地址和地图位置，多谢您提醒。',
    sourcePage: 'POI详情-沙洲夜市',
  },
  {
    hoursAgo: 2_700,
    content: '字体调到最大以后，首页的按钮文字有点挤。',
    status: 3,
    reply: '这个问题已在新版本中修复，请更新后再试试。',
    sourcePage: '个人中心-意见反馈',
  },
];
