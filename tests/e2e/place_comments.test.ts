import type { Locator, Page } from '@playwright/test';
import { uid } from '../../sandbox/world/ids';
import { type App, expect, test } from './app';
import { drag } from './touch';

const place = (name: string) => `/poi/detail?poiUid=${uid('poi', name)}`;
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const field = (page: Page) => page.getByRole('textbox');
const form = (page: Page) => page.getByRole('dialog', { name: '点评' });
const picture = (page: Page, number: number) => form(page).getByRole('button', { name: `图片${number}`, exact: true });
const entry = (page: Page, hasText: string) => page.getByRole('article').filter({ hasText });
const pictures = (...names: string[]) => names.map(name => `sandbox/media/pictures/${name}.webp`);

async function openComments({ page }: App, invitation = '去点评') {
  await page.getByText(invitation).tap();
  await expect(page.getByRole('article').first()).toBeVisible();
}
async function pick(opener: Locator, ...names: string[]) {
  const [chooser] = await Promise.all([opener.page().waitForEvent('filechooser'), opener.tap()]);
  await chooser.setFiles(pictures(...names));
}

test('a comment is written with pictures, survives a kill, and is sent once with all of them', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(place('喀纳斯湖'));
  await openComments(app);
  await button(page, '我要点评').tap();
  await button(page, '提交').tap();
  await expect(page.getByText('请选择评分')).toBeVisible();
  await button(page, '4星').tap();
  await field(page).fill('雾是贴着水面走的。');
  await pick(button(page, '添加图片'), 'lake-1', 'snow-1');
  await expect(page.getByText('图片上传 (2/9)')).toBeVisible();
  await expect(page.getByText('上传中')).toHaveCount(0);
  await page.touchscreen.tap(180, 790); // beside the form
  await expect(field(page)).toHaveCount(0);
  await page.reload();
  await button(page, '我要点评').tap();
  await expect(field(page)).toHaveValue('雾是贴着水面走的。');
  await expect(page.getByText('图片上传 (2/9)')).toBeVisible();

  const second = (await picture(page, 2).locator('img').getAttribute('src')) ?? '';
  await drag(picture(page, 2), { holds: 600, x: -120 });
  await expect(picture(page, 1).locator('img')).toHaveAttribute('src', second);

  // The third one takes its time, and so does the comment.
  await app.provoke({ path: '/app/poi/comment/uploadImage', delay: 60_000 });
  await pick(button(page, '添加图片'), 'animal-1');
  await expect(page.getByText('上传中')).toBeVisible();
  await button(page, '提交').tap();
  await app.endFaults();
  await expect(page.getByText('提交成功')).toBeVisible();
  expect(await app.requests('/app/poi/comment/submit')).toHaveLength(1);
  const own = entry(page, '雾是贴着水面走的。');
  await expect(own.getByRole('button', { name: /^图片\d$/ })).toHaveCount(3);
  await expect(own.getByRole('img', { name: '4星' })).toBeVisible();
  await expect(button(page, '我要点评')).toHaveCount(0);

  await button(page, '返回').tap();
  await expect(page.getByText('查看点评')).toBeVisible();
  await openComments(app, '查看点评');
  await app.provoke({ path: '/app/poi/comment/delete/*', losesAnswer: true, times: 1 });
  await drag(own, { holds: 700 });
  await button(page, '删除').tap();
  await expect(page.getByText('删除成功')).toBeVisible();
  await expect(own).toHaveCount(0);
  await expect(button(page, '我要点评')).toBeVisible();
});

test('a failed picture holds the comment back; an ended login keeps all that was written', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(place('赛里木湖'));
  await openComments(app);
  await button(page, '我要点评').tap();
  await button(page, '5星').tap();
  await field(page).fill('风把帽子吹进了湖里。');
  await app.provoke({ path: '/app/poi/comment/uploadImage', delay: 60_000, status: 500 });
  await pick(button(page, '添加图片'), 'lake-2');
  await expect(page.getByText('上传中')).toBeVisible();
  await button(page, '提交').tap();
  await expect.poll(() => app.requests('/app/poi/comment/uploadImage')).toHaveLength(1);
  await app.endFaults();
  await expect(page.getByText('图片上传失败')).toBeVisible();
  expect(await app.requests('/app/poi/comment/submit')).toHaveLength(0);
  await pick(picture(page, 1), 'lake-3');
  await expect(page.getByText('上传失败')).toHaveCount(0);

  await app.provoke({ path: '/app/poi/comment/submit', status: 401, times: 1 });
  await button(page, '提交').tap();
  await expect(page.getByText('登录已过期')).toBeVisible();
  await button(page, '去登录').tap();
  await app.logIn();
  await expect(page.getByText('提交成功')).toBeVisible();
  await expect(entry(page, '风把帽子吹进了湖里。').getByRole('button', { name: /^图片\d$/ })).toHaveCount(1);
});

test('a long thread is unfolded, answered and copied; comments of another place are its own', async ({ app }) => {
  const { page } = app;
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await app.openLoggedIn(place('喀纳斯湖'));
  await openComments(app);
  for (const left of [23, 15, 5]) await button(page, `展开${left}条回复`).tap();
  await expect(page.getByText(/^展开\d+条回复$/)).toHaveCount(0);
  await expect(page.getByText('已经订好山上的客栈了')).toBeAttached();

  await page.getByText('我数到六百就不数了').tap();
  await expect(field(page)).toBeFocused();
  await expect(field(page)).toHaveAttribute('placeholder', '回复 盐汽水:');
  await app.provoke({ path: '/app/poi/comment/submit', status: 500, times: 1 });
  await field(page).fill('我也是');
  await button(page, '发送').tap();
  await expect(page.getByText('发送失败')).toBeVisible();
  await button(page, '发送').tap();
  await expect(page.getByText('已发送')).toBeVisible();
  const answer = entry(page, '我数到六百就不数了').locator('+ article');
  await expect(answer).toHaveText('山野慢行回复盐汽水: 我也是刚刚 · 上海回复');

  await drag(entry(page, '谢谢！').first(), { holds: 700 });
  await expect(button(page, '删除')).toHaveCount(0);
  await button(page, '复制').tap();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('找到了！！谢谢！');
  await drag(answer, { holds: 700 });
  await button(page, '删除').tap();
  await expect(page.getByText('我也是')).toHaveCount(0);

  await page.goto(place('茶卡盐湖'));
  await app.provoke({ path: '/app/poi/comment/list', delay: 60_000 });
  await page.getByText('查看点评').tap();
  await expect(page.getByRole('heading', { name: '茶卡盐湖', level: 1 }).last()).toBeInViewport();
  await expect(page.getByText('九月二十日到的')).toHaveCount(0);
  await app.endFaults();
  await expect(page.getByText('带爸妈来的').last()).toBeInViewport();
});
