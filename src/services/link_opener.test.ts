/*
 * Checks when outsideTitle keeps the title of a link and when it shows the page's host instead.
 */
import { expect, test } from 'vitest';
import { settings } from '../config/settings';
import { outsideTitle } from './link_opener';

const site = `https://www.${settings.siteHost}/pages/event`;
// The site's name counts only as the end of the real host: in front of ".example" or before an "@"
// it does not, and the port stays visible.
test.each([
  [site, '活动'],
  ['https://login.example/x', 'login.example'],
  [`https://${settings.siteHost}.example/`, `${settings.siteHost}.example`],
  [`https://${settings.siteHost}@login.example:8443/`, 'login.example:8443'],
  ['javascript:alert(1)', '活动'], // opens nothing
])('a page that a link from outside opens, at %s, has the title "%s"', (url, title) => {
  expect(outsideTitle(url, '活动')).toBe(title);
});
