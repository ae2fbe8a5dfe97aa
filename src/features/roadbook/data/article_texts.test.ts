import { expect, test } from 'vitest';
import { labelDisplay, RoadbookArticleContentItem } from './article_models';
import { articleHtml, placeOf } from './article_texts';

const block = RoadbookArticleContentItem.fromJson;

test.each([
  ['<p>一</p><p> <br /> </p><p>二</p>', '<p>一</p><br><p>二</p>'],
  ['<P><BR></P>', '<br>'],
  ['<p>一  二</p>\n  <ul>\n<li>三</li>\n</ul>', '<p>一  二</p><ul><li>三</li></ul>'],
  ['<b>一</b> <i>二</i>\n三', '<b>一</b> <i>二</i>\n三'],
  [undefined, ''],
])('the text %j is shown as %j', (html, shown) => {
  expect(articleHtml(html)).toBe(shown);
});

test.each([
  [
    { name: ' 草坡 ', enName: 'Slope', content: ' 傍晚去 ' },
    { cnName: '草坡', enName: 'Slope', address: '傍晚去' },
  ],
  [
    { name: ' ', enName: 'Slope' },
    { cnName: 'Slope', enName: 'Slope', address: undefined },
  ],
  [{}, { cnName: '地点', enName: undefined }],
])('a place like %j goes into a trip as %j', (json, place) => {
  expect(placeOf(block({ lat: 0, lng: '-19.1', ...json }))).toMatchObject({ type: 5, lat: 0, lng: -19.1, ...place });
});

test.each([
  [{ labelList: ['环岛', '极光'], content: '旧' }, '环岛 | 极光'],
  [{ content: '环岛,极光' }, '环岛 | 极光'],
  [{}, ''],
])('a trip like %j is labelled %j', (json, label) => {
  expect(labelDisplay(block(json))).toBe(label);
});
