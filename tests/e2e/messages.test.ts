import type { Page } from '@playwright/test';
import { expect, test } from './app';
import { tapHastily } from './touch';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

test('messages open what they are about, and turn read', async ({ app }) => {
  const { page } = app;
  const message = (hasText: string) => page.getByRole('article').filter({ hasText });
  const details = (hasText: string) =>
    message(hasText)
      .first()
      .getByRole('button', { name: /查看详情/ });
  const unread = (hasText: string) => message(hasText).first().getByRole('img', { name: '未读' });
  await app.openLoggedIn('/profile');
  await page.getByRole('button', { name: /有未读消息/ }).tap();
  await expect(unread('系统通知')).toBeVisible();
  await details('系统通知').tap();
  await expect(page.getByRole('alertdialog', { name: '系统通知' })).toContainText('待支付');
  await button(page, '确定').tap();
  await expect(unread('系统通知')).toHaveCount(0);

  // The page opens after the server's answer. A second tap before that must not open it twice.
  await app.provoke({ path: '/app/notifications/read', delay: 60_000, status: 500 });
  await tapHastily(details('赞了【青甘大环线'), { milliseconds: 400 });
  await expect.poll(() => app.requests('/app/notifications/read')).toHaveLength(2);
  await app.endFaults();
  await expect(page).toHaveURL(/trip.detail/);
  await page.goBack();
  await expect(unread('赞了【青甘大环线')).toBeVisible();
  expect(await app.requests('/app/notifications/read')).toHaveLength(2);

  await button(page, '清除未读').tap();
  await expect(page.getByRole('img', { name: '未读' })).toHaveCount(0);
  await expect(button(page, '清除未读')).toHaveCount(0);
  await button(page, '返回').tap();
  await expect(page.getByRole('button', { name: /消息/ }).first()).not.toHaveAccessibleName(/未读/);
});

test('common questions are answered; those that did not load come with the next visit', async ({ app }) => {
  const { page } = app;
  await app.provoke({ path: '/app/common/getCustomerQA', status: 500, times: 1 });
  await app.open('/home');
  await button(page, '常见问题').tap();
  await expect(page.getByText('加载常见问题失败，请稍候重试')).toBeVisible();
  await button(page, '返回').tap();
  await button(page, '常见问题').tap();
  await page.getByRole('button', { name: '国外没有网络时能看路书吗？' }).tap();
  await expect(page.getByText(/出发前打开路书/)).toBeVisible();
  await button(page, '知道了').tap();
  await button(page, '在线咨询').tap();
  await expect(page.getByText('请先登录！')).toBeVisible();
});

test('a list that the server refuses tells the reason, and loads again', async ({ app }) => {
  const { page } = app;
  await app.provoke({ path: '/app/notifications/getPage', code: 500, msg: '系统维护中' });
  await app.openLoggedIn('/messages');
  await expect(page.getByText('系统维护中')).toBeVisible();
  await app.endFaults();
  await button(page, '刷新一下').tap();
  await expect(page.getByRole('article').first()).toBeVisible();
});
