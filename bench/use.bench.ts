import type { Locator } from '@playwright/test';
import { type App, test } from '../tests/e2e/app';
import { holdings, mapDrawn, report, slowDown, strainOf, workOf } from './measure';

/** The home tab with all that it shows, on a slow phone. */
async function openHome(app: App) {
  const { page } = app;
  await app.open('/home');
  await mapOf(app).waitFor({ timeout: 30_000 });
  await page.waitForTimeout(5000); // the code of all pages is fetched
  return { page, devtools: await slowDown(page) };
}
const mapOf = ({ page }: App): Locator => page.getByRole('button', { name: '打开聊天群地图' });

test('answers to taps and keys', async ({ app }) => {
  const { page } = await openHome(app);
  const back = () => page.getByRole('button', { name: '返回' }).last().tap();
  const steps: [what: string, act: () => Promise<unknown>][] = [
    ['open the search', () => page.getByText('搜索想去的地方').tap()],
    ['type a letter', () => page.keyboard.press('b')],
    ['close the search', back],
    ['open the guide', () => page.getByText('使用指南').tap()],
    ['close the guide', back],
    ['show other trips', () => page.getByRole('tab', { name: '热门路书' }).tap()],
    ['change the tab', () => page.getByRole('tab', { name: '个人中心' }).tap()],
    ['change the text size', () => page.getByRole('radio', { name: '特大' }).tap()],
  ];
  for (const [what, act] of steps) {
    const { toPaint } = await strainOf(page, act);
    report(`${what}: until the next picture`, toPaint, 200, 'ms');
  }
});

test('the first map', async ({ app }) => {
  const { page } = app;
  await app.open('/about-us');
  await slowDown(page);
  for (const when of ['first', 'second']) {
    await page.goto('/home');
    await mapOf(app).waitFor({ timeout: 30_000 });
    await mapDrawn(page);
    const time = await page.evaluate(() => performance.now());
    report(`${when} start to the picture of the home map`, time, 2000, 'ms');
  }
});

test('flinging the longest list', async ({ app }) => {
  const { page, devtools } = await openHome(app);
  await page.getByText('热门路书').tap();
  const { task } = await strainOf(page, async () => {
    for (const yDistance of [-2500, 2500, -2500])
      await devtools.send('Input.synthesizeScrollGesture', { x: 180, y: 500, yDistance, speed: 4000 });
  });
  report('longest task while a list is flung', task, 50, 'ms');
});

test('opening and closing pages', async ({ app }) => {
  const { page, devtools } = await openHome(app);
  const openers = ['使用指南', '搜索想去的地方', '全球自驾畅聊', '驾照认证'];
  const round = async () => {
    for (const opener of openers) {
      await page.getByText(opener).first().tap();
      await page.waitForTimeout(700); // the page opens and shows its stored content
      await page.getByRole('button', { name: '返回' }).tap();
      await page.waitForTimeout(700);
    }
  };
  for (let i = 0; i < 3; i++) await round();
  const first = await holdings(devtools);
  for (let i = 0; i < 9; i++) await round();
  const last = await holdings(devtools);
  report('nodes that nine more rounds leave behind', last.nodes - first.nodes, 0, 'nodes');
  report('memory that they leave', last.kilobytes - first.kilobytes, 500, 'KB');
});

test('lying idle', async ({ app }) => {
  const { page } = app;
  const devtools = await page.context().newCDPSession(page);
  const resting = {
    'the consent dialog': ['/home', {}],
    'the profile': ['/profile'],
    'the guide': ['/guide'],
  } as const;
  for (const [what, [address, preferences]] of Object.entries(resting)) {
    await app.open(address, preferences);
    await page.waitForTimeout(15_000); // the code of all pages is fetched
    const before = await workOf(devtools);
    await page.waitForTimeout(5000);
    report(`work in five idle seconds of ${what}`, (await workOf(devtools)) - before, 50, 'ms');
  }
});
