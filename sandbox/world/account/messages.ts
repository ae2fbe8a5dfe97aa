/** Who liked a trip, newest first. */
export const tripLikes: [by: string, trip: string, hoursAgo: number][] = [
  ['南方的雪', '青甘大环线，带爸妈慢慢走', 2],
  ['赵同学不迷路', '十月川西，第一次看见贡嘎', 46],
  ['胶片与咖啡', '十月川西，第一次看见贡嘎', 820],
];

/** What the operator tells the main user, newest first. */
export const notices: [hoursAgo: number, content: string][] = [
  [1, '您有一笔纸质路书订单待支付，订单将为您保留24小时。'],
  [28, '一张200元自驾团优惠券已放入您的账户，可在“个人中心－优惠券”中查看。'],
  [330, '您的新西兰定制路书已由设计师小满完成，出发前如有变动，随时联系我们。'],
  [2_900, '欢迎来到栖岚驿旅行！先选一个想去的地方，我们陪您把它变成一份路书。'],
];
