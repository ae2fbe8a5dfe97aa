/*
 * Draws the phone screens that show how a trip is planned, each one a string of SVG laid out at
 * fixed coordinates. A builder hands `screen` its fragments in paint order, later ones covering
 * earlier ones, followed by the areas to point out. picker and editor receive those areas as
 * arguments, so one drawing serves several pictures, while chooseDay, swiped and saved use a
 * finished drawing as their background. The areas repeat the coordinates of the parts they mark,
 * so a part and its area have to be moved together.
 */
import type { PictureKind } from '../addresses';
import { box, disc } from '../canvas';
import { overview } from './book_screens';
import { actionBar, field, pageBar, searchBar, sheet } from './frames';
import { myTrips } from './home_screens';
import {
  blue,
  button,
  card,
  faint,
  ground,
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
  tall,
  words,
} from './parts';

/**
 * The order counts: chooseDestination ticks the entries at index 1 and 2, and its caption names
 * the same two cities in fixed text.
 */
const cities: [PictureKind, string][] = [
  ['mountain', '新疆'],
  ['desert', '青甘'],
  ['lake', '川西'],
  ['oldtown', '云南'],
  ['temple', '西藏'],
  ['grassland', '内蒙古'],
];

const chooseDestination = () =>
  screen(
    [
      pageBar('选择目的地'),
      words('国内', 72, 62, { size: 12, color: blue, bold: true, at: 'middle' }),
      box(62, 72, 20, 3, blue, 1, 1.5),
      words('国外', 168, 62, { size: 12, color: soft, at: 'middle' }),
      searchBar('搜索归属地', [12, 84, 216, 24]),
      ...cities.map(([kind, name], i) => {
        // Columns are 111 apart and rows 88 apart. Index 2 gives x = 12 and y = 122 + 88 = 210,
        // the corner of the step 2 area below.
        const [x, y] = [12 + (i % 2) * 111, 122 + Math.floor(i / 2) * 88];
        const isChosen = i === 1 || i === 2;
        return [
          photo(kind, name, [x, y, 105, 78], 8),
          words(name, x + 10, y + 64, { size: 12, color: '#fff', bold: true }),
          isChosen ? disc(x + 91, y + 14, 9, blue) + icon('Check', x + 91, y + 14, 11, '#fff') : '',
        ].join('');
      }),
      words('已选：青甘、川西', 12, 402, { size: 9, color: soft }),
      button('确定', [12, 416, 216, 32]),
    ],
    { area: [48, 50, 144, 28], step: 1 },
    { area: [12, 210, 105, 78], step: 2 },
    { area: [12, 416, 216, 32], step: 3, isTapped: true },
  );

/**
 * An area over a field starts 2 below the y given to `field`: the name field at 176 is marked from
 * 178, the date field at 252 from 254. The camera icon has to follow its button, because it is
 * painted on top of it.
 */
const tripInfo = () =>
  screen(
    [
      pageBar('路书信息'),
      photo('desert', '我的青甘', [14, 54, 212, 108], 8),
      button('　修改路书封面', [120, 130, 98, 24], '#fff', blue, 8.5),
      icon('Camera', 133, 142, 11, blue),
      field('路书名称', '和爸妈的青甘大环线', 176),
      field('路书作者', '小满', 214),
      field('出发日期', '2027年5月1日 ›', 252),
      words('写点什么', 14, 302, { size: 9.5, bold: true }),
      panel([14, 314, 212, 66], ground),
      paragraph('爸爸想看沙漠，妈妈想看盐湖，每天开车不超过四小时。', 24, 330, 21, { size: 9, color: soft }),
      button('确定', [14, 412, 212, 34]),
    ],
    { area: [14, 54, 212, 108], step: 1 },
    { area: [14, 178, 212, 26], step: 2 },
    { area: [14, 254, 212, 26], step: 3 },
  );

const found: [PictureKind, string, string][] = [
  ['desert', '鸣沙山月牙泉', '敦煌 · 建议3小时'],
  ['museum', '莫高窟', '敦煌 · 建议4小时'],
  ['market', '沙洲夜市', '敦煌 · 建议2小时'],
  ['canyon', '雅丹魔鬼城', '敦煌 · 建议3小时'],
  ['temple', '敦煌古城', '敦煌 · 建议1小时'],
];

/**
 * `day` only sets the label at the bottom left; the ticked rows and the count on the button do not
 * depend on it. Called without spots it gives a plain drawing, as chooseDay needs.
 */
const picker = (day: string, ...spots: Spot[]) =>
  screen(
    [
      pageBar('添加地点'),
      words('创建地点', 228, 29, { size: 9, color: blue, at: 'end' }),
      searchBar('输入搜索内容', [12, 50, 216, 24]),
      ...tags(['全部', '玩乐', '住宿', '美食', '其他'], 12, 84, 1),
      ...found.map(([kind, name, about], i) => {
        const y = 112 + i * 58;
        // The button text below says 2, so this limit and that text change together. In a chosen
        // row the white inner disc shrinks to radius 0, which leaves a solid blue circle for the
        // tick; otherwise radius 7.5 on radius 9 leaves a grey ring 1.5 wide.
        const isChosen = i < 2;
        return [
          photo(kind, name, [12, y, 56, 46]),
          words(name, 76, y + 14, { size: 10, bold: true }),
          words(about, 76, y + 32, { size: 8, color: soft }),
          disc(216, y + 23, 9, isChosen ? blue : '#d5dce6'),
          disc(216, y + 23, isChosen ? 0 : 7.5, '#fff'),
          isChosen ? icon('Check', 216, y + 23, 11, '#fff') : '',
          box(12, y + 52, 216, 1, line),
        ].join('');
      }),
      box(0, tall - 50, 240, 50, '#fff'),
      box(0, tall - 50, 240, 1, line),
      panel([12, 419, 74, 32], pale, 16),
      words(day, 24, 435, { size: 10, color: blue, bold: true }),
      icon('ChevronDown', 72, 435, 12, blue),
      button('加入路线(2)', [96, 419, 132, 32], blue, '#fff', 10.5),
    ],
    ...spots,
  );

/**
 * The picker becomes the background, resized to 240 by `tall`. Without the g flag, replace changes
 * just the first width and height pair, so the parts inside keep their sizes. If the pattern finds
 * nothing, the text stays as it was and no error is raised, so the attributes must remain
 * adjacent, in this order and in whole numbers.
 */
const chooseDay = () =>
  screen(
    [
      picker('第2天').replace(/ width="\d+" height="\d+"/, ` width="240" height="${tall}"`),
      sheet('选择天数', 200),
      ...['待规划', '第1天 西宁', '第2天 青海湖', '第3天 敦煌'].map((label, i) => {
        // The fourth row starts at 296 + 3 * 38 = 410, the top of the area below, so isOn and the
        // area point at the same row.
        const y = 296 + i * 38;
        const isOn = i === 3;
        return [
          panel([14, y, 212, 32], isOn ? pale : ground),
          words(label, 28, y + 16, { size: 10, bold: isOn, color: isOn ? blue : '#222' }),
          isOn ? icon('CircleCheck', 210, y + 16, 14, blue) : '',
        ].join('');
      }),
    ],
    { area: [14, 410, 212, 32], step: 2, isTapped: true },
  );

const createPlace = () =>
  screen(
    [
      pageBar('创建地点'),
      field('类型', '景点 ›', 48),
      field('中文名', '公路边的观景台', 84),
      field('英文名', '请输入地点英文名', 120, faint),
      field('所属地', '青甘 · 茶卡 ›', 156),
      field('游玩时间', '30 分钟', 192),
      words('坐标', 14, 246, { size: 9.5, bold: true }),
      button('　地图选点', [154, 234, 72, 24], pale, blue, 9),
      icon('MapPinned', 166, 246, 11, blue),
      photo('map', '茶卡', [14, 268, 212, 92], 8),
      words('经度 99.083　　纬度 36.791', 120, 376, { size: 9, color: soft, at: 'middle' }),
      button('加入路线', [14, 412, 212, 34]),
    ],
    { area: [14, 86, 212, 26], step: 1 },
    { area: [154, 234, 72, 24], step: 2, isTapped: true },
    { area: [14, 412, 212, 34], step: 3 },
  );

/**
 * Everything is placed relative to x and y, and x may be negative: swiped passes -148, which
 * leaves the last 68 units of the 216 wide card in view, with the grip at x = 54.
 */
const planned = (kind: PictureKind, name: string, about: string, y: number, x = 12) =>
  card([x, y, 216, 50]) +
  photo(kind, name, [x + 6, y + 6, 46, 38]) +
  words(name, x + 60, y + 17, { size: 10, bold: true }) +
  words(about, x + 60, y + 34, { size: 8, color: soft }) +
  icon('GripVertical', x + 202, y + 25, 13, faint);

/**
 * The round X is centred at y + 14. For the second day at 258 that is 272, the middle of the area
 * DIY_8 marks.
 */
const dayHead = (title: string, about: string, y: number) =>
  words(title, 12, y + 8, { size: 12, bold: true }) +
  words(about, 12, y + 23, { size: 8, color: soft }) +
  disc(216, y + 14, 10, ground) +
  icon('X', 216, y + 14, 11, soft);

/**
 * The divider at 232 comes before the panel of the add button, which covers its middle. DIY_7
 * repeats the rectangle of that panel, and swiped relies on the card at y = 160.
 */
const editor = (...spots: Spot[]) =>
  screen(
    [
      pageBar('编辑行程'),
      button('保存', [188, 19, 42, 20], blue, '#fff', 9),
      dayHead('D1 西宁', '5月1日 周六 · 09:00出发', 52),
      planned('temple', '塔尔寺', '玩3小时', 86),
      icon('Navigation', 30, 148, 10, blue),
      words('驾车 28公里 · 45分钟', 40, 148, { size: 8, color: soft }),
      planned('dish', '莫家街', '玩1小时30分钟', 160),
      box(12, 232, 216, 1, line),
      panel([74, 220, 92, 25], pale, 12),
      icon('Plus', 92, 232.5, 12, blue),
      words('添加1天', 102, 232.5, { size: 10, color: blue, bold: true }),
      dayHead('D2 青海湖', '5月2日 周日 · 08:30出发', 258),
      planned('lake', '青海湖二郎剑', '玩2小时', 292),
      icon('Navigation', 30, 354, 10, blue),
      words('驾车 152公里 · 2小时10分', 40, 354, { size: 8, color: soft }),
      planned('lake', '茶卡盐湖', '玩3小时', 366),
      actionBar([
        ['List', '目录'],
        ['SquareCheck', '多选'],
        ['Search', '景点/美食/住宿'],
      ]),
    ],
    ...spots,
  );

/** A row of the editor that was pushed to the left, with what can be done to it. */
const swiped = () => {
  const actions = [
    ['GripVertical', '调整顺序', '#7c8aa0'],
    ['Copy', '复制', blue],
    ['Replace', '替换', '#f0a400'],
    ['Trash', '删除', '#f0533f'],
  ] as const;
  // The white box from 158 to 212 hides the editor's own card at 160 before the shifted copy is
  // drawn. That copy ends at -148 + 216 = 68, and the four buttons, each 41 wide, run from 74 to
  // 238.
  const row = [
    box(0, 158, 240, 54, '#fff'),
    planned('dish', '莫家街', '玩1小时30分钟', 160, -148),
    ...actions.map(
      ([Icon, label, color], i) =>
        box(74 + i * 41, 160, 41, 50, color) +
        icon(Icon, 94.5 + i * 41, 178, 14, '#fff') +
        words(label, 94.5 + i * 41, 197, { size: 8, color: '#fff', at: 'middle' }),
    ),
    icon('ArrowLeft', 52, 228, 26, orange),
  ];
  return screen([editor().replace(/ width="\d+" height="\d+"/, ` width="240" height="${tall}"`), ...row], {
    area: [4, 160, 232, 50],
    isTapped: true,
  });
};

const tripContents = () =>
  screen(
    [
      pageBar('路书目录'),
      ...['D1 西宁', 'D2 青海湖 › 茶卡', 'D3 茶卡 › 敦煌', 'D4 敦煌', 'D5 敦煌 › 张掖'].map((title, i) => {
        // The third card starts at 54 + 2 * 68 = 190, where the area below lies. Titles and stops
        // are two lists matched by index, and a title without a partner gets an empty text.
        const y = 54 + i * 68;
        return [
          card([12, y, 216, 58]),
          words(title, 22, y + 16, { size: 10.5, bold: true }),
          words(
            ['塔尔寺、莫家街', '二郎剑、盐湖', '水上雅丹、U型公路', '莫高窟、夜市', '七彩丹霞'][i] ?? '',
            22,
            y + 33,
            {
              size: 8.5,
              color: soft,
            },
          ),
          words(`跳转至D${i + 1}`, 22, y + 48, { size: 8, color: blue }),
          icon('Copy', 188, y + 29, 13, faint),
          icon('Trash', 212, y + 29, 13, faint),
        ].join('');
      }),
      button('添加一天', [12, 412, 216, 34], pale, blue, 10.5),
    ],
    { area: [12, 190, 216, 58], step: 2, isTapped: true },
  );

/**
 * The order makes the dialog: the editor, then black at 0.35 over the whole screen to dim it, then
 * the panel and its contents.
 */
const saved = () =>
  screen(
    [
      editor().replace(/ width="\d+" height="\d+"/, ` width="240" height="${tall}"`),
      box(0, 0, 240, tall, '#000', 0.35),
      panel([26, 150, 188, 152], '#fff', 14),
      disc(120, 186, 18, '#e7f9f0'),
      icon('Save', 120, 186, 20, '#17cb78'),
      words('保存成功', 120, 220, { size: 12, bold: true, at: 'middle' }),
      words('路书已放入“我的路书”', 120, 239, { size: 9, color: soft, at: 'middle' }),
      button('继续编辑', [38, 260, 78, 28], ground, soft, 9.5),
      button('查看路书', [124, 260, 78, 28], blue, '#fff', 9.5),
    ],
    { area: [124, 260, 78, 28], step: 1, isTapped: true },
  );

const remark = () =>
  screen(
    [
      pageBar('和爸妈的青甘大环线'),
      words('D2 青海湖 › 茶卡', 12, 60, { size: 12, bold: true }),
      planned('lake', '茶卡盐湖', '14:00 · 玩3小时', 76),
      panel([12, 136, 216, 106], '#fffaf0'),
      icon('NotebookPen', 28, 152, 13, orange),
      words('备注/游玩体验', 40, 152, { size: 10, bold: true }),
      paragraph('记得带鞋套和墨镜，妈妈的红裙子放在后备箱。', 22, 171, 21, { size: 9, color: soft }),
      photo('lake', '备注 1', [22, 194, 42, 40]),
      photo('sea', '备注 2', [70, 194, 42, 40]),
      panel([118, 194, 42, 40], '#f4ecdc', 6),
      icon('Camera', 139, 214, 16, orange),
      planned('hotel', '盐湖小镇酒店', '18:30 · 住宿', 256),
      panel([12, 316, 216, 34], ground),
      icon('Plus', 28, 333, 12, faint),
      words('添加备注/记录游玩体验', 40, 333, { size: 9.5, color: soft }),
    ],
    { area: [12, 136, 216, 106], isTapped: true },
  );

/**
 * The values are functions, so a picture is drawn when its entry is called, not on import. DIY_9
 * counts on across its two pictures: step 1 marks the day label in the picker, step 2 the row in
 * the sheet.
 */
export const plannerScreens = {
  DIY_1: () => myTrips({ area: [62, 366, 116, 34], isTapped: true }),
  DIY_2: chooseDestination,
  DIY_3: tripInfo,
  DIY_4: () =>
    picker(
      '第3天',
      { area: [12, 84, 206, 16], step: 1 },
      { area: [200, 114, 30, 100], step: 2 },
      { area: [96, 419, 132, 32], step: 3, isTapped: true },
    ),
  DIY_5: createPlace,
  DIY_6: swiped,
  DIY_7: () => editor({ area: [74, 220, 92, 25], isTapped: true }),
  DIY_8: () => editor({ area: [205, 261, 22, 22], isTapped: true }),
  DIY_9_1: () => picker('第2天', { area: [12, 419, 74, 32], step: 1, isTapped: true }),
  DIY_9_2: chooseDay,
  DIY_10_1: () => editor({ area: [16, 417, 48, 40], step: 1, isTapped: true }),
  DIY_10_2: tripContents,
  DIY_11_1: saved,
  DIY_11_2: () => overview(),
  DIY_12: remark,
};
