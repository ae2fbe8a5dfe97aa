/*
 * Draws the guide's pictures of a place's page as SVG strings. The page is too long for one
 * picture, so place shows the upper part and placeBelow the lower, both with the same footer.
 * contact lays a sheet over the upper part. The table at the end calls them with the areas to
 * light, which are written by hand to match the parts' positions.
 */
import type { PictureKind } from '../addresses';
import { box } from '../canvas';
import { actionBar, listed, pageBar, sheet } from './frames';
import {
  blue,
  button,
  faint,
  ground,
  heading,
  icon,
  line,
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
 * The actions share the first 140 units, with middles near 23, 70 and 117, and leave the rest of
 * the bar to the button. The button must follow actionBar, whose white box spans the full width
 * and would cover it. The label opens with a wide space to make room for the icon at 159.
 */
const footer =
  actionBar(
    [
      ['Phone', '电话'],
      ['Globe', '官网'],
      ['BookPlus', '添加至路书'],
    ],
    0,
    140,
  ) +
  button('　导航去这里', [146, 421, 86, 32], blue, '#fff', 9.5) +
  icon('Navigation', 159, 437, 11, '#fff');

/** What a traveller reads first about a place. */
const place = (...spots: Spot[]) =>
  screen(
    [
      photo('river', '黄金瀑布 2', [0, 0, 240, 132], 0),
      words('黄金瀑布', 12, 150, { size: 15, bold: true }),
      words('Gullfoss', 12, 171, { size: 10.5, color: soft }),
      panel([64, 162, 42, 18], pale, 9),
      icon('Copy', 74, 171, 9, blue),
      words('复制', 81, 171, { size: 8.5, color: blue }),
      ...tags(['瀑布', '观景', '免费'], 12, 186, -1),
      panel([12, 214, 216, 74], '#fff8ec'),
      icon('Lightbulb', 27, 230, 13, '#f0a400'),
      words('小贴士', 38, 230, { size: 10.5, bold: true }),
      paragraph('步道常年湿滑，冬天结冰时下层会封闭。风向不对时水雾很大，给相机带一块布。', 22, 248, 21, {
        size: 9,
        color: soft,
      }),
      heading('基本信息', 306),
      ...[
        ['所属地', '冰岛 · 塞尔福斯'],
        ['参考游玩', '约1小时'],
        ['营业时间', '全天开放'],
        ['价格信息', '免费'],
      ].map(
        ([label = '', value = ''], i) =>
          words(label, 12, 326 + i * 21, { size: 9, color: faint }) + words(value, 70, 326 + i * 21, { size: 9 }),
      ),
      footer,
    ],
    ...spots,
  );

/** The lower part of the same page. */
const placeBelow = (...spots: Spot[]) =>
  screen(
    [
      pageBar('黄金瀑布'),
      heading('停车位置', 58),
      panel([12, 70, 216, 72], ground),
      icon('ParkingMeter', 32, 88, 20, blue),
      words('黄金瀑布停车场', 48, 83, { size: 10, bold: true }),
      words('上层停车场离观景台最近', 48, 97, { size: 8, color: soft }),
      button('复制经纬度', [22, 112, 94, 22], '#fff', blue),
      button('去这停车', [124, 112, 94, 22]),
      heading('攻略', 160, '更多攻略 ›'),
      listed('river', '黄金圈一日怎么走', '自驾顺序、停车和午饭', 172),
      listed('canyon', '瀑布拍摄的三个机位', '什么时候有彩虹', 220),
      heading('备选参考', 282),
      ...(
        [
          ['lake', '间歇泉', '10公里'],
          ['forest', '辛格维利尔', '60公里'],
          ['mountain', '火山口湖', '55公里'],
        ] as [PictureKind, string, string][]
      ).map(([kind, name, far], i) => {
        // Three columns of 68 with gaps of 6 end at 228, level with the panels above.
        const x = 12 + i * 74;
        return [
          photo(kind, name, [x, 294, 68, 66]),
          words(name, x, 371, { size: 9, bold: true }),
          icon('MapPin', x + 5, 386, 8, faint),
          words(far, x + 12, 386, { size: 8, color: faint }),
        ].join('');
      }),
      footer,
    ],
    ...spots,
  );

/**
 * place returns a full svg of 960 by 1840; its root tag is cut to 240 by 460 so that it fits under
 * the sheet at the same scale. It is called without spots, so the shade and the hand come just
 * once, from the outer screen.
 */
const contact = () =>
  screen(
    [
      place().replace(/ width="\d+" height="\d+"/, ` width="240" height="${tall}"`),
      sheet('联系方式', 140),
      ...['+354 486 6500', '+354 552 9200'].map(
        (number, i) =>
          icon('Phone', 28, 374 + i * 40, 14, blue) +
          words(number, 44, 374 + i * 40, { size: 11 }) +
          button('拨打', [176, 362 + i * 40, 50, 24]) +
          box(14, 393 + i * 40, 212, 1, line),
      ),
    ],
    { area: [14, 358, 212, 32], isTapped: true },
  );

export const placeScreens = {
  sucai_1: () => place({ area: [10, 160, 98, 22], isTapped: true }),
  sucai_2: () => place({ area: [12, 214, 216, 74] }),
  // The middle of this area is 70, where the second of the three actions stands.
  sucai_3: () => place({ area: [50, 417, 40, 40], isTapped: true }),
  sucai_4: contact,
  sucai_5: () => place({ area: [146, 421, 86, 32], isTapped: true }),
  sucai_6: () => place({ area: [94, 417, 46, 40], isTapped: true }),
  // Badges show step whatever the order of the arguments, so the button on the right is number 1
  // although it comes second here.
  sucai_7: () =>
    placeBelow({ area: [22, 112, 94, 22], step: 2 }, { area: [124, 112, 94, 22], step: 1, isTapped: true }),
  sucai_8: () => placeBelow({ area: [12, 150, 216, 110], isTapped: true }),
  sucai_9: () => placeBelow({ area: [12, 272, 216, 122] }),
};
