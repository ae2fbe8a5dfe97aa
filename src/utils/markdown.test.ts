/*
 * Checks the HTML made from Markdown: tags show as text, links keep only their words, and pictures
 * load only over https.
 */
import { expect, test } from 'vitest';
import { markdownToHtml } from './markdown';

test.each([
  ['<b onclick="x">风</b>', '&lt;b onclick=&quot;x&quot;&gt;风&lt;/b&gt;'],
  ['看[路况](https://road.is "路况")再走', '看路况再走'],
  ['看[路况](javascript:alert(1))再走', '看路况再走'],
  ['![湖](data:image/svg+xml,x)', '湖'],
  ['<https://road.is>', 'https://road.is'],
  ['![湖](https://p.cn/lake.jpg)', '<img src="https://p.cn/lake.jpg" alt="湖">'],
  ['![湖 & 山](http://p.cn/lake.jpg)', '湖 &amp; 山'],
  ['![湖](/documents/routebook_offline_cache/json/a)', '湖'],
])('of %s the reader sees %s', (text, html) => {
  // A refused picture leaves its description, escaped like other text.
  expect(markdownToHtml(text).trim()).toBe(`<p>${html}</p>`);
});
