import { decimalText } from '../../../utils/json';
import { isOnEarth } from '../../../utils/map_point';
import type { DestinationPoiBrief, DestinationPoiDetail } from './poi_models';

// Texts for the page of a place.

/** Replaces all kinds of line breaks, because some texts contain "\n" as two characters. */
export const multilineText = (text = '') => text.replace(/\\r\\n|\\n|\r\n|\r/g, '\n');

/** All phone numbers or websites in a text. */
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
/** "31.0, 121.5". Other apps may need another separator. '' if the position is not complete. */
export const coordinateText = (place: Coordinate, separator = ', ') =>
  isOnEarth(place) ? `${decimalText(place.lat)}${separator}${decimalText(place.lng)}` : '';

export const spendingText = ({ avePrice, goodsInfo }: DestinationPoiDetail) =>
  avePrice > 0 ? `${avePrice}${goodsInfo.inChina ? '元' : '当地币'}` : '';

export const sessionText = ({ actionTimeList, actionTimeRemark }: DestinationPoiDetail) =>
  [actionTimeList.join('、'), actionTimeRemark].filter(Boolean).join('\n');

/** The tags below the place's name. */
export const tagTexts = ({ grade, tags, altitude }: DestinationPoiDetail): string[] => [
  ...new Set([...(grade ? [grade] : []), ...tags]),
  ...(altitude ? [`海拔:${altitude}米`] : []),
];

/** "距此1.2公里". '' if the distance is missing or is not a number. */
export function distanceTag({ distance = '' }: DestinationPoiBrief): string {
  const [amount] = /[-+]?\d*\.?\d+/.exec(distance) ?? [];
  return distance.trim() && (amount === undefined || Number(amount) > 0) ? `距此${distance}` : '';
}

/** "350m" or "1.3km". '' if the distance is unknown. */
export function kilometresText(distance: number | undefined): string {
  if (distance === undefined) return '';
  return distance < 1 ? `${Math.round(distance * 1000)}m` : `${distance.toFixed(1)}km`;
}
