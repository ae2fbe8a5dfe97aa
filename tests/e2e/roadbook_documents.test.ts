import type { Page } from '@playwright/test';
import { uid } from '../../sandbox/world/ids';
import { expect, test } from './app';
import { drag, tapHastily } from './touch';

/** Four days in Norway, with tickets, vouchers and a contract. */
const norway = `/roadbook/detail?bookUid=${uid('roadbook', '挪威四日，把峡湾留给火车和船')}`;
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/** The page of a document lies there, and is not blank. The first one brings a large library along. */
const drawn = (page: Page) =>
  page.waitForFunction(
    () => {
      const canvas = document.querySelector('canvas');
      const pixels = canvas?.getContext('2d')?.getImageData(0, 0, canvas.width, canvas.height).data;
      return pixels && new Set(pixels).size > 50;
    },
    undefined,
    { polling: 500 },
  );

test('tickets are read, enlarged and kept on the phone, and are there again after a reload', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(norway);
  await page.getByRole('button', { name: /^预订单/ }).tap();
  await button(page, '卑尔根线与弗洛姆铁路车票').tap();
  await drawn(page);
  const [ticket] = await Promise.all([page.waitForEvent('download'), button(page, '保存到手机').tap()]);
  expect(ticket.suggestedFilename()).toBe('卑尔根线与弗洛姆铁路车票.pdf');
  await button(page, '取消').tap();

  await page.reload();
  await drawn(page);
  const first = page.getByRole('article', { name: '第1份' });
  const width = async () => (await first.locator('canvas').boundingBox())?.width;
  await tapHastily(first);
  await expect.poll(width).toBeGreaterThan(700);
  await drag(first, { x: -250 }); // moves the enlarged ticket, and turns no page
  await expect(page.getByText('1/2')).toBeVisible();
  await tapHastily(first);
  await expect.poll(width).toBeLessThan(400);
  await drag(first, { x: -250 });
  await expect(page.getByText('2/2')).toBeVisible();
  await button(page, '保存到手机').tap();
  await expect(page.getByText('已保存到相册')).toBeVisible();
  await button(page, '查看大图').tap();
  await button(page, '关闭').tap();
  await page.goBack();
  await expect(page.getByText('DAY 03')).toBeVisible();
});

test('the browser’s back button brings a user’s tickets back to that user only', async ({ app, context }) => {
  const { page } = app;
  await app.openLoggedIn(norway);
  await page.getByRole('button', { name: /^预订单/ }).tap();
  await button(page, '卑尔根线与弗洛姆铁路车票').tap();
  await drawn(page);
  const leaveAndReturn = async () => {
    await page.goto('/images/app_icon.svg');
    await page.goBack();
  };
  await leaveAndReturn();
  await drawn(page);
  const settings = await context.newPage();
  await settings.goto('/settings');
  await settings.getByRole('button', { name: '退出登录' }).tap();
  await expect(settings.getByText('退出登录成功')).toBeVisible();
  await leaveAndReturn();
  await expect(button(page, '返回')).toBeVisible();
  await page.waitForTimeout(1000);
  await expect(page.locator('canvas')).toHaveCount(0);
});

test('a document that does not come is asked for again', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(norway);
  await page.route('**/media/pdf/*', route => route.abort());
  await page.getByRole('button', { name: /^预订单/ }).tap();
  await button(page, '北京—奥斯陆往返机票').tap();
  await expect(page.getByText('文件加载失败')).toBeVisible();
  await button(page, '保存到手机').tap();
  await expect(page.getByText('保存失败，请稍候重试')).toBeVisible();
  await page.unroute('**/media/pdf/*');
  await button(page, '刷新一下').tap();
  await drawn(page);
});

test('what is packed stays ticked', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(norway);
  await page.getByRole('button', { name: /^物品核算单/ }).tap();
  const mask = page.getByRole('button', { name: /颈枕和眼罩/ });
  await mask.tap();
  await page.reload();
  await expect(mask).toHaveAttribute('aria-pressed', 'true');
  await expect(page.getByRole('button', { name: /保温杯/ })).toHaveAttribute('aria-pressed', 'false');
});
