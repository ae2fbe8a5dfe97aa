import type { ChatLine } from './chat';

/** What travellers keep asking about a place, and what others answer. */
const exchanges: [question: string, answer: string][] = [
  ['今天人多吗？', '早上九点前不用排队[OK]'],
  ['停车方便吗？', '门口就能停，节假日早点去'],
  ['带老人去合适吗？', '可以，走得慢一点，中午避开太阳'],
  ['附近有加油站吗？', '进去之前先加满，里面没有[抱拳]'],
];
const travellers = ['南方的雪', '赵同学不迷路', '一颗青柠', '山野慢行', '盐汽水'];
const regulars = ['老周的后备箱', '林间鹿', '退休以后', '阿树在路上'];

/** Talk that reaches back for months. */
export const olderTalk = (places: readonly string[]): ChatLine[] =>
  exchanges.flatMap(([question, answer], round) =>
    places.flatMap((place, i): ChatLine[] => [
      [travellers[(i + round) % travellers.length] as string, `${place}${question}`],
      [regulars[(i + round) % regulars.length] as string, `${place}：${answer}`],
    ]),
  );
