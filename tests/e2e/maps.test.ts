import type { Page } from '@playwright/test';
import { gallery, expect as plainExpect, test } from './app';
import { tapHastily } from './touch';

// Without a graphics card the first map takes its time.
const expect = plainExpect.configure({ timeout: 30_000 });
test.slow();
test.use({ drawsMaps: true });

const place = new URLSearchParams({
  cnName: '哈尔格林姆斯大教堂',
  address: '101 Reykjavík',
  lat: '64.1417',
  lng: '-21',
});

test('a place shows on its map, gives its coordinates and is handed to a navigation app', async ({ app, context }) => {
  const { page } = app;
  await context.grantPermissions(['clipboard-read']); // writing is refused, as in a WebView
  await context.route('https://uri.amap.com/**', route => route.fulfill({ body: 'amap' }));
  await app.open(`/common-location?${place}`);
  await expect(page.getByText('101 Reykjavík')).toBeVisible();
  await expect(page.getByAltText('哈尔格林姆斯大教堂')).toBeInViewport();

  await page.getByText('复制坐标', { exact: true }).tap();
  await expect(page.getByText('已复制到剪贴板')).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('64.1417,-21.0');

  await page.getByText('去导航').tap();
  await page.getByText('取消').tap();
  await page.getByText('去导航').tap();
  const opened = page.waitForEvent('popup');
  await page.getByText('高德地图').tap();
  expect((await opened).url()).toContain('-21,64.1417');
});

test('a tap on the map picks the point that the page answers', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('map'));
  await page.getByRole('button', { name: '选点' }).tap();
  const pin = page.locator('.maplibregl-marker');
  const tip = async () => {
    const box = await pin.boundingBox();
    return box && { x: Math.round(box.x + box.width / 2), y: Math.round(box.y + box.height) };
  };
  /** Without a graphics card a map takes no taps while it is drawn. */
  const untilDrawn = async () => {
    await expect(page.getByText('200 米')).toBeVisible();
    await page.evaluate(() => new Promise(resolve => requestIdleCallback(resolve)));
  };
  await untilDrawn();
  await page.touchscreen.tap(100, 300);
  await page.getByText('确定').click(); // at once
  // 87 pixels west and 130 north of where the map opened.
  await expect(page.getByText('选了64.148,-21.946')).toBeVisible();

  await page.getByRole('button', { name: '选点' }).tap();
  await untilDrawn();
  await page.touchscreen.tap(100, 300);
  await expect.poll(tip).toEqual({ x: 100, y: 300 });
  await page.getByRole('button', { name: '返回' }).tap();
  await expect(page.getByText('没选')).toBeVisible();

  // A double tap, even a slow one, comes closer and picks nothing.
  await page.getByRole('button', { name: '选点' }).tap();
  await untilDrawn();
  await tapHastily(page.locator('body'), { position: { x: 100, y: 300 }, milliseconds: 400 });
  await expect(page.getByText('100 米')).toBeVisible();
  await page.getByText('确定').tap();
  await expect(page.getByText('选了64.146,-21.942')).toBeVisible();

  // If no point is known yet, the user can confirm only after a tap.
  await app.open('/common-location-pick');
  const confirm = page.getByRole('button', { name: '确定' });
  await expect(page.getByText(/公里$/)).toBeVisible();
  await expect(confirm).toBeDisabled();
  await page.touchscreen.tap(100, 300);
  await expect(confirm).toBeEnabled();
});

test('a map needs no server, is tried again after a failed start, and comes back from under another page', async ({
  app,
}) => {
  const { page } = app;
  await app.provoke({ path: '/app/*', cut: true });
  await page.addInitScript(() => {
    const { getContext } = HTMLCanvasElement.prototype;
    HTMLCanvasElement.prototype.getContext = function (this: HTMLCanvasElement, kind: string, ...options: []) {
      if (kind !== 'webgl2') return getContext.call(this, kind, ...options);
      HTMLCanvasElement.prototype.getContext = getContext;
      return null;
    } as typeof getContext;
  });
  await app.open(gallery('map'));
  const label = page.getByAltText('雷克雅未克');
  await expect(page.getByText('失败 创建 完成')).toBeVisible();
  await expect(label).toBeVisible();

  await page.getByText('盖住').tap();
  await expect(label).toHaveCount(0);
  await page.getByRole('button', { name: '返回' }).tap();
  await expect(label).toBeVisible();
  await label.tap();
  await expect(page.getByText('失败 创建 完成 创建 完成 点了雷克雅未克')).toBeVisible();
});

test('a tap opens the nearest of crowded markers', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('map'));
  const middle = async (name: string) => {
    const box = await page.getByAltText(name).boundingBox();
    if (!box) throw new Error(`${name} is not on the map`);
    return [box.x + box.width / 2, box.y + box.height / 2] as const;
  };
  await expect(page.getByText('创建 完成')).toBeVisible();
  const [[x, y], [besideX, besideY]] = [await middle('雷克雅未克'), await middle('蓝湖')];
  expect(Math.hypot(x - besideX, y - besideY)).toBeLessThan(20); // the two markers partly cover each other
  await page.touchscreen.tap(x, y);
  await expect(page.getByText('完成 点了雷克雅未克')).toBeVisible();
  await page.waitForTimeout(600); // otherwise it would be a double tap
  await page.touchscreen.tap(besideX, besideY);
  await expect(page.getByText('点了雷克雅未克 点了蓝湖')).toBeVisible();
});

test('the home map is drawn once, then it is a picture with the pins at their places', async ({ app }) => {
  const { page } = app;
  await app.open('/home');
  const pins = page.getByRole('button', { name: '打开聊天群地图' }).locator('..').getByRole('img', { name: /./ });
  const placesOf = () =>
    pins.evaluateAll(all =>
      all.map(pin => {
        const { x, y } = pin.getBoundingClientRect();
        return [(pin as HTMLImageElement).alt, Math.round(x), Math.round(y)];
      }),
    );
  await expect(pins.first()).toBeVisible();
  await expect(page.locator(maps)).toHaveCount(1);
  const drawn = await placesOf();
  await expect(async () => {
    await page.reload();
    await expect(pins.first()).toBeVisible();
    await expect(page.locator(maps)).toHaveCount(0, { timeout: 100 });
  }).toPass();
  expect(await placesOf()).toEqual(drawn);
});

const trip = 'tripUid=1720134472472114170'; // ten days around Iceland
const maps = '.gl-map';
/** Whether a finger can reach all markers, so that nothing covers them. */
const areAllClear = (page: Page) =>
  page.locator(`${maps} img`).evaluateAll(icons =>
    icons.every(icon => {
      const { x, y, width, height } = icon.getBoundingClientRect();
      return document.elementFromPoint(x + width / 2, y + height / 2)?.closest('.gl-map');
    }),
  );

test('the map of a trip follows its tabs, opens on the whole screen, and runs only where it shows', async ({ app }) => {
  const { page } = app;
  await app.open(`/trip/detail?${trip}`);
  await expect(page.getByAltText(/^D6 /)).toBeVisible();
  await expect(page.getByText('查看4条动态')).toBeVisible();
  await expect.poll(() => areAllClear(page)).toBe(true);
  await page.getByText('D02').tap();
  await expect(page.getByAltText('草地农庄旅馆')).toBeVisible();
  await expect(page.getByAltText(/^D6 /)).toHaveCount(0);

  await tapHastily(page.getByText('展开地图')); // the second tap does not zoom the new map
  await expect(page.getByRole('tab', { name: '第2天' })).toHaveAttribute('aria-selected', 'true');
  await expect(page.getByAltText('草地农庄旅馆')).toBeVisible();
  await expect(page.getByText('30 公里')).toBeVisible();
  await expect(page.locator(maps)).toHaveCount(1);
  await page.getByRole('tab', { name: '总览' }).tap();
  await page.getByAltText(/^D6 /).tap();
  await expect(page.getByRole('tab', { name: '第6天' })).toHaveAttribute('aria-selected', 'true');
  await page.getByText('收起地图').tap();
  await expect(page.getByAltText('草地农庄旅馆')).toBeVisible();

  await page.getByAltText('草地农庄旅馆').tap();
  await expect(page.getByRole('heading', { name: '草地农庄旅馆', level: 1 })).toBeVisible();
  await expect(page.locator(maps)).toHaveCount(0);
});

test('each name on a map stands at its own dot, where nothing covers it', async ({ app }) => {
  const { page } = app;
  const names = page.locator(`${maps} .map-label[data-shown]`);
  const misplaced = () =>
    names.evaluateAll(all =>
      all
        .filter(name => {
          const [label, icon] = [name, name.parentElement?.firstElementChild as Element].map(part =>
            part.getBoundingClientRect(),
          ) as [DOMRect, DOMRect];
          const middle = icon.x + icon.width / 2;
          const isAtDot = [label.left, label.x + label.width / 2, label.right].some(
            x => Math.abs(x - middle) < icon.width / 2,
          );
          const corners = [label.left + 1, label.right - 1].flatMap(x =>
            [label.top + 1, label.bottom - 1].map(y => document.elementFromPoint(x, y)),
          );
          return !isAtDot || !corners.every(corner => corner?.closest('.gl-map'));
        })
        .map(name => name.textContent),
    );
  await app.open(`/trip/detail?${trip}`);
  await expect(page.getByText('查看4条动态')).toBeVisible();
  await expect(names.getByText('D5')).toBeVisible();
  await expect.poll(misplaced).toEqual([]);
  await page.getByText('D02').tap();
  await expect(names.getByText('草地农庄旅馆')).toBeVisible();
  await expect.poll(misplaced).toEqual([]);
});

test('the hint that routes are not exact is closed for good', async ({ app }) => {
  const { page } = app;
  const hint = page.getByText('请以导航软件实时数据为准');
  await app.open(`/trip/detail?${trip}`);
  await page.getByRole('button', { name: '不再提示' }).tap();
  await expect(hint).toHaveCount(0);
  await page.reload();
  await expect(page.getByText('展开地图')).toBeVisible();
  await expect(hint).toHaveCount(0);
});

test('the map behind the editor follows its day, and opens on the whole screen', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(`/trip/edit?${trip}`);
  await expect(page.getByAltText('蓝湖温泉')).toBeVisible();
  await expect.poll(() => areAllClear(page)).toBe(true);
  await page.getByAltText('蓝湖温泉').tap(); // it lies low, beside the buttons above the sheet
  await expect(page.getByRole('heading', { name: '蓝湖温泉', level: 1 })).toBeVisible();
  await page.getByRole('button', { name: '返回' }).last().tap();
  await page.getByText('D2', { exact: true }).tap();
  await expect(page.getByAltText('草地农庄旅馆')).toBeVisible();
  await page.getByRole('button', { name: '展开地图' }).tap();
  await expect(page.getByRole('tab', { name: '第2天' })).toHaveAttribute('aria-selected', 'true');
  await page.getByText('收起地图').tap();
  await expect(page.getByAltText('草地农庄旅馆')).toBeVisible();
});

test('the chat-group map: a still preview, one to choose on, and a load that failed', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('chat_group_map&state=failed'));
  await page.getByText('重新加载').tap();
  await expect(page.getByText('地图加载中...')).toBeVisible();
  await expect(page.getByText('地图加载中...')).toBeHidden();
  await page.getByRole('button', { name: '打开聊天群地图' }).tap();
  await expect(page.getByRole('status')).toHaveText('打开地图');
});

test('a chat-group map whose pictures do not come says so, and asks for them only now and then', async ({ app }) => {
  const { page } = app;
  let asked = 0;
  await page.route('**/chat_pin.svg', route => {
    asked++;
    return route.abort();
  });
  await app.open(gallery('chat_group_map'));
  await expect(page.getByText('重新加载')).toBeVisible();
  await page.waitForTimeout(500);
  expect(asked).toBeLessThan(40);
  await page.unroute('**/chat_pin.svg');
  await expect(page.getByText('重新加载')).toBeHidden();
});
