import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { uid } from '../../sandbox/world/ids';
import { type App, expect, test } from './app';
import { tapHastily } from './touch';

test.slow(); // whole trips are fetched

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const card = (page: Page, name: string) => page.getByRole('article').filter({ hasText: name });
const hokkaido = '北海道三天两夜';

async function startDownload(page: Page, name: string) {
  await card(page, name).getByRole('button', { name: '下载路书' }).tap();
  await button(page, '立即下载').tap();
  await expect(page.getByRole('heading', { name })).toBeVisible();
}
const expectDone = (page: Page, timeout = 120_000) => expect(button(page, '清除已下载数据')).toBeEnabled({ timeout });
async function closeProgress(page: Page) {
  await page.goBack();
  await expect(page.getByRole('heading', { name: '下载进度' })).toHaveCount(0); // it has slid away
}
/** The server gives no answers any more. */
async function cutServer(app: App) {
  for (const path of ['/app/*', '/media/*']) await app.provoke({ path, cut: true });
}
const isDrawn = (picture: HTMLImageElement) => picture.src.startsWith('blob:') && picture.naturalWidth > 0;

/** All pictures of the page, also those that nobody has scrolled to yet. */
async function expectAllDrawn(page: Page) {
  const areDrawn = () => {
    const pictures = [...document.querySelectorAll('img')].filter(picture => picture.checkVisibility());
    for (const picture of pictures) picture.loading = 'eager';
    return (
      pictures.length > 0 && pictures.every(({ src, naturalWidth }) => src.startsWith('blob:') && naturalWidth > 0)
    );
  };
  await expect.poll(() => page.evaluate(areDrawn)).toBe(true);
}
async function expectPdf(page: Page, name: string) {
  const [file] = await Promise.all([page.waitForEvent('download'), button(page, name).tap()]);
  expect((await readFile(await file.path())).subarray(0, 4).toString()).toBe('%PDF');
}
/** The addresses of all places and articles that are downloaded. */
async function downloadedPages(app: App): Promise<string[]> {
  const downloads = Object.values(JSON.parse(String(await app.preference('routebook_offline_manifest_map'))));
  return (downloads as { poiUidList: string[]; articleUidList: string[] }[]).flatMap(download => [
    ...download.poiUidList.map(uid => `/poi/detail?poiUid=${uid}`),
    ...download.articleUidList.map(uid => `/roadbook/article?articleUid=${uid}`),
  ]);
}
async function expectToRead(page: Page, addresses: readonly string[]) {
  for (const address of addresses)
    await test.step(address, async () => {
      await page.goto(address);
      await expect.poll(() => page.locator('img[src^="blob:"]').first().evaluate(isDrawn)).toBe(true);
      await expect(page.getByText('您的网络不给力')).toHaveCount(0);
    });
}

test.describe(() => {
  test.use({ serviceWorkers: 'allow', drawsMaps: true });

  test('a downloaded trip is read abroad: the app starts without a network, and all that was stored is there', async ({
    app,
    context,
  }) => {
    test.setTimeout(1_200_000); // fifteen days, and every page that they lead to
    const { page } = app;
    const name = '从成都开到昆明，十五天看遍川滇雪山';
    await app.openLoggedIn('/routebook');
    await startDownload(page, name);
    await expectDone(page, 240_000);
    const pages = await downloadedPages(app);

    await context.setOffline(true);
    await page.goto('/home');
    await page.getByRole('tab', { name: '我的路书' }).tap();
    await card(page, name).getByRole('heading').tap();
    await expect(page.getByAltText(/^D15 /)).toBeVisible({ timeout: 30_000 }); // on the built-in map
    await page.getByRole('tab', { name: 'D12' }).tap();
    const stop = page.getByRole('article').first();
    await expect.poll(() => stop.locator('img').first().evaluate(isDrawn)).toBe(true);

    expect(pages.length).toBeGreaterThan(50);
    await expectToRead(page, pages);
  });

  test('a download waits for the files of the app as long as some come between the gaps', async ({ app, context }) => {
    const { page } = app;
    await app.openLoggedIn('/routebook');
    let goOn = () => {};
    const resumed = new Promise<void>(resolve => {
      goOn = resolve;
    });
    let asked = 0;
    let lost = 0;
    await context.route('/map/**', async route => {
      await resumed;
      if (asked++ % 12 < 3) return route.fallback();
      lost++;
      return route.abort();
    });
    const message = page.getByText('正在保存应用文件，没网也能打开');
    await startDownload(page, hokkaido);
    await expect(message).toBeVisible({ timeout: 60_000 }); // after all of the trip
    await button(page, '暂停下载').tap();
    await button(page, '继续下载').tap();
    await page.waitForTimeout(1000); // the page has read the download again
    await expect(message).toBeVisible();
    goOn();
    await expect.poll(() => lost, { timeout: 60_000 }).toBeGreaterThan(100); // in more tries than without any progress
    await context.unroute('/map/**');
    await expectDone(page);

    await context.setOffline(true);
    await page.goto('/routebook');
    await expect(card(page, hokkaido)).toBeVisible();
  });

  test('whoever downloads a place reads that the files of the app are kept, too', async ({ app, context }) => {
    const { page } = app;
    let isSlow = true;
    await context.route('/map/**', async route => {
      while (isSlow) await page.waitForTimeout(200);
      await route.fallback();
    });
    await app.openLoggedIn(`/poi/detail?poiUid=${uid('poi', '喀纳斯湖')}`);
    await button(page, '更多').first().tap();
    await button(page, '下载到本地').tap();
    await expect(page.getByText('正在保存应用文件，没网也能打开')).toBeVisible();
    isSlow = false;
    await expect(page.getByRole('dialog', { name: '下载成功' })).toBeVisible({ timeout: 60_000 });
  });

  test('on a device with no room for the files of the app, a download ends without them and says so', async ({
    app,
    context,
  }) => {
    const { page } = app;
    await app.openLoggedIn('/routebook');
    const devtools = await context.newCDPSession(page);
    const { origin } = new URL(page.url());
    await devtools.send('Storage.overrideQuotaForOrigin', { origin, quotaSize: 6_000_000 });
    await startDownload(page, hokkaido);
    await expectDone(page);
    await expect(page.getByText('下载完成，1项内容未能下载')).toBeVisible();
  });
});

test('a trip and a roadbook, downloaded where a quarter of all requests fail, are whole without a network', async ({
  app,
}) => {
  test.setTimeout(600_000); // each page that they lead to is opened
  const { page } = app;
  const norway = '挪威四日，把峡湾留给火车和船';
  await app.openLoggedIn('/routebook');
  await expect(card(page, norway)).toBeVisible();
  const fromServer = /\/(app|media|mp|zdv)\//;
  await page.route(fromServer, route => {
    const chance = Math.random();
    if (chance > 0.25) return route.fallback();
    return chance > 0.17 ? route.abort() : route.fulfill({ status: chance > 0.085 ? 503 : 429 });
  });
  for (const name of [hokkaido, norway]) {
    await startDownload(page, name);
    await expectDone(page);
    await expect(page.getByText('下载完成', { exact: true })).toBeVisible(); // nothing was left out
    await closeProgress(page);
  }
  await page.route(fromServer, route => route.abort());

  await card(page, hokkaido).getByRole('heading').tap();
  await expect(page.getByRole('tab', { name: 'D01' })).toBeVisible();
  await button(page, '下载路书').last().tap(); // the list below has such buttons, too
  await expectPdf(page, '中文·行程单(PDF)');
  for (const day of ['D01', 'D02', 'D03']) {
    await page.getByRole('tab', { name: day }).tap();
    await expectAllDrawn(page);
  }
  await page.goto('/routebook');
  await card(page, norway).getByRole('heading').tap();
  await expect(page.getByText('DAY').first()).toBeVisible();
  await expectAllDrawn(page); // with the weather
  for (const day of ['D01', 'D02', 'D03', 'D04']) {
    await page.getByRole('tab', { name: day }).tap();
    await expectAllDrawn(page);
  }
  await page.getByRole('tab', { name: '概览' }).tap();
  await button(page, /^预订单/).tap();
  await button(page, '卑尔根线与弗洛姆铁路车票').tap();
  await expectPdf(page, '保存到手机');
  await expectToRead(page, await downloadedPages(app));
});

test('a download is paused, outlives the end of the app, and goes on where it was', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn('/routebook');
  const canal = new RegExp(`getPoiDetail.*${uid('poi', '小樽运河')}`); // a place of the second day
  await page.route(canal, () => {}); // never answers
  await startDownload(page, hokkaido);
  await expect(page.getByText('正在下载第2天内容')).toBeVisible();
  await button(page, '暂停下载').tap();
  await expect(page.getByText('已暂停，已下载内容会保留')).toBeVisible();
  const resumed = page.waitForRequest(canal);
  await tapHastily(button(page, '继续下载'));
  await resumed;
  const asked = (await app.requests('/app/trip/v1/getTrip')).length;

  await page.reload();
  await expect(page.getByText('下载已中断，可继续下载')).toBeVisible();
  await page.unroute(canal);
  await button(page, '继续下载').tap();
  await expectDone(page);
  expect((await app.requests('/app/trip/v1/getTrip')).length).toBe(asked); // the stored trip is used
});

test('a download that stopped because the login ended goes on after a new login, and can be read without one', async ({
  app,
}) => {
  const { page } = app;
  const yunnan = '毕业了，去滇西北';
  await app.openLoggedIn('/routebook');
  await app.provoke({ path: '/app/poi/getPoiDetail', status: 401, times: 1 });
  await startDownload(page, yunnan);
  await expect(page.getByText('下载中断，可继续重试').first()).toBeVisible();
  await button(page, '继续下载').tap();
  await button(page, '去登录').tap();
  await app.logIn();
  await expectDone(page);

  await app.provoke({ path: '/app/*', status: 401, times: 1 });
  await page.goto('/routebook');
  await expect.poll(() => app.preference('auth_token')).toBeUndefined();
  await cutServer(app);
  await page.goto('/routebook');
  await expect(card(page, yunnan)).toBeVisible();
  const article = (await downloadedPages(app)).find(address => address.includes('article'));
  await page.goto(article ?? '');
  await expect(page.getByText('问题反馈')).toBeVisible();
  await expect(page.getByText('登录查看')).toHaveCount(0);
});

test('one download runs at a time; one that is given up leaves nothing', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn('/routebook');
  await app.provoke({ path: '/app/poi/getPoiDetail', delay: 60_000 });
  await startDownload(page, hokkaido);
  await closeProgress(page);
  await card(page, '青甘大环线').getByRole('button', { name: '下载路书' }).tap();
  await expect(page.getByText('请等待其他路书下载完成！')).toBeVisible();
  await card(page, hokkaido).getByRole('button', { name: '查看进度' }).tap();
  await button(page, '取消下载').tap();
  await page.getByRole('alertdialog').getByRole('button', { name: '取消下载' }).tap();
  await expect(page.getByText('已取消下载')).toBeVisible();
  await expect(card(page, hokkaido).getByRole('button', { name: '下载路书' })).toBeVisible();
  await page.goto('/cache/manage');
  await expect(page.getByText('暂无下载内容')).toBeVisible();
});

test('of two downloads that share their places one is removed, and the other is still whole', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn('/routebook');
  await startDownload(page, hokkaido);
  await expectDone(page);
  await closeProgress(page);
  await card(page, hokkaido).getByRole('button', { name: '复制' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: '复制' }).tap();
  await startDownload(page, `${hokkaido}（副本）`);
  await expectDone(page);
  await page.goto('/cache/manage');
  const removed = page.getByRole('listitem').filter({ hasText: '副本' });
  await removed.getByRole('button', { name: '清除下载数据' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: '清除' }).tap();
  await expect(page.getByText('已清除下载数据')).toBeVisible();
  await expect(removed).toBeHidden();

  await cutServer(app);
  await page.getByRole('button', { name: hokkaido }).tap();
  await page.getByRole('tab', { name: 'D01' }).tap();
  const stop = page.getByRole('article').first();
  await expect.poll(() => stop.locator('img').first().evaluate(isDrawn)).toBe(true);
  await button(page, '大通公园')
    .first()
    .tap({ position: { x: 30, y: 30 } }); // beside its other buttons
  const top = button(page, '查看图片').first().locator('img');
  await expect.poll(() => top.evaluate(isDrawn)).toBe(true);

  await page.goto('/cache/manage');
  await button(page, '一键清理').tap();
  await button(page, '全部清理').tap();
  await expect(page.getByText('暂无下载内容')).toBeVisible();
});

test('two tabs of a browser download at the same time, and both trips are kept', async ({ app, context }) => {
  const { page } = app;
  await app.openLoggedIn('/routebook');
  const other = await context.newPage();
  await other.goto('/routebook');
  await startDownload(page, hokkaido);
  await startDownload(other, '十月川西，第一次看见贡嘎');
  await expectDone(page);
  await expectDone(other);
  for (const tab of [page, other]) {
    await tab.goto('/cache/manage');
    await expect(tab.getByText(hokkaido)).toBeVisible();
    await expect(tab.getByText('十月川西，第一次看见贡嘎')).toBeVisible();
  }
});

test('a download goes on in another tab, which can also give it up', async ({ app, context }) => {
  const { page } = app;
  await app.openLoggedIn('/routebook');
  await app.provoke({ path: '/app/poi/getPoiDetail', delay: 60_000 });
  await startDownload(page, hokkaido);
  await expect(page.getByText('正在下载第1天内容')).toBeVisible();
  const other = await context.newPage();
  await other.goto('/routebook');
  await card(other, hokkaido).getByRole('button', { name: '查看进度' }).tap();
  const resumed = other.waitForRequest(/getPoiDetail/);
  await button(other, '继续下载').tap();
  await resumed;
  await expect(page.getByText('已暂停，已下载内容会保留')).toBeVisible();

  await button(page, '取消下载').tap();
  await page.getByRole('alertdialog').getByRole('button', { name: '取消下载' }).tap();
  await expect(page.getByText('已取消下载')).toBeVisible();
  await expect(other.getByText('暂无下载内容')).toBeVisible();
  await other.goto('/cache/manage');
  await expect(other.getByText('暂无下载内容')).toBeVisible();
});
