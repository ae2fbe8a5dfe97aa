import type { Page } from '@playwright/test';
import { uid } from '../../sandbox/world/ids';
import { type App, expect, restingPlace, test } from './app';

const place = (name: string) => `/poi/detail?poiUid=${uid('poi', name)}`;
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const title = (page: Page, name: string) => page.getByRole('heading', { name, exact: true, level: 1 });
const scrollTo = (page: Page, section: string) =>
  page
    .getByRole('heading', { name: section, exact: true })
    .last()
    .evaluate(heading => heading.scrollIntoView());
const back = (page: Page) => button(page, '返回').last().tap();

test('a place above a place: each shows its own again, and stays where it was read', async ({ app }) => {
  const { page } = app;
  await app.open(place('喀纳斯湖'));
  await expect(page.getByText('1.三湾早上拍雾')).toBeVisible();
  await scrollTo(page, '备选参考');
  await page.getByText('炊烟与晨雾分不清的图瓦人村庄').tap();
  await expect(title(page, '禾木村')).toBeVisible();
  await scrollTo(page, '备选参考');
  await page.getByText('阿尔泰山深处会变色的湖').last().tap();
  await expect(title(page, '喀纳斯湖').last()).toBeInViewport();

  // The server does not answer any more. Stored content shows without a message about that.
  await app.provoke({ path: '/app/poi/*', cut: true });
  await back(page);
  await expect(title(page, '禾木村')).toBeInViewport();
  await back(page);
  await expect(title(page, '喀纳斯湖').first()).toBeInViewport();
  await expect(page.getByText('炊烟与晨雾分不清的图瓦人村庄').first()).toBeInViewport();
  await expect(page.getByText('当前网络环境不佳！')).toHaveCount(0);
});

test('what is known of a place can be used: called, visited, copied, looked at, driven to', async ({ app }) => {
  const { page, context } = { page: app.page, context: app.page.context() };
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await app.open(place('赛里木湖'));
  await button(page, '电话').tap();
  await expect(button(page, '0909-7659777')).toBeVisible();
  await button(page, '取消').tap();

  await button(page, '官网').tap();
  await button(page, 'sayram-zijia.example').tap();
  await expect(page.getByText('链接格式不支持直接打开，已复制到剪贴板')).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('sayram-zijia.example');

  await scrollTo(page, '基本信息');
  const asked = page.waitForRequest(request => request.url().includes('www.sayram.example'));
  await button(page, '访问').tap();
  expect((await asked).url()).not.toContain('zijia'); // one of the two addresses
  await expect(title(page, '赛里木湖').last()).toBeInViewport();
  await back(page);

  await button(page, '查看').tap();
  await expect(page.getByRole('dialog', { name: '选择目的地' })).toContainText('新疆Xinjiang');
  await button(page, '关闭').tap();
  await scrollTo(page, '停车位置');
  await page.getByText('查看指引').tap();
  await expect(page.locator('.pswp__counter')).toHaveText('1 / 3');
  await button(page, '关闭').tap();
  await button(page, '导航去这里').tap();
  await expect(page.getByText('去导航')).toBeVisible();
  await expect(page.getByText('0909-7659666；0909-7659777').last()).toBeVisible();
});

test('from a stop of a trip the page opens at the parking, once', async ({ app }) => {
  const { page } = app;
  await app.open(`/trip/detail?tripUid=${uid('trip', '新西兰南岛环线12日')}`);
  await page.getByText('D02').tap();
  await button(page, '去停车场').first().tap();
  const parking = page.getByRole('heading', { name: '停车位置', exact: true });
  await expect(async () => expect((await restingPlace(parking)).y).toBeLessThan(120)).toPass();
  await button(page, '更多图片').evaluate(top => top.scrollIntoView());
  await page.waitForTimeout(600);
  await expect(button(page, '更多图片')).toBeInViewport();
});

test('facilities around a place: a kind that fails to load shows an error, and the larger map has its own choice', async ({
  app,
}) => {
  const { page } = app;
  const selected = (name: string) => expect(page.getByRole('button', { name, pressed: true }).last()).toBeInViewport();
  await app.open(place('喀纳斯湖'));
  await scrollTo(page, '周边设施');
  await expect(page.getByText('距此直线距离17.8km')).toBeAttached();
  await button(page, '加油站').tap();
  await expect(page.getByText('城东加油站')).toBeAttached();

  await app.provoke({ path: '/app/poi/aroundPathPoi', status: 500 });
  await button(page, '厕 所').tap();
  await expect(page.getByText('加载周边设施失败')).toBeVisible();
  await expect(page.getByText('城东加油站')).toHaveCount(0);
  await button(page, '展开地图').tap();
  await selected('厕 所');
  await expect(page.getByText('加载周边设施失败').last()).toBeInViewport();
  await app.endFaults();
  await button(page, '购 物').last().tap();
  await selected('购 物');
  await button(page, '收起地图').tap();
  await selected('厕 所');
  await button(page, '展开地图').tap();
  await selected('厕 所');
  await button(page, '收起地图').tap();
  await button(page, '厕 所').tap();
  await expect(page.getByText('游客中心卫生间')).toBeAttached();
});

test('facilities along a leg: after the larger map is closed, the list shows its own kind again', async ({ app }) => {
  const { page } = app;
  await app.open(`/trip/detail?tripUid=${uid('trip', '新西兰南岛环线12日')}`);
  await page.getByText('D02').tap();
  await page.getByRole('button', { name: /沿途/ }).first().tap();
  await expect(title(page, '沿途设施')).toBeVisible();
  await expect(page.getByText(/^距起点直线距离/).first()).toBeVisible();
  await button(page, '展开地图').tap();
  await button(page, '充电站').last().tap();
  await button(page, '收起地图').tap();
  await expect(page.getByRole('button', { name: '景 点', pressed: true })).toBeVisible();
  await expect(page.getByText('基督城植物园')).toBeVisible();
});

async function download({ page }: App) {
  await button(page, '更多').first().tap();
  await button(page, '下载到本地(没网也能看)').tap();
  await expect(page.getByText('下载成功')).toBeVisible();
  await button(page, '我知道啦').tap();
}

test('a stored place is read without a network, pictures included; one that was never opened or is gone says so', async ({
  app,
}) => {
  const { page } = app;
  await app.open(place('喀纳斯湖'));
  await download(app);
  await button(page, '更多').first().tap();
  await expect(page.getByText(/^已下载\(\d/)).toBeVisible();
  await button(page, '取消').tap();

  await app.provoke({ path: '/app/*', cut: true });
  await app.provoke({ path: '/media/*', cut: true });
  const failed = page.waitForEvent('requestfailed', request => request.url().includes('getPoiDetail'));
  await page.reload();
  await failed;
  await expect(page.getByText('1.三湾早上拍雾')).toBeVisible();
  await expect(page.getByText('当前网络环境不佳！')).toHaveCount(0);
  const picture = page.getByRole('button', { name: '查看图片' }).first().locator('img');
  await expect(picture).toHaveAttribute('src', /^blob:/);
  await expect.poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(100);

  await page.goto(place('青池'));
  await expect(page.getByText('亲～您的网络不给力喔！')).toBeVisible();
  await app.endFaults();
  await button(page, '刷新一下').tap();
  await expect(title(page, '青池')).toBeVisible();

  await page.goto('/poi/detail?poiUid=404');
  await expect(page.getByText('加载素材详情失败')).toBeVisible();
  await expect(page.getByText('网络')).toHaveCount(0);
});
