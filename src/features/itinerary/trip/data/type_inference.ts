import { placeType } from '../../../poi/data/place_types';
import type { TripPoiItem } from './trip_models';

/** Words in the names of hotels, and hotel brands. */
const hotelWords = [
  '酒店, 宾馆, 旅馆, 旅社, 招待所, 民宿, 客栈, 客房, 旅居, 宿舍, 公寓, 短租, 民居, 青年旅舍, 青旅, 住宿, 度假村',
  '会所, 山庄, 别墅, 温泉酒店, 度假酒店, 精品酒店, 星级酒店, 如家, 汉庭, 全季, 锦江之星, 7天, 格林豪泰, 维也纳',
  '桔子水晶, 亚朵, 希尔顿, 万豪, 香格里拉, 喜来登, 洲际, 凯悦, 皇冠假日, 假日酒店, 宜必思, 诺富特, 丽笙, 悦榕庄',
  '美居, 智选假日, 丽思卡尔顿, 四季酒店, 美团民宿, 途家, Airbnb, 爱彼迎, 榛果民宿, hotel, hostel, inn, motel',
  'resort, guesthouse, homestay, bnb, bed and breakfast, serviced apartment, lodging, accommodation',
  'capsule hotel, ryokan, pension, villa, dormitory, stay, hilton, marriott, sheraton, hyatt, intercontinental',
  'ritz-carlton, four seasons, holiday inn, crowne plaza, best western, radisson, novotel, mercure, sofitel',
  'ibis, fairmont, mandarin oriental, shangri-la, jw marriott, st regis, park hyatt, westin, airbnb, expedia',
  'booking, vrbo, agoda, hostelworld, tujia, hotels',
].flatMap(line => line.toLowerCase().split(', '));

/** Also finds the words inside longer ones. */
function looksLikeHotel(name = ''): boolean {
  const lower = name.toLowerCase();
  return hotelWords.some(word => lower.includes(word));
}

type Place = Pick<TripPoiItem, 'cnName' | 'enName' | 'poiUid'> & { type?: number };

/** Whether a place looks like a hotel although the user has chosen another type. */
export const shouldSuggestHotelType = ({ cnName, enName, type }: Place) =>
  type !== placeType.stay && (looksLikeHotel(cnName) || looksLikeHotel(enName));

/** The type of a place as a stop. The operator's places have a reliable type; for others it may have to be guessed. */
export function resolveType({ type, ...place }: Place): number {
  if (place.poiUid?.trim()) return type ?? 0;
  if (type && type >= 1 && type <= 5) return type;
  return shouldSuggestHotelType(place) ? 2 : 5;
}
