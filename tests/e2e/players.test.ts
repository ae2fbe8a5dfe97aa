import type { Locator } from '@playwright/test';
import { expect, gallery, restingPlace, test } from './app';
import { drag } from './touch';

const position = async (player: Locator) => Number(await player.getByLabel('播放进度').inputValue());

test('spoken explanations play over all pages, and the sheet decides whether they go on', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('audio_player'));
  const disc = page.getByRole('button', { name: '打开播放器' });
  const sheet = page.getByRole('dialog');
  await page.getByRole('button', { name: '黄金瀑布' }).tap();
  await disc.tap();
  await expect(disc).toHaveCount(0);
  await expect(sheet.getByText('正在播放·黄金瀑布')).toBeVisible();
  await expect.poll(() => position(sheet)).toBeGreaterThan(200);
  await sheet.getByLabel('播放进度').fill('21000');
  await expect(sheet.getByText(/^00:2[1-4]$/)).toBeVisible();

  // If the thumb is dragged and brought back, it must follow the sound again.
  const slider = sheet.getByLabel('播放进度');
  await sheet.getByRole('button', { name: '暂停', exact: true }).tap();
  await slider.tap();
  const there = await position(sheet);
  await drag(slider, { x: 60, returns: true });
  await sheet.getByRole('button', { name: '播放', exact: true }).tap();
  await expect.poll(() => position(sheet)).toBeGreaterThan(there);

  await sheet.getByRole('button', { name: '下一首' }).tap();
  await expect(sheet.getByText('正在播放·辛格维利尔国家公园')).toBeVisible();
  await page.goBack();
  await expect(sheet).toHaveCount(0);
  await disc.tap();
  await sheet.getByRole('button', { name: '暂停', exact: true }).tap();
  await sheet.getByRole('button', { name: '关闭' }).tap();
  await expect(disc).toHaveCount(0);
  await expect(page.locator('[aria-current=true]')).toHaveCount(0);

  await page.getByRole('button', { name: '不存在的讲解' }).tap();
  await expect(page.getByText('音频播放失败')).toBeVisible();
});

test('a sound that failed for want of a network plays when the user tries again', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('audio_player'));
  await page.route('**/media/sound/**', route => route.abort());
  await page.getByRole('button', { name: '黑沙滩' }).tap();
  await expect(page.getByText('音频播放失败')).toBeVisible();
  await page.unroute('**/media/sound/**');
  await page.getByRole('button', { name: '黑沙滩' }).tap();
  await expect(page.getByRole('button', { name: '黑沙滩 暂停' })).toBeVisible();
});

test('a video jumps, hurries, and goes on where the full screen stopped', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('video_player'));
  await expect(page.getByText('视频加载失败')).toBeVisible(); // the file of the last video is missing
  const player = page.getByRole('region', { name: '环岛公路' });
  await player.getByRole('button', { name: '播放视频' }).tap();
  await expect(page.getByText('正在播放')).toBeVisible();

  const picture = player.getByRole('button', { name: '控制栏' });
  await picture.dblclick({ position: { x: 300, y: 60 } });
  await expect.poll(() => position(player)).toBeGreaterThanOrEqual(10_000);
  await picture.dblclick({ position: { x: 60, y: 60 } });
  await expect.poll(() => position(player)).toBeLessThan(5000);

  const { x, y } = await restingPlace(picture);
  const devtools = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', { x: x + 100, y: y + 60 });
  await expect(player.getByText('2x 快进中')).toBeVisible();
  await touch('touchMove', { x: x + 100, y: y + 120 }); // a finger that drifts still holds
  await page.waitForTimeout(1500);
  await expect(player.getByText('2x 快进中')).toBeVisible();
  await touch('touchEnd');
  await expect(player.getByText('2x 快进中')).toHaveCount(0);

  await player.getByRole('button', { name: '全屏' }).tap();
  const leave = page.getByRole('button', { name: '退出全屏' });
  await expect(leave).toBeVisible();
  await page.getByLabel('播放进度').last().fill('15000');
  await leave.tap();
  await expect(page.getByText('正在播放')).toBeVisible();
  await expect.poll(() => position(player)).toBeGreaterThan(14_900);
});

test('if the full screen is closed before its video has loaded, the video goes on where it was', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('video_player'));
  const player = page.getByRole('region', { name: '环岛公路' });
  await player.getByLabel('播放进度').fill('9000');
  await page.route('**/media/video/**', () => {}); // never answers
  await player.getByRole('button', { name: '全屏' }).tap();
  await page.getByRole('button', { name: '返回' }).tap();
  await expect(page.getByText('已暂停')).toBeVisible();
  await expect.poll(() => position(player)).toBe(9000);
});
