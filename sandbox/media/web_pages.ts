/*
 * Turns a fixed table of texts into complete HTML pages. `webPage` cuts a request path down to a
 * key, looks up the entry and joins its title, lead, picture and sections into one string with the
 * styles inline. The table is only read, and a path without an entry gives undefined, which leaves
 * the answer to the caller. Adding a page takes just a new entry, as long as its key fits the path
 * pattern.
 */
import { type PictureKind, picture } from './addresses';

interface Section {
  heading: string;
  /**
   * Each string becomes a paragraph of its own under the heading.
   */
  text: string[];
}
interface WebPage {
  title: string;
  lead: string;
  /**
   * Spread as the two arguments of `picture`, so the order matters: the kind first, then the text.
   */
  picture: [PictureKind, string];
  sections: Section[];
  /** A button that ends the page. */
  action?: string;
}

/** Web pages of the operator and its partners that the app opens, by name. */
const pages = new Map<string, WebPage>([
  [
    'duku',
    {
      title: '独库公路通车了，五条路线怎么选',
      lead: '每年只开放四个月的公路，从戈壁出发，翻过雪山，落进草原。',
      picture: ['road', '独库公路专题'],
      sections: [
        {
          heading: '先看开放时间',
          text: [
            '全线通常六月上旬通车，十月上旬封闭，遇到降雪会临时管制。出发前一晚看一次交警公告，当天早上再看一次。',
            '山上没有加油站。独山子、乔尔玛和那拉提都能加满，剩半箱就补。',
          ],
        },
        {
          heading: '只有两天，走北段',
          text: [
            '独山子到那拉提约三百公里，峡谷、达坂和草原都在这一段。早上七点前上山，避开中午的会车高峰。',
            '在乔尔玛停半小时，看一看修路人的纪念碑。',
          ],
        },
        {
          heading: '有一周，连上伊犁环线',
          text: ['赛里木湖、特克斯和喀拉峻都在环线上。把湖放在第二天，天气不好还有机会回头再看。'],
        },
      ],
    },
  ],
  [
    'licence-guide',
    {
      title: '出国自驾，驾照怎么带',
      lead: '原件、翻译件、认证件，各国认的不一样。出发前一个月开始准备最从容。',
      picture: ['road', '境外驾照说明'],
      sections: [
        {
          heading: '驾照原件一定要带',
          text: ['任何翻译件都要和中国驾照原件一起使用。电子驾照在境外不被认可。'],
        },
        {
          heading: '各个目的地认什么',
          text: [
            '冰岛、挪威：租车公司认英文翻译件，部分公司要求公证。',
            '新西兰：需要官方认可机构的翻译件，入境后十二个月内有效。',
            '日本：不认可中国大陆驾照，需要持其他国家的有效驾照。',
          ],
        },
        { heading: '取车时带上这四样', text: ['护照、驾照原件、翻译件，以及预订人本人的信用卡。'] },
      ],
    },
  ],
  [
    'qinggan',
    {
      title: '青甘大环线亲子小团',
      lead: '八天，两千公里，孩子带着自己的探险手册上路。',
      picture: ['desert', '青甘小团说明'],
      sections: [
        {
          heading: '为孩子改过的路线',
          text: [
            '每天车程不超过五小时，中途至少停两次。酒店都有家庭房，第三天以后海拔在三千米以下。',
            '在敦煌跟壁画老师用矿物颜料临一只九色鹿，在茶卡做一次结晶实验。',
          ],
        },
        { heading: '人数与用车', text: ['每团最多六个家庭，两个家庭一辆七座商务车，提供儿童座椅。'] },
        { heading: '怎么报名', text: ['回到主页，在“自驾小团”里选择出发日期，顾问会在一小时内联系你。'] },
      ],
    },
  ],
  [
    'licence',
    {
      title: '国际驾照认证件',
      lead: '九种语言，两百多个国家和地区的租车公司可查验。限时免费办理。',
      picture: ['document', '驾照认证件'],
      sections: [
        { heading: '需要准备', text: ['中国大陆驾照正副页照片，护照首页照片，一张白底证件照。'] },
        { heading: '多久能拿到', text: ['电子版一个工作日，纸质版顺丰寄出，三到五天送达。'] },
      ],
      action: '免费办理',
    },
  ],
  [
    'cars/zijia',
    {
      title: '国内自驾租车',
      lead: '三百多个城市取还车，车损全包，全程不限里程。',
      picture: ['road', '国内租车'],
      sections: [
        { heading: '在哪里取车', text: ['机场和高铁站都有门店。落地前把航班号告诉门店，晚点也会等你。'] },
        { heading: '上高原选什么车', text: ['四驱或排量二点零以上的车更从容。后备箱放得下两只大箱子，再多就选七座。'] },
      ],
      action: '选择取车城市',
    },
  ],
  [
    'cars',
    {
      title: '境外自驾租车',
      lead: '中文下单，当地大牌车行取车，押金和保险写得明明白白。',
      picture: ['road', '境外租车'],
      sections: [
        { heading: '取车时出示', text: ['护照、中国驾照原件和它的认证件，以及驾驶人本人的信用卡。'] },
        { heading: '保险怎么选', text: ['碎石路多的地方，加上轮胎、玻璃和底盘险。还车时拍一圈照片。'] },
      ],
      action: '选择取车国家',
    },
  ],
  [
    'printed-book',
    {
      title: '把走过的路，做成一本书',
      lead: '一百二十页，布面硬壳，翻开就是那年夏天。看看印好的路书长什么样。',
      picture: ['lake', '纸质路书样例'],
      sections: [
        {
          heading: '封面与书脊',
          text: ['封面是你自己选的照片，覆哑光膜，不怕指纹。书脊印着地名和年份，插在书架上一眼就能找到。'],
        },
        {
          heading: '每一天，一个章节',
          text: [
            '开头是当天的路线图，后面是每个停留的地方：地址、时间、你写的备注和照片。',
            '照片用六色印刷，夜空和雪山的层次都留得住。',
          ],
        },
        { heading: '留给笔的地方', text: ['每章最后有两页空白。贴门票，写几句话，或者让孩子画一头牦牛。'] },
        { heading: '多久能收到', text: ['付款后三个工作日印好，顺丰寄出。开本是二十一厘米见方，约六百克。'] },
      ],
    },
  ],
  [
    'about',
    {
      title: '栖岚驿旅行：把路书交到你手里',
      lead: '我们是一群常年在路上的旅行设计师，为自由行和自驾的人准备路线。',
      picture: ['camp', '关于栖岚驿'],
      sections: [
        {
          heading: '我们做什么',
          text: [
            '每一条路线，设计师都亲自开过。哪一段日落最好看，哪个加油站周末关门，都写在路书里。',
            '你可以照着现成的路书出发，也可以自己一天一天排行程，或者请设计师为你定制。',
          ],
        },
        {
          heading: '路书里有什么',
          text: ['每天去哪里、怎么走、住哪里、吃什么，配上地图、讲解和攻略。出发前下载好，没有信号也能看。'],
        },
        {
          heading: '和谁一起走',
          text: ['不想独自上路，可以参加自驾小团。几辆车，一位领队，走同一条路，各有各的节奏。'],
        },
        { heading: '找到我们', text: ['在应用的“个人中心”里联系旅行顾问。旅途中有问题，也从那里找我们。'] },
      ],
    },
  ],
]);

/**
 * The picture's height is tied to the screen width, so the text below doesn't jump when it loads.
 * On a screen 400 wide it takes 224 pixels, and `cover` crops the picture rather than stretching
 * it.
 */
const style =
  'body{margin:0;color:#222;font:16px/1.75 "Noto Sans CJK SC",system-ui,sans-serif}img{display:block;width:100%;height:56vw;object-fit:cover}main{padding:20px 18px 48px}h1{margin:0;font-size:22px;line-height:1.4}h2{margin:28px 0 6px;font-size:18px}p{margin:8px 0}.lead{color:#666}button{width:100%;height:48px;margin-top:28px;border:0;border-radius:24px;background:#3c90ff;color:#fff;font:600 17px system-ui}button:disabled{background:#a9b4c4}';

/**
 * Runs in the page when the button is pressed. It sends nothing: it disables the button, which
 * also prevents a second press, and changes its label to say that the application was made. It is
 * placed inside a double-quoted `onclick`, so it may contain single quotes only.
 */
const applied = "this.disabled=true;this.textContent='已申请，请留意短信'";

/** The web page at this path, if there is one. */
export function webPage(path: string): string | undefined {
  // Accepts one or two segments of letters, digits, underscores and hyphens, with an optional
  // slash at the end. `/pages/cars/zijia/` gives the key `cars/zijia`, while `/pages/cars` gives
  // `cars`. The pattern is anchored at both ends, so a third segment or a query string finds no
  // page. A new key with other characters could not be reached.
  const page = pages.get(/^\/pages\/([\w-]+(?:\/[\w-]+)?)\/?$/.exec(path)?.[1] ?? '');
  if (!page) return undefined;
  const image = picture(...page.picture).replace('sandbox:/', '');
  // Texts go into the HTML as they are, so an entry that needs a literal `<` or `&` has to hold it
  // in escaped form. Sections keep the order of the table, and a page without `action` simply ends
  // after the last one.
  return [
    '<!doctype html><html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width">',
    `<title>${page.title}</title><style>${style}</style><img src="${image}" alt="">`,
    `<main><h1>${page.title}</h1><p class="lead">${page.lead}</p>`,
    ...page.sections.map(({ heading, text }) => `<h2>${heading}</h2>${text.map(each => `<p>${each}</p>`).join('')}`),
    page.action ? `<button onclick="${applied}">${page.action}</button>` : '',
    '</main></html>',
  ].join('');
}
