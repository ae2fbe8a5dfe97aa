import { expect, test } from './app';
import { drag } from './touch';

test('a first start asks for consent, then fills the page', async ({ app }) => {
  const { page } = app;
  const before = await app.requests('/app/index/getIndexInfo');
  await app.open('/home', {});
  await expect(page.getByText('请阅读并同意以下条款')).toBeVisible();
  await page.getByRole('button', { name: '不同意' }).tap();
  await page.goBack(); // no answer: the question comes again
  await page.getByRole('button', { name: '不同意' }).tap();
  expect(await app.requests('/app/index/getIndexInfo')).toEqual(before);
  await page.getByRole('button', { name: '同意并继续' }).tap();

  await expect(page.getByRole('button', { name: '独库公路通车了' })).toBeInViewport();
  await expect(page.getByText('旅行者正在热聊...')).toBeVisible();
  await page.getByRole('button', { name: '冰岛 3+本路书' }).tap();
  await expect(page.getByRole('tab', { name: '冰岛' })).toHaveAttribute('aria-selected', 'true');
});

test('the first visit loads each section once', async ({ app }) => {
  const { page } = app;
  await app.open('/profile');
  const asked = async () => (await app.requests('/app/index/getIndexInfo')).length;
  const before = await asked();
  await page.getByRole('tab', { name: '主页' }).tap();
  await expect(page.getByRole('button', { name: '冰岛 3+本路书' })).toBeVisible();
  expect(await asked()).toBe(before + 1);
});

test('the tabs of the recommendations scroll to their list and fetch other trips', async ({ app }) => {
  const { page } = app;
  await app.open('/home');
  await expect(page.getByText('伊犁环线自驾小团7日')).toBeAttached();
  await page.getByRole('tab', { name: '热门路书' }).tap();
  const firstCard = page.getByRole('button', { name: '人走过' }).first();
  const firstName = firstCard.getByRole('heading');
  await expect(firstName).toBeInViewport({ ratio: 1 });
  const pinned = page.getByRole('tablist').filter({ hasText: '热门路书' });
  const gap = async () => {
    const [card, header] = [await firstCard.boundingBox(), await pinned.boundingBox()];
    return card && header && Math.round(card.y - header.y - header.height);
  };
  await expect.poll(gap).toBeLessThanOrEqual(1);

  const name = await firstName.innerText();
  const asked = async () => (await app.requests('/app/index/getIndexHotTripList')).length;
  const before = await asked();
  await app.provoke({ path: '/app/index/getIndexHotTripList', delay: 60_000 });
  await page.getByRole('button', { name: '换一批' }).tap();
  await expect(page.getByText('请稍候')).toBeVisible();
  await app.endFaults();
  await expect(page.getByText('请稍候')).toBeHidden();
  expect(await asked()).toBe(before + 1);
  await expect(firstName).not.toHaveText(name);
});

test('without network the stored content stays, until a pull brings fresh one', async ({ app }) => {
  const { page } = app;
  await app.open('/home');
  await expect(page.getByText('伊犁环线自驾小团7日')).toBeAttached();
  await expect.poll(() => app.preference('home_index_cache')).toBeTruthy();
  await app.provoke({ path: '/app/*', cut: true });
  await page.reload();
  await expect(page.getByText('当前网络环境不佳！')).toBeVisible();
  await expect(page.getByRole('button', { name: '冰岛 3+本路书' })).toBeVisible();

  await app.endFaults();
  await drag(page.getByText('全球探索'), { y: 250 });
  await expect(page.getByText('当前网络环境不佳！')).toBeHidden();
});

test('a section that fails leaves the others alone, and is tried again', async ({ app }) => {
  const { page } = app;
  await app.open('/images/app_icon.svg');
  await app.provoke({ path: '/app/index/getDestChatGroupInfo', status: 500 });
  await page.goto('/home');
  await expect(page.getByRole('button', { name: '冰岛 3+本路书' })).toBeVisible();
  await expect(page.getByText('当前网络环境不佳！')).toBeVisible();
  await app.endFaults();
  await page.getByText('重新加载').tap();
  await expect(page.getByText('旅行者正在热聊...')).toBeVisible();
  await expect(page.getByText('当前网络环境不佳！')).toBeHidden();
});

test('pictures that a long outage has lost come when the user returns to them', async ({ app }) => {
  const { page } = app;
  await page.clock.install();
  await app.open('/home');
  const tile = page.getByRole('button', { name: '冰岛 3+本路书' });
  const lose = async () => {
    await page.route('**/media/**', route => route.abort());
    await page.reload();
    await expect(tile.locator('svg')).toBeVisible();
    await page.clock.fastForward('05:00');
    await page.waitForTimeout(500); // the last try fails, too
    await page.unroute('**/media/**');
  };
  await lose();
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange'))); // returns from another app
  await expect(tile.locator('img')).toBeVisible();

  await lose();
  await page.getByRole('tab', { name: '个人中心' }).tap();
  await page.getByRole('tab', { name: '主页' }).tap();
  await page.clock.fastForward(3000);
  await expect(tile.locator('img')).toBeVisible();
});
