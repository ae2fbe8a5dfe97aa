import type { Page } from '@playwright/test';
import { expect, test } from './app';
import { notification, play } from './host_calls';
import { drag } from './touch';

/** Twelve days around Iceland, of which today is the fifth. */
const iceland = '/roadbook/detail?bookUid=1756098724957204218';
/** Six days in Norway, next spring. */
const norway = '/roadbook/detail?bookUid=1734204568598711487';
const today = new Date().toLocaleDateString('sv', { timeZone: 'Asia/Shanghai' });
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const isOpen = (page: Page, day: string) =>
  expect(page.getByRole('tab', { name: day, selected: true })).toBeInViewport();

test('a roadbook leads from its overview into its days, and finds each where it was left', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(iceland);
  await button(page, '节奏说明').tap();
  await expect(page.getByRole('dialog').getByText(/日均行车里程149-249公里/)).toBeVisible();
  await button(page, '关闭').tap();
  await page.getByRole('button', { name: /^行程单/ }).tap();
  await expect(page.getByText('已下载，请在文件管理中查看')).toBeVisible();
  await button(page, '目录').tap();
  const ninth = page.getByRole('listitem').filter({ hasText: '众神把雕像丢进了这里' });
  await ninth.getByText('查看').tap();
  await isOpen(page, 'D09');
  await button(page, '路书概览').or(button(page, '上一天')).tap();
  await isOpen(page, 'D08');

  await page.getByRole('tab', { name: '概览' }).tap();
  await expect(ninth).toBeInViewport();
  await drag(ninth, { x: -150, milliseconds: 150 });
  await isOpen(page, 'D01');
});

test('a roadbook above another shows its own, and the one below shows its own again', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(iceland);
  await page.getByRole('tab', { name: 'D03' }).tap();
  await play(page, notification({ extras: { route: norway } }));
  await expect(page).toHaveURL(norway);
  await expect(page.getByText('行程概览·6天5晚')).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL(iceland);
  await isOpen(page, 'D03');
  await expect(page.getByText('黄金瀑布').first()).toBeVisible();
});

test('on the way the roadbook opens at the place where the traveller should be by now', async ({ app }) => {
  const { page } = app;
  await page.clock.setFixedTime(`${today}T23:59:00+08:00`);
  await app.openLoggedIn(iceland);
  const present = page.locator('[data-anchor]', { hasText: '黑沙海景酒店' }).last();
  await button(page, '更多').tap();
  await page.getByText('打开出行模式').tap();
  await isOpen(page, 'D05');
  await expect(present).toBeInViewport();
  await page.reload();
  await isOpen(page, 'D05');
  await expect(present).toBeInViewport();
});

test('a roadbook once opened can be read without a network; without a copy the page offers to try again', async ({
  app,
}) => {
  const { page } = app;
  await app.openLoggedIn(iceland);
  await expect(page.getByText('行程概览·12天11晚')).toBeVisible();
  await app.provoke({ path: '/app/book/*', cut: true });
  await page.reload();
  await expect(page.getByText('行程概览·12天11晚')).toBeVisible();
  await expect(page.getByText('当前网络环境不佳！')).toBeVisible();
  await app.endFaults();
  await app.provoke({ path: '/app/book/*', delay: 60_000 });
  await button(page, '记账').tap(); // asks whether the network is back
  await expect(page.getByText('当前网络环境不佳', { exact: true })).toBeVisible();
  await button(page, '记账').tap(); // nobody knows yet
  await app.endFaults();
  await expect(page.getByText('当前网络环境不佳！')).toBeHidden();
  await expect(page).toHaveURL(iceland);
  await button(page, '记账').tap();
  await expect(page).toHaveURL(/bookkeeping/);

  await app.provoke({ path: '/app/book/*', cut: true });
  await page.goto(norway);
  await expect(page.getByText('亲～您的网络不给力喔！')).toBeVisible();
  await app.endFaults();
  await button(page, '刷新一下').tap();
  await expect(page.getByText('行程概览·6天5晚')).toBeVisible();
});

test('if a roadbook needs a new login, its page offers it', async ({ app }) => {
  const { page } = app;
  await app.provoke({ path: '/app/book/getBookDetail', code: 401 });
  await app.openLoggedIn(iceland);
  await button(page, '重试').tap();
  await button(page, '去登录').tap();
  await expect(page).toHaveURL('/auth');
  await app.endFaults();
  await page.goBack();
  await expect(page.getByText('行程概览·12天11晚')).toBeVisible();
});

test('where the login has ended, the itinerary and the album of a roadbook come after the next one', async ({
  app,
}) => {
  const { page } = app;
  await app.openLoggedIn(iceland);
  await app.provoke({ path: '/app/book/downloadPdfBook', status: 401, times: 1 });
  await page.getByRole('button', { name: /^行程单/ }).tap();
  await button(page, '去登录').tap();
  await app.logIn();
  await expect(page.getByText('已下载，请在文件管理中查看')).toBeVisible();

  await app.provoke({ path: '/app/book/getBookImage', status: 401, times: 1 });
  await page.goto(iceland.replace('detail', 'image'));
  await button(page, '去登录').tap();
  await app.logIn();
  await expect(page.getByRole('tab', { name: /^全部\([1-9]/ })).toBeVisible();
});
