import type { Page } from '@playwright/test';
import { uid } from '../../sandbox/world/ids';
import { type App, expect, restingPlace, test } from './app';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const chatAbout = (name: string, more = '') => `/ai-chat?destUid=${uid('destination', name)}&destName=${name}${more}`;
const ask = async ({ page }: App, question: string) => {
  await page.getByRole('textbox').fill(question);
  await button(page, '发送').tap();
};

test('a question of the destination’s own is asked once, and its reply leads to a trip', async ({ app }) => {
  const { page } = app;
  const question = '川西小环线几天合适？';
  await app.openLoggedIn(`/destination?destUid=${uid('destination', '川西')}`);
  await button(page, `提问：${question}`).tap();
  await expect(page).toHaveURL(/ai-chat/);
  await expect(page.getByText(question)).toBeVisible();
  await expect(page.getByRole('status', { name: '小助手正在回答' })).toHaveText(/您的问题/);
  await page.reload();
  await expect(page.getByText('五天最合适。')).toBeVisible();
  await expect(page.getByRole('textbox')).toHaveValue('');
  expect(await app.requests('/app/dest/sendDestMessage')).toHaveLength(1);
  await button(page, '川西小环线5日').tap();
  await expect(page.getByText('离雪山只有两百公里').first()).toBeVisible();
  await page.goBack();
  await expect(page.getByText('五天最合适。')).toBeVisible();
});

test('a question in a link is written into the field, but not sent', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(chatAbout('川西', '&presetPrompt=几天合适？'));
  await expect(page.getByRole('textbox')).toHaveValue('几天合适？');
  await expect(button(page, '发送')).toBeEnabled();
  expect(await app.requests('/app/dest/sendDestMessage')).toHaveLength(0);
});

test('a question that was not sent is kept for another try, also when the app is killed', async ({ app }) => {
  const { page } = app;
  await app.provoke({ path: '/app/dest/sendDestMessage', status: 500, times: 2 });
  await app.openLoggedIn(chatAbout('挪威'));
  await ask(app, '住哪里好？');
  await expect(page.getByText('出错了！请重试')).toBeVisible();
  await expect(page.getByRole('textbox')).toHaveValue('');
  await page.reload();
  await expect(page.getByRole('textbox')).toHaveValue('住哪里好？');
  await button(page, '发送').tap();
  await button(page, '重新发送').tap();
  await page.getByRole('textbox').fill('住哪里好？');
  await expect(page.getByText(/渔夫小屋：|峡湾码头酒店：/).first()).toBeVisible();
  await expect(page.getByRole('textbox')).toHaveValue('住哪里好？');
  await page.getByRole('textbox').fill('那吃什么？');
  await app.provoke({ path: '/app/dest/sendDestMessage', status: 401 });
  await button(page, '发送').tap();
  await expect(page.getByText('登录后即可向小助手提问')).toBeVisible();
  await expect(page.getByRole('textbox')).toHaveValue('那吃什么？');
});

test('while a question is on its way, the chat opens with an empty field; after a failure nothing is lost', async ({
  app,
}) => {
  const { page } = app;
  await app.openLoggedIn(`/destination?destUid=${uid('destination', '川西')}`);
  const open = button(page, 'AI旅行助手');
  await button(page, '稍候再试').tap();
  await open.tap();
  await app.provoke({ path: '/app/dest/sendDestMessage', delay: 60_000, status: 500 });
  await ask(app, '几月去？');
  await expect(page.getByText('几月去？')).toBeVisible();
  await expect(page.getByRole('textbox')).toHaveValue('');
  const reopen = async () => {
    await page.goBack();
    await open.tap();
  };
  await reopen();
  await expect(page.getByRole('textbox')).toHaveValue('');
  await page.getByRole('textbox').fill('住哪里？');
  await app.endFaults();
  await expect(page.getByText('出错了！请重试')).toBeVisible();
  await expect(page.getByText('几月去？')).toBeVisible();
  await reopen();
  await expect(page.getByRole('textbox')).toHaveValue('住哪里？');
  await page.getByRole('textbox').fill('');
  await reopen();
  await expect(page.getByRole('textbox')).toHaveValue('几月去？');
});

test('a question that arrived as the app was killed does not wait to be sent again', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(chatAbout('挪威'));
  await page.route('**/sendDestMessage', async route => {
    await route.fetch();
    await page.reload();
  });
  const isReloaded = page.waitForEvent('load');
  await ask(app, '住哪里好？');
  await isReloaded;
  await expect(page.getByText('住哪里好？')).toBeVisible();
  await expect(page.getByRole('textbox')).toHaveValue('');
});

test('a long conversation is read backwards from its end, and cleared after a question', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(chatAbout('冰岛'));
  await restingPlace(page.getByText('谢谢你'));
  await expect(page.getByText('谢谢你')).toBeInViewport();
  const older = button(page, '查看历史记录');
  await older.scrollIntoViewIfNeeded();
  const first = page.getByText('蓝湖温泉要提前多久订？');
  const before = await restingPlace(first);
  await older.tap();
  await expect(older).toHaveCount(0);
  await expect.poll(async () => (await first.boundingBox())?.y).toBeCloseTo(before.y, 0);
  await expect(page.getByText(/^您好～关于冰岛/)).toBeAttached();

  await button(page, '清空对话').tap();
  await button(page, '取消').tap();
  await expect(page.getByText('谢谢你')).toBeAttached();
  await button(page, '清空对话').tap();
  await button(page, '确定').tap();
  await expect(page.getByRole('article')).toHaveCount(0);
  await expect(button(page, '清空对话')).toHaveCount(0);
  await expect(page.getByText(/^您好～关于冰岛/)).toBeVisible();
});
