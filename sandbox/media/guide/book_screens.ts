/*
 * Draws the trip book pages of the usage guide as SVG strings, 240 by 460 units each. Small
 * builders such as dayTabs, stop and leg return fragments; page builders list them in painting
 * order, and screen wraps the list and lights the given spots. Spots carry coordinates of their
 * own, so when a part moves, its spot in the closing table must move too. Sheets are laid over a
 * finished overview that is nested whole inside a second screen.
 */
import type { PictureKind } from '../addresses';
import { box, disc, group } from '../canvas';
import { weatherIcon } from '../weather_icons';
import { actionBar, pageBar, sheet } from './frames';
import { routeMap } from './maps';
import {
  type Area,
  blue,
  button,
  card,
  faint,
  ground,
  heading,
  type IconName,
  icon,
  line,
  orange,
  pale,
  panel,
  photo,
  type Spot,
  screen,
  soft,
  tall,
  words,
} from './parts';

/**
 * The order fixes the index that action takes: 0 share, 1 contents, 2 download, 3 edit. Four
 * entries across 240 units put the icons at x 30, 90, 150 and 210, and action counts on that
 * spacing: action(1) starts at 66 and is 48 wide, so its middle is 90. A fifth entry would shift
 * the icons away from the lit areas.
 */
const footer = actionBar([
  ['Share2', '分享'],
  ['List', '目录'],
  ['Download', '下载路书'],
  ['FilePenLine', '编辑路书'],
]);
/** The place of each action in the footer. */
const action = (index: number): Area => [index * 60 + 6, 417, 48, 40];

/**
 * The first label stands for the whole trip, so chosen equals the day number: 2 marks D2.
 */
const dayTabs = (chosen: number, y: number) =>
  box(0, y, 240, 28, '#fff') +
  ['概览', 'D1', 'D2', 'D3', 'D4', 'D5']
    .map((label, i) => {
      const x = 24 + i * 38;
      const isOn = i === chosen;
      const text = words(label, x, y + 12, { size: 10, bold: isOn, color: isOn ? blue : soft, at: 'middle' });
      return text + (isOn ? box(x - 8, y + 22, 16, 3, blue, 1, 1.5) : '');
    })
    .join('');

/**
 * Without spots it gives the plain page that overlaid uses as a backdrop. The map must come before
 * its button and icon, or it would cover them.
 */
export const overview = (...spots: Spot[]) =>
  screen(
    [
      photo('desert', '青甘大环线', [0, 0, 240, 104], 0),
      words('青甘大环线9日', 12, 74, { size: 15, color: '#fff', bold: true }),
      words('栖岚驿旅行路书', 12, 92, { size: 8, color: '#fff' }),
      dayTabs(0, 104),
      ...[
        ['总里程', '2460公里'],
        ['日均里程', '273公里'],
        ['游玩天数', '9天'],
      ].map(
        ([label = '', value = ''], i) =>
          words(value, 46 + i * 74, 146, { size: 11, bold: true, at: 'middle' }) +
          words(label, 46 + i * 74, 161, { size: 7.5, color: faint, at: 'middle' }),
      ),
      routeMap([12, 174, 216, 118], { hasNames: false }),
      button('　展开地图', [152, 264, 70, 21], '#fff', blue, 8.5),
      icon('Maximize2', 163, 274.5, 9, blue),
      ...(['lake', 'canyon', 'road'] as const).map((kind, i) => photo(kind, `沿途 ${i}`, [12 + i * 63, 304, 57, 46])),
      panel([201, 304, 27, 46], pale, 6),
      ...['更', '多', '风', '景'].map((letter, i) =>
        words(letter, 214.5, 312 + i * 10, { size: 8, color: blue, at: 'middle' }),
      ),
      panel([12, 362, 216, 40], '#fff7ee'),
      disc(32, 382, 12, orange),
      icon('Headphones', 32, 382, 13, '#fff'),
      words('旅途路上，有38条旅行讲解', 50, 375, { size: 9, bold: true }),
      words('茶卡｜为什么叫天空之镜', 50, 390, { size: 8, color: soft }),
      icon('Play', 214, 382, 13, orange),
      footer,
    ],
    ...spots,
  );

/** The lower part of the overview. */
const aboutTrip = (...spots: Spot[]) =>
  screen(
    [
      pageBar('青甘大环线9日'),
      dayTabs(0, 42),
      heading('城市攻略', 86, '查看全部 ›'),
      ...(
        [
          ['city', '西宁'],
          ['lake', '茶卡'],
          ['desert', '敦煌'],
        ] as [PictureKind, string][]
      ).map(
        ([kind, name], i) =>
          photo(kind, name, [12 + i * 74, 98, 68, 60]) +
          words(name, 46 + i * 74, 169, { size: 9.5, bold: true, at: 'middle' }) +
          words(`${5 - i}篇攻略`, 46 + i * 74, 182, { size: 7.5, color: faint, at: 'middle' }),
      ),
      card([12, 200, 216, 92]),
      photo('document', '路书', [20, 208, 56, 76]),
      icon('Printer', 92, 222, 14, blue),
      words('全彩打印此路书', 103, 222, { size: 10.5, bold: true }),
      words('铜版纸彩印，装订成册', 86, 241, { size: 8, color: soft }),
      button('去打印', [86, 256, 58, 24]),
      heading('行程安排', 314),
      ...['西宁 › 青海湖', '青海湖 › 茶卡', '茶卡 › 大柴旦'].map(
        (name, i) =>
          button(`D${i + 1}`, [12, 328 + i * 28, 24, 17], '#a9cbfb') +
          words(name, 44, 337 + i * 28, { size: 9.5, bold: true }) +
          words(`${150 + i * 95}公里`, 228, 337 + i * 28, { size: 8, color: faint, at: 'end' }),
      ),
      footer,
    ],
    ...spots,
  );

const tool = (Icon: IconName, label: string, y: number) =>
  panel([176, y, 56, 26], '#fff', 6) + icon(Icon, 186, y + 13, 10, blue) + words(label, 193, y + 13, { size: 8.5 });

/**
 * The flags tell the state that the map is in; the labels of the tools name the state that a tap
 * leads to.
 */
interface MapLook {
  hasNames?: boolean;
  isSatellite?: boolean;
}
/**
 * The land fills the whole page, but within keeps the pins between y 34 and 324. The highest lands
 * at 34 + 0.2 * 290 = 92 and the lowest at 34 + 0.82 * 290 = 271.8, clear of the tabs that end at
 * 46 and the tools that start at 300.
 */
const wholeMap = ({ hasNames = true, isSatellite }: MapLook, ...spots: Spot[]) =>
  screen(
    [
      routeMap([0, 0, 240, 460], { hasNames, isSatellite, within: [0, 34, 240, 290] }),
      box(0, 0, 240, 18, '#fff'),
      dayTabs(0, 18),
      tool('Route', hasNames ? '只看路线' : '显示景点', 300),
      tool('Satellite', isSatellite ? '普通地图' : '卫星地图', 332),
      tool('RotateCcw', '重置地图', 364),
      button('收起地图', [76, 414, 88, 30], '#fff', blue, 10),
    ],
    ...spots,
  );

const stop = (kind: PictureKind, name: string, about: string, y: number, notes: [IconName, string][]) => {
  const chips = notes.map(([Icon, label], i) => {
    // Chips are 46 wide with gaps of 4. The third runs from 176 to 222, inside the card's edge at
    // 228; a fourth would start at 226 and leave the card.
    const x = 76 + i * 50;
    return (
      panel([x, y + 38, 46, 16], pale, 8) +
      icon(Icon, x + 11, y + 46, 9, blue) +
      words(label, x + 19, y + 46, { size: 8, color: blue })
    );
  });
  return [
    card([12, y, 216, 62]),
    photo(kind, name, [18, y + 6, 50, 50]),
    words(name, 76, y + 14, { size: 10, bold: true }),
    words(about, 76, y + 28, { size: 8, color: soft }),
    ...chips,
  ].join('');
};
/**
 * Fits between two stops with 4 units free on either side: in day a stop ends at 230, the leg runs
 * from 234 to 256, and the next stop begins at 260.
 */
const leg = (Icon: IconName, text: string, y: number) =>
  box(30, y, 1.5, 22, '#a9cbfb') +
  icon(Icon, 46, y + 11, 11, blue) +
  words(text, 56, y + 11, { size: 8.5, color: soft });

const allNotes: [IconName, string][] = [
  ['BookOpenText', '攻略'],
  ['Headphones', '讲解'],
  ['Lightbulb', '贴士'],
];

/**
 * The height is used up: the last stop ends at 414, just where the footer begins.
 */
const day = (...spots: Spot[]) =>
  screen(
    [
      pageBar('青甘大环线9日'),
      dayTabs(2, 42),
      words('青海湖 › 茶卡', 12, 86, { size: 13, bold: true }),
      words('3月4日 周四', 12, 103, { size: 8.5, color: soft }),
      panel([140, 78, 88, 28], pale, 14),
      icon('Copy', 154, 92, 10, blue),
      words('复制到我的路书', 162, 92, { size: 8, color: blue }),
      panel([12, 116, 216, 40], ground),
      ...[
        ['西宁', '8~19°C', 101],
        ['青海湖', '3~14°C', 305],
        ['茶卡', '5~16°C', 100],
      ].map(([city, degrees, code], i) => {
        const x = 20 + i * 72;
        // Rows mix text and numbers, hence String and Number around the cells. As translate stands
        // before scale, the offset is in page units and is not shrunk with the icon.
        return (
          group([weatherIcon(Number(code))], `translate(${x - 3} 124)scale(.36)`) +
          words(String(city), x + 24, 130, { size: 8.5, bold: true }) +
          words(String(degrees), x + 24, 144, { size: 7.5, color: soft })
        );
      }),
      stop('lake', '青海湖二郎剑', '09:00 · 玩2小时', 168, allNotes),
      leg('Navigation', '驾车 152公里 · 2小时10分', 234),
      stop('lake', '茶卡盐湖', '14:00 · 玩3小时', 260, allNotes),
      leg('Footprints', '步行 1.2公里 · 15分钟', 326),
      stop('hotel', '盐湖小镇酒店', '18:30 · 住宿', 352, []),
      footer,
    ],
    ...spots,
  );

const contents = () =>
  screen(
    [
      pageBar('目录'),
      ...[
        ['D1 西宁', '塔尔寺', '莫家街'],
        ['D2 青海湖 › 茶卡', '青海湖二郎剑', '茶卡盐湖'],
        ['D3 茶卡 › 大柴旦', '水上雅丹', '翡翠湖'],
        ['D4 大柴旦 › 敦煌', 'U型公路', '鸣沙山月牙泉'],
      ].map(([title = '', ...places], i) => {
        // Cards are 90 high with gaps of 10, so the fourth ends at 444 and there is no room for a
        // fifth.
        const y = 54 + i * 100;
        return [
          card([12, y, 216, 90]),
          words(title, 22, y + 16, { size: 10.5, bold: true, color: blue }),
          box(22, y + 29, 196, 1, line),
          ...places.map(
            (place, n) =>
              disc(28, y + 45 + n * 26, 7, pale) +
              words(String(n + 1), 28, y + 45 + n * 26, { size: 8, color: blue, at: 'middle' }) +
              words(place, 42, y + 45 + n * 26, { size: 9.5 }),
          ),
        ].join('');
      }),
    ],
    { area: [20, 187, 200, 26], isTapped: true },
  );

/**
 * A sheet of 196 has its upper edge at 460 - 196 = 264. Rows start at 304, 350 and 396, the last
 * ending at 434, so a further row needs a higher sheet and new row positions.
 */
const downloads = () =>
  overlaid(
    [
      sheet('下载行程', 196),
      ...(
        [
          ['FileText', '中文·行程单(PDF)', orange],
          ['FileText', '中英文·行程单(PDF)', orange],
          ['FileSpreadsheet', '中英文·行程单(EXCEL)', '#19b67a'],
        ] as [IconName, string, string][]
      ).map(
        ([Icon, label, color], i) =>
          panel([14, 304 + i * 46, 212, 38], ground) +
          icon(Icon, 34, 323 + i * 46, 16, color) +
          words(label, 50, 323 + i * 46, { size: 10, bold: true }),
      ),
    ],
    { area: [14, 304, 212, 38], isTapped: true },
  );

const shares = () =>
  overlaid(
    [
      sheet('分享到', 140),
      ...(
        [
          ['MessageCircle', '微信好友', '#22c15e'],
          ['Sparkles', '朋友圈', '#f0b400'],
          ['Image', '海报', blue],
        ] as [IconName, string, string][]
      ).map(
        ([Icon, label, color], i) =>
          disc(48 + i * 72, 382, 21, color) +
          icon(Icon, 48 + i * 72, 382, 22, '#fff') +
          words(label, 48 + i * 72, 415, { size: 9, color: soft, at: 'middle' }),
      ),
    ],
    { area: [18, 356, 204, 72] },
  );

/** Something that rose over the overview. */
function overlaid(parts: string[], ...spots: Spot[]) {
  // The overview is a full svg element of 960 by 1840, which would appear four times too large
  // when nested. Without the g flag, replace changes just the first match, the root tag, and
  // leaves the sizes inside the drawing alone.
  const below = overview().replace(/ width="\d+" height="\d+"/, ` width="240" height="${tall}"`);
  // Spots go to the outer screen so that frames and hand lie above the sheet. The inner page gets
  // none, which also keeps the mask id "holes" from occurring twice.
  return screen([below, ...parts], ...spots);
}

/**
 * Values are functions, so a page is drawn when its entry is called. Those without a wrapper take
 * no arguments and set their own spots.
 */
export const bookScreens = {
  lushu_1_1: () => overview({ area: [152, 264, 70, 21], step: 1, isTapped: true }),
  lushu_1_2: () => wholeMap({}, { area: [4, 20, 232, 24], step: 2 }),
  lushu_2: () => wholeMap({}, { area: [176, 364, 56, 26], isTapped: true }),
  lushu_3_1: () => wholeMap({}, { area: [176, 300, 56, 26], step: 1, isTapped: true }),
  lushu_3_2: () => wholeMap({ hasNames: false }),
  lushu_4: () =>
    wholeMap({ isSatellite: true }, { area: [6, 54, 228, 234] }, { area: [176, 332, 56, 26], isTapped: true }),
  lushu_5: () => overview({ area: [12, 304, 216, 46], isTapped: true }),
  lushu_6: () => overview({ area: [12, 362, 216, 40], isTapped: true }),
  lushu_7: () => day({ area: [12, 116, 216, 40] }),
  lushu_8: () => aboutTrip({ area: [12, 76, 216, 112] }),
  lushu_9: () => day({ area: [28, 235, 160, 20], step: 1 }, { area: [28, 327, 160, 20], step: 2 }),
  // These areas lie on the two legs at 234 and 326 and must follow them if day is rearranged.
  lushu_10: () => day({ area: [74, 296, 150, 20], isTapped: true }),
  lushu_11_1: () => day({ area: action(1), step: 1, isTapped: true }),
  lushu_11_2: contents,
  lushu_12: () => day({ area: [140, 78, 88, 28], isTapped: true }),
  // The area ends below the limit in finger, so the hand is flipped and comes from above instead
  // of hanging off the page.
  lushu_13: () => overview({ area: action(3), isTapped: true }),
  lushu_14: () => aboutTrip({ area: [12, 200, 216, 92], isTapped: true }),
  lushu_15_1: () => day({ area: action(2), step: 1, isTapped: true }),
  lushu_15_2: downloads,
  lushu_16_1: () => aboutTrip({ area: action(0), step: 1, isTapped: true }),
  lushu_16_2: shares,
};
