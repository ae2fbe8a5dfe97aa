/*
 * Draws three screens of a group tour: the departure dates, the offer to have the route
 * customised, and the day by day plan. Each builder passes its own fragments and marked areas to
 * `tour`, which adds the page bar and the shared footer. All positions are fixed numbers, so the
 * areas and the contents of the opened day must be moved along with the rows they belong to.
 */
import { box, disc } from '../canvas';
import { actionBar, pageBar } from './frames';
import {
  blue,
  button,
  card,
  faint,
  heading,
  icon,
  line,
  orange,
  pale,
  panel,
  paragraph,
  photo,
  type Spot,
  screen,
  soft,
  tags,
  words,
} from './parts';

const footer =
  actionBar(
    [
      ['House', '首页'],
      ['Share2', '分享'],
      ['Headset', '客服'],
    ],
    0,
    128,
  ) + button('立即报名', [136, 421, 94, 32], orange);

/**
 * The page bar and footer come after the parts, so they stay on top of anything that reaches into
 * their space.
 */
const tour = (parts: string[], ...spots: Spot[]) => screen([...parts, pageBar('自驾小团详情'), footer], ...spots);

/**
 * The last value marks a departure as full, which greys its date and price and changes the label
 * and colour of its button.
 */
const dates: [string, string, string, boolean][] = [
  ['5月2日—5月9日', '小长假 · 余4席', '¥6,980', false],
  ['5月16日—5月23日', '杏花季 · 余2席', '¥6,580', false],
  ['6月6日—6月13日', '已满团', '¥6,580', true],
  ['6月20日—6月27日', '赏花季 · 余6席', '¥7,280', false],
];

const startDates = () =>
  tour(
    [
      photo('grassland', '伊犁', [0, 42, 240, 96], 0),
      words('伊犁环线8日自驾小团', 12, 154, { size: 12, bold: true }),
      ...tags(['6人成团', '无购物', '领队同行'], 12, 168, -1),
      heading('近期出发', 204),
      ...dates.map(([date, about, price, isFull], i) => {
        // Rows are 46 apart: the fourth starts at 216 + 3 * 46 = 354 and its divider lies at 398.
        // The step 1 area, from 218 to 394, spans all four.
        const y = 216 + i * 46;
        return [
          words(date, 14, y + 14, { size: 10, bold: true, color: isFull ? faint : '#222' }),
          words(about, 14, y + 30, { size: 8, color: soft }),
          words(price, 168, y + 22, { size: 10.5, bold: true, color: isFull ? faint : orange, at: 'end' }),
          button(isFull ? '已满' : '报名', [180, y + 11, 46, 22], isFull ? '#dfe4ea' : blue),
          box(14, y + 44, 212, 1, line),
        ].join('');
      }),
    ],
    { area: [10, 218, 220, 176], step: 1 },
    { area: [88, 418, 36, 40], step: 2, isTapped: true },
  );

const ownRoute = () =>
  tour(
    [
      photo('lake', '赛里木湖', [0, 42, 240, 120], 0),
      words('伊犁环线8日自驾小团', 12, 180, { size: 12, bold: true }),
      words('¥6,580', 12, 202, { size: 13, color: orange, bold: true }),
      words('起/人', 62, 203, { size: 8, color: faint }),
      panel([12, 222, 216, 74], pale),
      disc(40, 259, 20, '#fff'),
      icon('UserRoundSearch', 40, 259, 22, blue),
      words('定制此路线，找定制师', 70, 244, { size: 10.5, bold: true }),
      words('路线咨询 行程详解', 70, 261, { size: 8, color: soft }),
      words('费用说明 1V1服务', 70, 275, { size: 8, color: soft }),
      button('去定制', [172, 262, 48, 24]),
      heading('行程概览', 318),
      photo('map', '伊犁', [12, 330, 216, 90], 8),
    ],
    { area: [12, 222, 216, 74], isTapped: true },
  );

const days: [string, string][] = [
  ['乌鲁木齐集合', '接机 · 欢迎晚餐'],
  ['赛里木湖', '乌鲁木齐 › 博乐  540公里'],
  ['霍城薰衣草', '博乐 › 伊宁  150公里'],
  ['喀拉峻草原', '伊宁 › 特克斯  130公里'],
];

const itinerary = () =>
  tour(
    [
      heading('行程参考', 58, '共8天'),
      ...days.map(([name, about], i) => {
        // The opened card is 182 high instead of 42, so the days after it move down by the
        // difference of 140. The tops are 72, 122, 312 and 362, which keeps a gap of 8 on both
        // sides of the opened card (122 + 182 = 304). The photo and text painted after the list
        // sit inside that card at fixed positions.
        const y = 72 + i * 50 + (i > 1 ? 140 : 0);
        const isOpen = i === 1;
        return [
          card([12, y, 216, isOpen ? 182 : 42]),
          button(`D${i + 1}`, [20, y + 12, 24, 17], i === 1 ? blue : '#a9cbfb'),
          words(name, 52, y + 14, { size: 10, bold: true }),
          words(about, 52, y + 30, { size: 8, color: soft }),
          icon(isOpen ? 'ChevronUp' : 'ChevronDown', 214, y + 21, 13, faint),
        ].join('');
      }),
      photo('lake', '赛里木湖 2', [20, 164, 200, 82]),
      paragraph('午后到达湖边，沿环湖公路慢慢开，傍晚在西岸的观景台等日落。', 20, 262, 23, { size: 8.5, color: soft }),
      icon('MapPin', 25, 294, 10, blue),
      words('住 博乐 · 湖畔酒店', 34, 294, { size: 8.5, color: blue }),
    ],
    { area: [12, 122, 216, 182], isTapped: true },
  );

export const tourScreens = { team_1: startDates, team_2: ownRoute, team_3: itinerary };
