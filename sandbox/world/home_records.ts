/*
 * Turns the written source of a tour into the full record that the home page answers from. Dates
 * are stored in the source as days from now, so the same source gives fresh departures whenever it
 * is built. Texts on cost and orders are shared by all tours and wrapped in HTML here.
 */
import { picture, poster, video } from '../media/addresses';
import { dateAfter } from './dates';
import type { TourSource } from './home/tours';
import { uid } from './ids';
import type { Tour } from './types';

const list = (...items: string[]) => `<ul>${items.map(item => `<li>${item}</li>`).join('')}</ul>`;

export function makeTour(source: TourSource, now: Date): Tour {
  const { name, days } = source;
  // Ids are derived from names, so renaming a tour changes its id, and the destination must be
  // spelled as in its own record. Prices go from yuan to hundredths: 12800 becomes 1280000. The
  // first day counts, so a tour of 8 days starting in 10 ends in 17.
  return {
    groupRouteUid: uid('tour', name),
    countryUid: uid('destination', source.destination),
    categorize: source.categorize,
    name,
    coverImage: picture(source.cover, name),
    place: source.place.join(','),
    label: source.label,
    topVideo: source.hot ? video(name) : undefined,
    topImageList: [source.cover, ...source.pictures].map((kind, index) => picture(kind, `${name}-${index + 1}`)),
    dateList: source.dates.map(([startsIn, yuan, full, label]) => ({
      startDate: dateAfter(now, startsIn),
      endDate: dateAfter(now, startsIn + days.length - 1),
      state: full ? '已满团' : undefined,
      price: yuan * 100,
      label,
    })),
    detailPageList: [
      poster(picture('map', `${name}-路线`), '路线一览', source.place.join(' → ')),
      ...source.pictures.map((kind, i) => {
        // The first picture belongs to the second day, the next to the third. A tour therefore
        // needs more days than pictures, or this destructuring throws.
        const [title, , text] = days[i + 1] as TourSource['days'][number];
        return poster(picture(kind, `${name}-亮点`), title, text);
      }),
    ],
    dayList: days.map(([dayName, dayTraffic, dayDesc]) => ({ dayName, dayTraffic, dayDesc })),
    costInclude: list(
      `${days.length - 1}晚住宿，两人一间`,
      '行程所列车辆、保险和燃油',
      '全程领队服务与对讲机',
      '每日早餐，欢迎晚餐一次',
    ),
    costExclude: list('往返大交通', '未列明的午餐和晚餐', '自费项目与个人消费', '单人入住的房差'),
    carInfo: `<p>${source.car}</p><p>司机需持有效驾照满一年，取车时由领队陪同验车。</p>`,
    orderInfo: list(
      '付款后一小时内，顾问会通过微信与你确认',
      '出发前30天以上取消，全额退款；15至29天退70%；7至14天退50%',
      '未达到最低成团人数时，可改期或全额退款',
    ),
    hot: source.hot === true,
  };
}
