import { twoDigits } from '../../../utils/two_digits';
import type { RoadbookDetail, RoadbookWeatherResponse } from './roadbook_models';

const typeLabels: Readonly<Record<number, string>> = {
  1: '跟队路书',
  2: '超级路书',
  3: '超级路书',
  4: '样例路书',
  5: '自由行路书',
};
export const bookTypeLabel = ({ type }: RoadbookDetail) => typeLabels[type] ?? '路书';

/** "环岛 · " and "南岸/北岸". The second name consists of places that are separated by spaces. */
export function bookTitle({ name, subName = '' }: RoadbookDetail): [string, string] {
  const start = name.trim();
  const places = subName.split(' ').filter(place => place.trim());
  return [start && places.length ? `${start} · ` : start, places.join('/')];
}

/** "5天4晚". */
export const dayAndNights = ({ dayNumber }: RoadbookDetail) => `${dayNumber}天${dayNumber - 1}晚`;

/** "DAY 05 | 2027-03-05 | 周五". Unknown parts are left out. */
export const dayLine = (number: number, ...dates: readonly string[]) =>
  [`DAY ${twoDigits(number)}`, ...dates.map(date => date.trim())].filter(Boolean).join(' | ');

interface TravelLevel {
  name: string;
  explanation: string;
}
const travelLevels: readonly TravelLevel[] = [
  { name: '度假级', explanation: '日均行车里程000-099公里，单日最长行车里程不超过150公里' },
  { name: '轻松级', explanation: '日均行车里程100-149公里，单日最长行车里程不超过300公里' },
  { name: '适中级', explanation: '日均行车里程149-249公里，单日最长行车里程不超过400公里' },
  { name: '紧凑级', explanation: '日均里程250-299公里，单日最长行车里程不超过600公里' },
  { name: '高强度', explanation: '日均里程300-399公里，单日最长行车里程不超过800公里' },
  { name: '铁人级', explanation: '日均里程400-699公里，单日最长里程行车不超过1000公里' },
];
/** The name and explanation of a travel level: how strenuous a journey is. */
export const travelLevelOf = (level = -1): TravelLevel =>
  travelLevels[level] ?? { name: '未设置', explanation: '暂未设置旅行节奏说明' };

type Temperatures = Pick<RoadbookWeatherResponse, 'tempMin' | 'tempMax'>;

/** "18~25°C", for the overview. */
export const temperatureRange = ({ tempMin = '--', tempMax = '--' }: Temperatures) =>
  `${tempMin === tempMax ? tempMin : `${tempMin}~${tempMax}`}°C`;
/** "18°/25°", for the days. */
export const dayAndNightTemperature = ({ tempMin = '--', tempMax = '--' }: Temperatures) =>
  tempMin === tempMax ? `${tempMin}°` : `${tempMin}°/${tempMax}°`;
