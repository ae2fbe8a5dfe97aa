import type { Page } from '@playwright/test';
import { type App, expect, restingPlace, test } from './app';
import { drag } from './touch';

/** Eight days; the first leads from 西宁站 to 塔尔寺, 拉脊山, 青海湖二郎剑 and 黑马河客栈. */
const ownTrip = '/trip/edit?tripUid=1738166040733889207';
const held = { holds: 350 };
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const tab = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(` ${name} `) });
const shown = (page: Page) => page.locator('[data-day][aria-pressed="true"]');
const stop = (page: Page, name: string) =>
  page.getByRole('article').filter({ has: page.getByRole('heading', { name }) });
const grip = (page: Page, name: string) => stop(page, name).locator('[data-grip]');
/** The stops, and the heading above those that are not planned yet. */
const order = (page: Page) => page.locator('article h3, h2:text-is("待规划")').allInnerTexts();

async function open(app: App) {
  const { page } = app;
  await app.openLoggedIn(ownTrip);
  await expect(stop(page, '黑马河客栈')).toBeVisible();
  await drag(page.locator('section > div:nth-child(2)').first(), { y: -300 }); // the sheet, by its handle
}

/** Drags the stop of that name to the middle of the target. */
async function dragTo(page: Page, name: string, target: ReturnType<Page['locator']>) {
  await grip(page, name).scrollIntoViewIfNeeded();
  const [from, to] = [await grip(page, name).boundingBox(), await target.boundingBox()];
  if (!from || !to) throw new Error('nothing to drag');
  const way = { x: to.x + to.width / 2 - from.x - from.width / 2, y: to.y + to.height / 2 - from.y - from.height / 2 };
  await drag(grip(page, name), { ...held, ...way });
}

test('days are chosen, added and dragged in their tabs', async ({ app }) => {
  const { page } = app;
  await open(app);
  const third = (await tab(page, 'D3').textContent()) ?? '';
  await drag(tab(page, 'D1'), { ...held, x: 130 });
  await expect(shown(page)).toHaveText(third); // numbers and dates stay where they are
  await expect(stop(page, '西宁站')).toBeVisible();

  // Dragging the tabs up or down moves nothing. Dragging them sideways scrolls.
  const title = page.getByRole('heading', { level: 1 });
  const top = async () => (await title.boundingBox())?.y ?? 0;
  const before = (await restingPlace(title)).y;
  await drag(tab(page, 'D2'), { y: 200 });
  expect(Math.abs((await top()) - before)).toBeLessThan(3);
  await drag(tab(page, 'D5'), { x: -250 });
  await tab(page, '待规划').tap();
  await expect.poll(() => order(page)).toEqual(['待规划']);
  await tab(page, 'D7').tap();
  await button(page, '添加一天').tap();
  await expect(shown(page)).toContainText('D8');
  await expect.poll(async () => (await shown(page).boundingBox())?.x).toBeCloseTo(130, -1); // in the middle of the strip
});

test('days are chosen in the contents, and sorted by their handles', async ({ app }) => {
  const { page } = app;
  await open(app);
  await button(page, '目录 可调整顺序').tap();
  const chosen = page.getByRole('article').locator('[aria-pressed="true"]');
  await expect(chosen).toContainText('D1 酥油灯与青海湖');
  await chosen.tap();
  await expect(chosen).toHaveCount(0);
  await button(page, '移动第2天').tap();
  await expect(chosen).toContainText('D2 日出是湖，日落是盐');
  await drag(button(page, '移动第1天'), { ...held, y: 300 });
  await expect(chosen).toContainText('D3 酥油灯与青海湖');
  await drag(button(page, '移动第1天'), { y: 100 }); // without a rest it only scrolls
  await expect(page.getByText('D1 日出是湖，日落是盐')).toBeVisible();
});

/** Notes the positions of a stop's heading in the frames after the next drop. */
function watchAfterDrop(name: string) {
  const seen = new Promise<number[]>(resolve => {
    const tops: number[] = [];
    const look = () => {
      const heading = [...document.querySelectorAll('article h3')].find(({ textContent }) => textContent === name);
      tops.push(heading?.getBoundingClientRect().top ?? 0);
      if (tops.length < 15) requestAnimationFrame(look);
      else resolve(tops);
    };
    addEventListener('pointerup', look, { once: true });
  });
  Object.assign(window, { seen });
}

test('a stop is dragged to another place, and is never seen where it was', async ({ app }) => {
  const { page } = app;
  await open(app);
  await expect(stop(page, '西宁站')).toContainText('长按');
  await expect(stop(page, '西宁站')).toContainText('08:30-08:50');
  await button(page, '选择西宁站').tap();
  await drag(grip(page, '塔尔寺'), { y: -60 }); // only scrolls
  await page.evaluate(watchAfterDrop, '塔尔寺');
  await drag(grip(page, '塔尔寺'), { ...held, y: -190 });
  await expect.poll(() => order(page)).toEqual(['塔尔寺', '西宁站', '拉脊山', '青海湖二郎剑', '黑马河客栈', '待规划']);
  const seen = await page.evaluate(() => (window as unknown as { seen: Promise<number[]> }).seen);
  // The stop glides from the finger to its new place. Its old place is a whole card away, so it must never be there.
  const place = (await stop(page, '塔尔寺').getByRole('heading').boundingBox())?.y ?? 0;
  expect(Math.max(...seen) - place).toBeLessThan(50);

  // The day now begins there. Dragging has selected no stop, and the hint is gone.
  await expect(stop(page, '塔尔寺')).toContainText('08:30-11:00');
  await expect(button(page, '选择西宁站')).toHaveAttribute('aria-pressed', 'false');
  await expect(page.getByText('长按')).toHaveCount(0);
  await tab(page, 'D2').tap();
  await expect(page.getByText('长按')).toHaveCount(0);
});

test('a stop is dragged to what is not planned yet, and from there onto the tab of a day', async ({ app }) => {
  const { page } = app;
  await open(app);
  const hint = stop(page, '西宁站').getByText('长按'); // the hint goes after the first drag
  await drag(hint, { ...held, y: 300, rests: 3500 }); // the list scrolls on to its end
  const rest = ['塔尔寺', '拉脊山', '青海湖二郎剑', '黑马河客栈'];
  await expect.poll(() => order(page)).toEqual([...rest, '待规划', '西宁站']);
  await expect(stop(page, '西宁站')).not.toContainText('沿途设施');
  await expect(stop(page, '黑马河客栈')).not.toContainText('沿途设施');

  await drag(tab(page, 'D5'), { x: -250 });
  await dragTo(page, '西宁站', tab(page, '待规划'));
  await expect(page.getByText('已在当前天')).toBeVisible();
  await drag(tab(page, 'D5'), { x: 250 });
  await dragTo(page, '西宁站', tab(page, 'D3'));
  await expect(page.getByText('移动成功')).toBeVisible();
  await expect.poll(() => order(page)).toEqual([...rest, '待规划']);
  await expect(shown(page)).toContainText('D1');
  await tab(page, 'D3').tap();
  await expect(stop(page, '西宁站')).toBeAttached();
  await expect.poll(async () => (await order(page)).slice(-2)).toEqual(['西宁站', '待规划']);
});

test('selected stops are copied, moved and deleted together', async ({ app }) => {
  const { page } = app;
  await open(app);
  for (const name of ['塔尔寺', '拉脊山']) await button(page, `选择${name}`).tap();
  await expect(button(page, '替换')).toHaveCount(0);
  await button(page, '复制至').tap();
  await page.getByRole('dialog').getByText('本次编辑会话内暂存').tap();
  await expect(shown(page)).toContainText('待规划');
  await expect.poll(() => order(page)).toEqual(['待规划', '塔尔寺', '拉脊山']);

  // Stops that were not planned come first. Stops that are already there stay.
  await tab(page, 'D1').tap();
  await button(page, '选择西宁站').tap();
  await button(page, '移动至').tap();
  await page.getByRole('dialog').getByText('第1天').tap();
  await expect(page.getByText('已在当前天')).toBeVisible();
  await button(page, '选择塔尔寺').last().tap();
  await button(page, '移动至').tap();
  await page.getByRole('dialog').getByText('第2天').tap();
  await expect(shown(page)).toContainText('D2');
  await expect(stop(page, '西宁站')).toBeInViewport();
  await expect.poll(async () => (await order(page)).slice(-4)).toEqual(['塔尔寺', '西宁站', '待规划', '拉脊山']);

  for (const name of ['塔尔寺', '西宁站']) await button(page, `选择${name}`).tap();
  await button(page, '删除').tap();
  await page.mouse.click(180, 100); // beside the question
  await page.getByRole('alertdialog', { name: '是否要删除已选素材？' }).getByText('确认').tap();
  await expect(page.getByText('删除成功')).toBeVisible();
  await expect(stop(page, '塔尔寺')).toHaveCount(0);
  await expect(shown(page)).toContainText('D2');
  await expect(button(page, '目录 可调整顺序')).toBeVisible();
});

test('times are set on wheels, and what was being set or written survives a reload', async ({ app }) => {
  const { page } = app;
  await open(app);
  await button(page, '修改出发时间').tap();
  await drag(page.getByText('08', { exact: true }).first(), { y: -80 });
  await expect.poll(() => app.preference('app_restore_snapshot')).toContain('"startTimePickerValue":"10:30"');
  await page.reload();
  await expect(page.getByRole('heading', { name: '出发时间' })).toBeVisible();
  await page.getByText('确定').tap();
  await expect(stop(page, '西宁站')).toContainText('10:30-10:50');

  await stop(page, '西宁站').getByLabel('添加备注').tap();
  await page.getByRole('textbox').fill('北广场有寄存。');
  await page.reload();
  await expect(page.getByRole('textbox')).toHaveValue('北广场有寄存。');
  await button(page, '完成').tap();
  await expect(stop(page, '西宁站')).toContainText('北广场有寄存。');

  await page.waitForTimeout(300); // otherwise this tap would count as the second of two quick taps
  await button(page, '20分钟').tap();
  await drag(page.getByText('0小时', { exact: true }), { y: -40 });
  await expect(page.getByRole('heading', { name: '西宁站 1小时20分钟' })).toBeVisible();
  await page.getByText('确定').tap();
  await expect(stop(page, '西宁站')).toContainText('10:30-11:50');
});
