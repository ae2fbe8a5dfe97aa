import { decimalText } from '../../../utils/json';
import { isOnEarth } from '../../../utils/map_point';
import type { DestinationPoiBrief, DestinationPoiDetail } from './poi_models';

// What the page of a place writes about it.

/** Editors type line ends in several ways, some of them as "\n". */
export const multilineText = (text = '') => text.replace(/\\r\\n|\\n|\r\n|\r/g, '\n');

/** The phone numbers or websites in one text. */
export const contactsOf = (text = ''): string[] =>
  text
    .split(/[,，;；]/)
    .map(contact => contact.trim())
    .filter(Boolean);

export const isWebAddress = (text = '') => /^https?:\/\//i.test(text.trim());

export const belongText = ({ cityCnName, countryCnName }: DestinationPoiDetail) =>
  [cityCnName, countryCnName].filter(Boolean).join('/') || '暂无';

interface Coordinate {
  lat?: number;
  lng?: number;
}
/** "31.0, 121.5", or without the blank where another app takes it; '' when it is not known whole. */
export const coordinateText = (place: Coordinate, separator = ', ') =>
  isOnEarth(place) ? `${decimalText(place.lat)}${separator}${decimalText(place.lng)}` : '';

export const spendingText = ({ avePrice, goodsInfo }: DestinationPoiDetail) =>
  avePrice > 0 ? `${avePrice}${goodsInfo.inChina ? '元' : '当地币'}` : '';

export const sessionText = ({ actionTimeList, actionTimeRemark }: DestinationPoiDetail) =>
  [actionTimeList.join('、'), actionTimeRemark].filter(Boolean).join('\n');

/** What the place is known for, below its name. */
export const tagTexts = ({ grade, tags, altitude }: DestinationPoiDetail): string[] => [
  ...new Set([...(grade ? [grade] : []), ...tags]),
  ...(altitude ? [`海拔:${altitude}米`] : []),
];

/** "距此1.2公里"; '' for what is no distance, or none at all. */
export function distanceTag({ distance = '' }: DestinationPoiBrief): string {
  const [amount] = /[-+]?\d*\.?\d+/.exec(distance) ?? [];
  return distance.trim() && (amount === undefined || Number(amount) > 0) ? `距此${distance}` : '';
}

/** "350m", "1.3km"; '' when it is not known. */
export function kilometresText(distance: number | undefined): string {
  if (distance === undefined) return '';
  return distance < 1 ? `${Math.round(distance * 1000)}m` : `${distance.toFixed(1)}km`;
}
