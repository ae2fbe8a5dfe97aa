/*
 * Draws the guide's pictures of the app's main tabs, with the article list and the trip filter, as
 * SVG strings. Page builders put fragments from the shared helpers into one list, where later
 * entries cover earlier ones, and screen turns the list into a picture with the given spots lit.
 * The table at the end pairs each picture's key with a function that draws it. Its areas repeat
 * positions from the pages by hand, so layout and spots have to be changed together.
 */
import type { PictureKind } from '../addresses';
import { box } from '../canvas';
import { listed, pageBar, searchBar, tabBar, tripCard } from './frames';
import { routeMap } from './maps';
import {
  blue,
  button,
  card,
  faint,
  ground,
  heading,
  type IconName,
  icon,
  line,
  pale,
  panel,
  photo,
  type Spot,
  screen,
  soft,
  tags,
  words,
} from './parts';

const entrances = (entries: [IconName, string][], y: number) =>
  entries
    .map(([name, label], i) => {
      // The page width is split evenly and each entry stands in the middle of its share: five
      // entries give 24, 72, 120, 168 and 216, three give 40, 120 and 200. Spots on single entries
      // rely on this, so adding one moves the others away from their spots.
      const x = (240 / entries.length) * (i + 0.5);
      return (
        panel([x - 13, y - 13, 26, 26], pale) +
        icon(name, x, y, 16, blue) +
        words(label, x, y + 22, { size: 7.5, color: soft, at: 'middle' })
      );
    })
    .join('');

/** Four destinations under a heading. */
const explored = (title: string, names: [PictureKind, string][], x: number) => [
  card([x, 306, 105, 112]),
  words(title, x + 8, 319, { size: 10, bold: true }),
  words('更多 ›', x + 97, 319, { size: 7.5, color: soft, at: 'end' }),
  ...names.map(([kind, name], i) => {
    // Two columns and two rows: for x 12 the photos start at 13 and 65 across, 332 and 376 down.
    // The lower row ends at 418, the card's own lower edge, so a fifth name would fall outside the
    // card. The positions also make up the clip ids in photo, so two photos on a page must not
    // share a corner.
    const [left, top] = [x + 1 + (i % 2) * 52, 332 + Math.floor(i / 2) * 44];
    return (
      photo(kind, name, [left, top, 51, 42], 4) +
      words(name, left + 6, top + 11, { size: 9, color: '#fff', bold: true })
    );
  }),
];

/**
 * The ground goes down first, then the white upper part, then the cards. The map gets places of
 * its own, so it shows three named pins without a route or numbers, and the chat card comes after
 * it to lie on top.
 */
const home = (...spots: Spot[]) =>
  screen(
    [
      box(0, 0, 240, 460, ground),
      box(0, 0, 240, 150, '#fff'),
      searchBar('搜索想去的地方'),
      photo('lake', '首页 5', [12, 50, 216, 50], 8),
      entrances(
        [
          ['NotebookPen', '定制路书'],
          ['Car', '自驾小团'],
          ['IdCard', '驾照认证件'],
          ['BookOpenText', '使用指南'],
          ['MessageCircleQuestionMark', '常见问题'],
        ],
        119,
      ),
      card([12, 158, 216, 140]),
      words('全球自驾畅聊', 20, 172, { size: 10.5, bold: true }),
      words('12195旅行者正在热聊', 220, 172, { size: 7.5, color: soft, at: 'end' }),
      routeMap([18, 184, 204, 108], {
        places: [
          ['新疆', 0.14, 0.42],
          ['川西', 0.5, 0.84],
          ['北海道', 0.86, 0.42],
        ],
      }),
      card([64, 200, 112, 30]),
      photo('avatar', '小满', [70, 205, 20, 20], 10),
      words('有人一起看日出吗？', 94, 215, { size: 8 }),
      ...explored(
        '国内游',
        [
          ['mountain', '新疆'],
          ['lake', '川西'],
          ['oldtown', '云南'],
          ['desert', '青甘'],
        ],
        12,
      ),
      ...explored(
        '境外游',
        [
          ['river', '冰岛'],
          ['sea', '新西兰'],
          ['snow', '北海道'],
          ['ship', '挪威'],
        ],
        123,
      ),
      tabBar(0),
    ],
    ...spots,
  );

const destination = (...spots: Spot[]) =>
  screen(
    [
      words('青甘', 12, 32, { size: 13, bold: true }),
      icon('ChevronDown', 47, 32, 12),
      searchBar('搜路书/景点/住宿', [60, 20, 168, 24]),
      photo('grassland', '青甘', [12, 52, 216, 66], 8),
      entrances(
        [
          ['NotebookPen', '定制路书'],
          ['Car', '自驾小团'],
          ['Headphones', '语音讲解'],
        ],
        142,
      ),
      panel([12, 178, 216, 44], pale),
      icon('BookOpenText', 30, 200, 18, blue),
      words('攻略', 46, 192, { size: 10, bold: true }),
      words('城市/景点/美食/住宿攻略', 46, 208, { size: 8, color: soft }),
      icon('ChevronRight', 216, 200, 12, faint),
      heading('热门目的地', 242, '查看全部 ›'),
      ...['西宁', '茶卡', '敦煌'].map((city, i) => {
        const x = 12 + i * 74;
        // Pictures are matched to cities by position. A city beyond the third would fall back to
        // the 'city' picture, and would start at x 234, almost off the page.
        const cover = photo((['city', 'lake', 'desert'] as const)[i] ?? 'city', city, [x, 254, 68, 54]);
        return cover + words(city, x + 34, 319, { size: 9, bold: true, at: 'middle' });
      }),
      heading('热门路书', 344, '筛选'),
      listed('road', '青甘大环线9日', '西宁·敦煌·张掖', 358),
      tabBar(1),
    ],
    ...spots,
  );

/**
 * Rows are 40 high and 50 apart, from 164 to 454, which leaves no room for a tab bar. The second
 * spot has the exact place and height of the first row.
 */
const guideList = () =>
  screen(
    [
      pageBar('青甘攻略'),
      ...tags(['全部', '西宁', '茶卡', '敦煌', '张掖'], 12, 52, 0),
      photo('lake', '茶卡', [12, 80, 216, 70], 8),
      words('茶卡', 22, 138, { size: 12, color: '#fff', bold: true }),
      listed('lake', '天空之镜几点最美', '茶卡 · 景点攻略', 164),
      listed('desert', '敦煌两天怎么排', '敦煌 · 城市攻略', 214),
      listed('dish', '西宁吃什么', '西宁 · 美食攻略', 264),
      listed('hotel', '湖边住哪一侧', '青海湖 · 住宿攻略', 314),
      listed('canyon', '七彩丹霞看日落', '张掖 · 景点攻略', 364),
      listed('road', '祁连山自驾须知', '青甘 · 省份攻略', 414),
    ],
    { area: [12, 52, 216, 16], step: 1 },
    { area: [12, 164, 216, 40], step: 2, isTapped: true },
  );

/**
 * The three steps follow the order of use: open the filter, choose the days, confirm. The last
 * card runs to 502, past the page's end at 460, so just the upper part of its photo shows. Labels
 * such as '<7天' can be given as they are because words escapes the sign.
 */
const tripFilter = () =>
  screen(
    [
      pageBar('热门路书'),
      icon('SlidersHorizontal', 190, 60, 11, blue),
      words('筛选', 200, 60, { size: 10, color: blue, bold: true }),
      words('共4本路书', 12, 60, { color: soft }),
      panel([0, 76, 240, 182], ground, 0),
      words('旅行天数', 12, 92, { size: 10, bold: true }),
      ...tags(['<7天', '7-9天', '10-15天', '>15天'], 12, 106, 1),
      words('玩法', 12, 144, { size: 10, bold: true }),
      ...tags(['自驾', '亲子', '摄影', '徒步'], 12, 158, 0),
      button('清空', [12, 222, 100, 26], '#fff', soft),
      button('确定', [124, 222, 104, 26]),
      tripCard('desert', '青甘大环线9日', '日均260公里 · 自驾', [12, 270, 216, 110]),
      tripCard('lake', '祁连花海与青海湖', '日均180公里', [12, 392, 216, 110]),
    ],
    { area: [180, 50, 46, 20], step: 1, isTapped: true },
    { area: [12, 104, 216, 20], step: 2 },
    { area: [124, 222, 104, 26], step: 3 },
  );

/** The tab of the user's own trips. */
export const myTrips = (...spots: Spot[]) =>
  screen(
    [
      words('我的路书', 72, 32, { size: 12, bold: true, at: 'middle' }),
      box(60, 41, 24, 3, blue, 1, 1.5),
      words('我的收藏', 164, 32, { size: 12, color: soft, at: 'middle' }),
      ...(
        [
          ['desert', '青甘大环线，慢慢走', '9天8晚 · 3月3日出发'],
          ['snow', '带爸妈去北海道', '7天6晚 · 定制路书'],
          ['lake', '川西五日', '5天4晚 · 自定义路书'],
        ] as const
      ).map(([kind, name, about], i) => {
        // Cards are 88 high and start at 58, 156 and 254; the last ends at 342, above the button
        // at 366.
        const y = 58 + i * 98;
        return [
          card([12, y, 216, 88]),
          photo(kind, name, [20, y + 8, 64, 50]),
          words(name, 92, y + 20, { size: 10, bold: true }),
          words(about, 92, y + 38, { size: 8, color: soft }),
          box(20, y + 65, 200, 1, line),
          ...['复制', '编辑', '下载路书'].map((label, n) =>
            words(label, 52 + n * 68, y + 77, { size: 8, color: n === 1 ? blue : soft, at: 'middle' }),
          ),
        ].join('');
      }),
      button('　创建路书', [62, 366, 116, 34]),
      icon('Plus', 88, 383, 14, '#fff'),
      tabBar(2),
    ],
    ...spots,
  );

export const homeScreens = {
  // The numbers on the badges come from step, while the order of the arguments decides which frame
  // is painted later. No spot has isTapped here, so no hand is drawn.
  md_1: () =>
    home(
      { area: [12, 20, 216, 24], step: 1 },
      { area: [4, 104, 232, 44], step: 2 },
      { area: [12, 306, 216, 110], step: 3 },
    ),
  // The area is 38 wide around the first entrance, whose middle is 24; the next entry moves it by
  // 48 to the second.
  md_2: () => home({ area: [5, 104, 38, 44], isTapped: true }),
  md_3: () => home({ area: [53, 104, 38, 44], isTapped: true }),
  md_4: () => home({ area: [12, 158, 216, 140], isTapped: true }),
  md_5_1: () => destination({ area: [12, 178, 216, 44], isTapped: true }),
  md_5_2: guideList,
  // The second area lies inside the first: the whole section is framed, and the hand points to the
  // link in its heading.
  md_6: () => destination({ area: [12, 232, 216, 96] }, { area: [182, 232, 46, 18], isTapped: true }),
  md_7: tripFilter,
  md_8: () => myTrips({ area: [12, 58, 216, 88], step: 1 }, { area: [62, 366, 116, 34], step: 2, isTapped: true }),
};
