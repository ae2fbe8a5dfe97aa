import type { Page } from '@playwright/test';
import { uid } from '../../sandbox/world/ids';
import { expect, test } from './app';

const article = (name: string) => `/roadbook/article?articleUid=${uid('article', name)}`;
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const heading = (page: Page, name: string) => page.getByRole('heading', { name });

test('the articles of a trip lead into each other, and each stands as it was on return', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(`/itinerary/article?tripUid=${uid('trip', '冰岛环岛自驾10日')}`);
  await page.getByRole('button', { name: '冰河湖半日' }).tap();
  await button(page, '目录').tap();
  await page.getByRole('button', { name: '02/ 别忘了马路对面' }).tap();
  await expect(heading(page, '别忘了马路对面')).toBeInViewport();
  await page.getByRole('button', { name: '钻石沙滩' }).tap();
  await expect(page).toHaveURL(/poi\/detail/);
  await page.goBack();
  await expect(heading(page, '别忘了马路对面')).toBeInViewport();
  await page.goBack();
  await expect(page.getByRole('button', { name: '米湖一日' })).toBeVisible();
});

test('an article plays one video or recording at a time, and its places can be added to a trip', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(article('黑沙滩很美，也很危险'));
  await button(page, '播放视频').tap();
  await expect(button(page, '播放视频')).toBeHidden();
  const recording = page.getByRole('button', { name: '雷尼斯黑沙滩｜玄武岩' });
  await recording.tap();
  await expect(recording.getByRole('img', { name: '暂停' })).toBeVisible();
  await button(page, '播放视频').tap(); // the recording has stopped the video, and now the video stops the recording
  await expect(recording.getByRole('img', { name: '播放' })).toBeVisible();
  await page.getByRole('button', { name: '加入我的路书' }).tap();
  await expect(page.getByRole('dialog', { name: '加入路书' })).toBeVisible();
});

test('whoever is not logged in sees how an article begins, and reads on after the login', async ({ app }) => {
  const { page } = app;
  await app.open(article('黑沙滩很美，也很危险'));
  await button(page, '登录查看').tap();
  await button(page, '去登录').tap();
  await expect(page).toHaveURL(/auth/);
  await app.openLoggedIn(article('黑沙滩很美，也很危险'));
  await expect(heading(page, '先看灯，再下沙滩')).toBeVisible();
  await expect(button(page, '登录查看')).toHaveCount(0);
});

test('a downloaded article is read without a network, with its pictures', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(article('黑沙滩很美，也很危险'));
  await page.getByRole('button', { name: '下载到本地' }).tap();
  await button(page, '我知道啦').tap();
  await expect(page.getByRole('button', { name: /^已下载/ })).toBeVisible();

  for (const path of ['/app/*', '/media/*']) await app.provoke({ path, cut: true });
  await page.reload();
  await expect(page.getByText('当前网络环境不佳！')).toBeVisible();
  const cover = page.getByRole('article').locator('img').first();
  await expect.poll(() => cover.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0);
});
