/*
 * Writes the names on a map sheet: towns by rank, then lakes, places of the guide and, from zoom
 * 15, streets. All go through one Names object, which remembers the space already taken and drops
 * a name that would overlap. The order of the calls therefore decides which names survive.
 */
import type { Position } from 'geojson';
import type { Point } from '../world/types';
import { guidePlaces } from './guide_places';
import { lakes } from './lakes';
import { hash } from './noise';
import { colors, type Sheet, side } from './sheet';
import { blocksOn, spotOnStreet, type Town } from './towns';

/** The names of streets in the towns between two corners, the more particular regions first. */
const streetNames: [west: number, south: number, east: number, north: number, names: string][] = [
  [
    -25,
    63,
    -13,
    67,
    'Aðalgata,Hafnargata,Kirkjubraut,Skólavegur,Strandgata,Vesturgata,Austurvegur,Fjörugata,Sólvellir',
  ],
  [139, 41, 146, 46, '北一条通,南三条通,西五丁目通,駅前通,停車場線,公園通,港通,銀座通,神社通'],
  [4, 57, 32, 72, 'Storgata,Kirkegata,Strandgata,Havnegata,Skolegata,Parkveien,Fjordveien,Torggata,Sjøgata'],
  [
    25,
    35,
    45,
    43,
    'Atatürk Caddesi,Cumhuriyet Caddesi,İstiklal Sokak,Çarşı Sokak,Liman Caddesi,Bahçe Sokak,Kale Sokak',
  ],
  [73, 18, 135, 54, '人民路,翠湖路,学府街,中山路,文庙街,滨河路,老桥街,花园巷,钟楼街,新港路,广场路'],
  [
    -180,
    -90,
    180,
    90,
    'High Street,Church Street,Station Road,Park Road,Queen Street,Mill Lane,Victoria Street,Lake Road',
  ],
];
const streetNamesAt = ({ lng, lat }: Town): string[] => {
  const isThere = ([west, south, east, north]: (typeof streetNames)[number]) =>
    lng >= west && lng <= east && lat >= south && lat <= north;
  // The first region that holds the town wins: lng 10, lat 60 gets the list that begins with
  // Storgata. The last region spans the whole world and catches the rest.
  return (streetNames.find(isThere)?.[4] ?? '').split(',');
};

/** Writes names so that they do not overlap. The first names win. */
class Names {
  /**
   * Each entry holds the centre of a box, not its corner, and the full width and height in pixels
   * of the sheet.
   */
  private readonly taken: [x: number, y: number, width: number, height: number][] = [];

  constructor(private readonly sheet: Sheet) {}

  write(name: string, [lng, lat]: Position, { size = 22, color = colors.name, turn = 0, dot = '' }) {
    const { context } = this.sheet;
    const [x, y] = this.sheet.at([lng as number, lat as number]);
    context.font = `${size}px sans-serif`;
    const width = context.measureText(name).width + 12;
    // With a dot the name hangs below the spot, so its box moves down too, by 15.4 at size 22.
    const middle = dot ? y + size * 0.7 : y;
    // Two boxes are apart when their centres differ by more than half the sum of the widths, or of
    // the heights. Widths of 100 and 60 need more than 80. The turn of a name is not counted.
    const isFree = this.taken.every(
      ([left, top, wide, high]) =>
        Math.abs(left - x) > (wide + width) / 2 || Math.abs(top - middle) > (high + size * 1.7) / 2,
    );
    if (!isFree) return;
    this.taken.push([x, middle, width, size * 1.7]);
    // Shift and turn must not carry over to the next name.
    context.save();
    context.translate(x, y);
    context.rotate(turn);
    context.textAlign = 'center';
    context.textBaseline = dot ? 'top' : 'middle';
    context.strokeStyle = colors.halo;
    context.lineWidth = 5;
    // The halo goes first, or it would cover the letters.
    context.strokeText(name, 0, dot ? 10 : 0);
    context.fillStyle = color;
    context.fillText(name, 0, dot ? 10 : 0);
    if (dot) {
      context.beginPath();
      context.arc(0, 0, 6, 0, 2 * Math.PI);
      context.fillStyle = dot;
      context.fill();
      context.stroke();
    }
    context.restore();
  }
}

/** Sights, stays, food, activities, others. */
const dots = ['', '#3f9c5f', '#6b7fd0', '#e0803a', '#b85fa8', '#8a8a92'];

export function drawNames(sheet: Sheet, towns: Town[]) {
  const { zoom } = sheet;
  const names = new Names(sheet);
  // Sorts a copy, so the caller's list keeps its order. At zoom 9 ranks below 36 + 2 * 8 = 52
  // qualify; the size falls from 40 at rank 29 to 22 at rank 65.
  for (const town of towns.toSorted((a, b) => a.rank - b.rank))
    if (zoom < 15 && town.rank < 36 + (zoom - 7) * 8 && sheet.reaches(town, 200 / sheet.km))
      names.write(town.name, [town.lng, town.lat], { size: Math.max(22, 40 - (town.rank - 29) * 0.5) });
  for (const { name, line } of lakes)
    if (zoom > 8 && zoom < 14)
      names.write(name, line[Math.floor(line.length / 2)] as Point, { color: colors.waterName });
  // Places with a hotValue above 700 appear from zoom 11, the others from zoom 13.
  for (const { cnName, type, lng, lat, hotValue } of guidePlaces())
    if (zoom > (hotValue > 700 ? 10 : 12) && sheet.reaches({ lng, lat }, 250 / sheet.km))
      names.write(cnName, [lng, lat], { color: dots[type], dot: dots[type] });
  if (zoom < 15) return;
  for (const town of towns.filter(each => sheet.reaches(each, each.radius))) {
    const streets = streetNamesAt(town);
    for (const [column, row] of blocksOn(town, sheet.middle, side / sheet.km)) {
      // Names every second row at every fourth block, shifted from row to row: columns 0, 4, 8 in
      // row 0, but 2, 6, 10 in row 2.
      if (row % 2 || (column + row) % 4) continue;
      // The column plays no part, so a street keeps its name along its whole length.
      const name = streets[Math.floor(hash(row, Math.round(town.lng * 100)) * streets.length)] as string;
      const [from, to] = [spotOnStreet(town, column, row), spotOnStreet(town, column + 1, row)];
      // The angle is taken between points on the sheet, because the text is turned there and not
      // in degrees of the globe.
      const [[x, y], [toX, toY]] = [sheet.at(from), sheet.at(to)];
      const middle = [(from[0] + to[0]) / 2, (from[1] + to[1]) / 2];
      names.write(name, middle, { size: 20, turn: Math.atan2(toY - y, toX - x) });
    }
  }
}
