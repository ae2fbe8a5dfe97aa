import type { Page } from '@playwright/test';
import { releases } from '../../sandbox/world/account/releases';
import { expect, test } from './app';
import { runOnPhone } from './host_calls';
import { tapHastily } from './touch';

async function logIn(page: Page) {
  await page.getByRole('checkbox').tap();
  await page.getByRole('button', { name: '微信登录' }).tap();
  await page.getByRole('button', { name: '允许' }).tap();
}

test('a newer release is announced over the home tab, can be put off, and leads to its page', async ({
  app,
  context,
}) => {
  const { page } = app;
  const dialog = page.getByRole('alertdialog', { name: releases[0]?.[3] });
  await app.open('/home', { privacy_agreement_accepted: true, app_update_prompt_date: '' });
  await dialog.getByRole('button', { name: '稍后再说' }).tap();
  await expect(dialog).toBeHidden();

  await app.open('/home', { privacy_agreement_accepted: false, app_update_prompt_date: '' });
  await page.getByRole('button', { name: '同意', exact: true }).tap();
  const opened = context.waitForEvent('page');
  await dialog.getByRole('button', { name: '立即更新' }).tap();
  await expect((await opened).getByText('最新版本')).toBeVisible();
});

test('a newer release waits until no page lies over the tabs', async ({ app }) => {
  const { page } = app;
  await app.provoke({ path: '/app/appUpdateLog/latest', delay: 60_000 });
  await app.open('/home', { privacy_agreement_accepted: true, app_update_prompt_date: '' });
  const answer = page.waitForResponse(/appUpdateLog\/latest/);
  await page.getByRole('button', { name: '搜索想去的地方' }).tap();
  await page.getByRole('textbox').fill('冰岛');
  await app.endFaults();
  await answer;
  await page.waitForTimeout(500);
  const dialog = page.getByRole('alertdialog', { name: releases[0]?.[3] });
  await expect(dialog).toBeHidden();
  await page.getByRole('button', { name: '返回' }).tap();
  await dialog.getByRole('button', { name: '稍后再说' }).tap();
  await expect(dialog).toBeHidden();
});

test('a login brings the counts; a bad network keeps them', async ({ app }) => {
  const { page } = app;
  await app.open('/profile');
  await expect(page.getByRole('button', { name: '下载管理' })).toBeHidden();
  await page.getByRole('button', { name: '点击登录' }).tap();
  await logIn(page);
  const messages = page.getByRole('button', { name: /^[1-9]\d*\s*有未读消息\s*消息$/ });
  await expect(messages).toBeVisible();
  await expect(page.getByRole('button', { name: /^[1-9]\d*\s*优惠券$/ })).toBeVisible();

  await app.provoke({ path: '/app/notifications/getPage', cut: true });
  await messages.tap();
  await page.goBack();
  await expect(page.getByText('当前网络环境不佳！')).toBeVisible();
  await expect(messages).toBeVisible();
  await app.endFaults();
  await page.getByRole('tab', { name: '主页' }).tap();
  await page.getByRole('tab', { name: '个人中心' }).tap();
  await expect(page.getByText('当前网络环境不佳！')).toBeHidden();
});

test('in the Android package, requests go through the native host', async ({ app }) => {
  const { page } = app;
  await runOnPhone(page);
  await app.open('/profile');
  await page.getByRole('button', { name: '点击登录' }).tap();
  await logIn(page);
  await expect(page.getByText(/^ID: \d+$/)).toBeVisible();
  await page.getByRole('tab', { name: '主页' }).tap();
  await expect(page.getByRole('button', { name: '独库公路通车了' })).toBeInViewport();
});

test('a login that customer service asked for shows in the profile', async ({ app }) => {
  const { page } = app;
  await app.open('/profile');
  await page.getByRole('button', { name: '联系客服' }).tap();
  await page.getByRole('button', { name: '去登录' }).tap();
  await logIn(page);
  await expect(page.getByText(/^ID: \d+$/)).toBeAttached(); // under the chat or the form
});

test('after a change of the region requests go to its host', async ({ app }) => {
  const { page } = app;
  await app.open('/profile');
  const choose = async (region: string) => {
    await page.getByRole('button', { name: '网络服务切换' }).tap();
    await page.getByRole('radio', { name: region }).tap();
    await page.getByRole('button', { name: '确定' }).tap();
  };
  const lastWentOverseas = async () => (await app.requests('/app/appUpdateLog/latest')).at(-1)?.overseas;
  await choose('欧洲');
  await expect(page.getByText('切换成功')).toBeVisible();
  await page.getByRole('tab', { name: '主页' }).tap();
  await page.getByRole('tab', { name: '个人中心' }).tap();
  await expect.poll(lastWentOverseas).toBe(true);
  await choose('国内');
  await page.reload();
  await expect.poll(lastWentOverseas).toBe(false);
});

test('three quick taps on the version copy the device’s name for push messages', async ({ app, context }) => {
  const { page } = app;
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await app.open('/profile');
  const version = page.getByText(/^栖岚驿旅行 v\d/);
  await tapHastily(version, { times: 3 });
  await expect.poll(() => page.evaluate(() => navigator.clipboard.readText())).toBe('browser');
});

test('trips that were looked at are found again among the footprints, the latest first', async ({ app }) => {
  const { page } = app;
  const iceland = '冰岛十日，去等一场极光';
  const qinggan = '青甘大环线，带爸妈慢慢走';
  await app.openLoggedIn('/profile/pv');
  await page.getByRole('button', { name: '暂无记录，去首页看看吧' }).tap();
  await page.getByRole('tab', { name: '我的路书' }).tap();
  const readTrip = async (name: string) => {
    await page.getByRole('heading', { name }).tap();
    await expect(page.getByRole('tab', { name: '概览' })).toBeVisible();
    await page.goBack();
  };
  await readTrip(iceland);
  await readTrip(qinggan);
  await page.getByRole('tab', { name: '个人中心' }).tap();
  await page.getByRole('button', { name: /^2\s*足迹$/ }).tap();
  const names = page.getByRole('heading', { level: 3 });
  await expect(names).toHaveText([qinggan, iceland]);
  await expect(page.getByText('大环线 | 盐湖 | 沙漠 | 石窟')).toBeVisible();
  await readTrip(iceland);
  await expect(names).toHaveText([iceland, qinggan]);
});
