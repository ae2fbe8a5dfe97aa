import type { TripPoiItem } from './trip_models';

const kinds: Readonly<Record<number, string>> = {
  1: '景点',
  2: '住宿',
  3: '美食',
  4: '活动',
  5: '地点',
  6: '购物',
  7: '拍照',
  8: '交通',
  9: '其他',
  10: '讲解',
};

/** The kind of a stop in two Chinese characters. */
export const kindOf = ({ type }: TripPoiItem): string | undefined => kinds[type];
