/*
 * Turns a trip into the two downloads, a PDF and a spreadsheet, each returned as a file name with
 * the content in base64.
 */
import { makePdf } from '../media/pdf';
import { makeSpreadsheet } from '../media/spreadsheet';
import type { Trip, TripDay, TripStop } from './types';

/**
 * The index is the `travelMode` of a stop, so the order must agree with the numbers of
 * `travelModes` in `trip_records.ts`.
 */
const modes = ['', '驾车', '公交', '步行', '骑行', '飞机', '轮船', '火车', '缆车'];
const legText = ({ travelMode = 1, distance, duration }: TripStop) =>
  distance === undefined ? '' : `${modes[travelMode]} ${distance}公里，约${duration}分钟`;

interface Languages {
  isChinese: boolean;
  isEnglish: boolean;
}

type Journey = Pick<Trip, 'name' | 'place' | 'author' | 'dayList'>;

/** The trip as a document, as the app downloads it. */
export function tripPdf(trip: Journey, { isChinese, isEnglish }: Languages) {
  // With both languages the names stand side by side; without Chinese, a missing English name
  // falls back to the Chinese one.
  const named = ({ cnName, enName }: TripDay | TripStop) =>
    [isChinese ? cnName : enName || cnName, isChinese && isEnglish && enName].filter(Boolean).join(' ');
  const days = trip.dayList.flatMap((day, index) => [
    '',
    `# ${isChinese ? `第${index + 1}天` : `Day ${index + 1}`} ${day.dayDate ?? ''} ${named(day)}`,
    day.dayTips ?? '',
    ...day.dayPoiList.flatMap(stop => [
      `◆ ${named(stop)}　${stop.address ?? ''}`,
      isChinese ? `　　${legText(stop)}` : '',
    ]),
  ]);
  const text = [`# ${trip.name}`, `${trip.place}　${trip.author}`, ...days].join('\n');
  // Missing tips and legs leave blank lines, which are collapsed here.
  return { name: `${trip.name}.pdf`, file: makePdf(text.replace(/\n\s*\n/g, '\n')).toString('base64') };
}

/**
 * One row a stop, so a day without stops has none.
 */
export function tripSheet(trip: Trip) {
  const rows = trip.dayList.flatMap((day, index) =>
    day.dayPoiList.map(stop => [index + 1, day.dayDate, stop.cnName, stop.enName, stop.address, legText(stop)]),
  );
  const file = makeSpreadsheet([['天', '日期', '地点', '英文名', '地址', '前往下一站'], ...rows]);
  return { name: `${trip.name}.xlsx`, file: file.toString('base64') };
}
