import type { Page } from '@playwright/test';
import { test } from '../tests/e2e/app';
import { holdings, median, report, slowDown, strainOf } from './measure';

const journeys = [
  {
    name: 'a trip of fifteen days',
    address: '/trip/detail?tripUid=1765314010695938876',
    mapCloser: '收起地图',
    list: '/home',
    cardIn: async (page: Page) => {
      await page.getByRole('tab', { name: '热门路书' }).tap();
      return page.getByRole('button', { name: /人走过/ }).first();
    },
  },
  {
    name: 'a roadbook of twelve days',
    address: '/roadbook/detail?bookUid=1756098724957204218',
    mapCloser: '返回',
    list: '/routebook',
    cardIn: async (page: Page) => page.getByText('冰岛环岛12日，'),
  },
];

for (const { name, address, mapCloser, list, cardIn } of journeys) {
  test(name, async ({ app }) => {
    const { page } = app;
    await app.openLoggedIn(address);
    const day = (number: string) => page.getByRole('tab', { name: `D${number}` });
    const button = (name: string) => page.getByRole('button', { name });
    await day('02').waitFor();
    await page.waitForTimeout(5000); // its ways and its weather are known
    const devtools = await slowDown(page);

    const changes: number[] = [];
    for (const number of ['02', '04', '03', '05', '01', '03', '02'])
      changes.push((await strainOf(page, () => day(number).tap())).toPaint);
    report('change the day: until the next picture', median(changes), 200, 'ms');

    const opened: number[] = [];
    for (let i = 0; i < 3; i++) {
      await button('展开地图').scrollIntoViewIfNeeded();
      opened.push((await strainOf(page, () => button('展开地图').tap())).toPaint);
      await button(mapCloser).tap();
      await page.waitForTimeout(2000);
    }
    report('open the map on the whole screen: until the next picture', median(opened), 200, 'ms');

    const { task } = await strainOf(page, async () => {
      for (const yDistance of [-2500, 2500])
        await devtools.send('Input.synthesizeScrollGesture', { x: 180, y: 500, yDistance, speed: 4000 });
    });
    report('longest task while a day is flung', task, 50, 'ms');
  });

  test(`opening and closing ${name}`, async ({ app }) => {
    const { page } = app;
    await app.openLoggedIn(list);
    const card = await cardIn(page);
    const devtools = await slowDown(page);
    const opened: number[] = [];
    const round = async () => {
      for (let i = 0; i < 5; i++) {
        opened.push((await strainOf(page, () => card.tap())).toPaint);
        await page.getByRole('tab', { name: 'D02' }).tap();
        await page.getByRole('button', { name: '返回' }).tap();
        await page.waitForTimeout(700);
      }
    };
    for (let i = 0; i < 3; i++) await round(); // the code of all pages is fetched
    const first = await holdings(devtools);
    for (let i = 0; i < 4; i++) await round();
    const last = await holdings(devtools);
    report('open it: until the next picture', median(opened), 200, 'ms');
    report('nodes that twenty more openings leave behind', last.nodes - first.nodes, 0, 'nodes');
    report('memory that they leave', last.kilobytes - first.kilobytes, 500, 'KB');
  });
}
