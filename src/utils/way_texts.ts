// How far and how long, in two styles. No way and no time are ''.

/** "450m" or "2km". */
export const shortDistance = (kilometres = 0) =>
  kilometres <= 0 ? '' : kilometres < 1 ? `${Math.round(kilometres * 1000)}m` : `${Math.round(kilometres)}km`;
/** "45min", "1h" or "1h30min". */
export const shortDuration = (minutes?: number) => durationText(minutes, 'h', 'min');

/** Finer, the shorter the way: "123公里", "12.3公里", "1.23公里". */
export const longDistance = (kilometres: number) =>
  `${kilometres.toFixed(kilometres >= 100 ? 0 : kilometres >= 10 ? 1 : 2)}公里`;
/** "45分钟", "1小时" or "1小时30分钟". */
export const longDuration = (minutes?: number) => durationText(minutes, '小时', '分钟');

function durationText(minutes = 0, hour: string, minute: string): string {
  if (minutes <= 0) return '';
  const [hours, rest] = [Math.floor(minutes / 60), minutes % 60];
  return (hours ? hours + hour : '') + (rest ? rest + minute : '');
}
