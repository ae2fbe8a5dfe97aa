import { readFile } from 'node:fs/promises';
import { createCanvas, loadImage } from '@napi-rs/canvas';
import type { Page } from '@playwright/test';
import { type App, expect, test } from './app';
import { tapHastily } from './touch';

const ownTrip = '/trip/detail?tripUid=1738166040733889207';
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const field = (page: Page, name: string) => page.getByRole('textbox', { name });

async function openOrder(app: App) {
  await app.openLoggedIn(ownTrip);
  await button(app.page, '打印路书').tap();
  await expect(field(app.page, '路书标题')).toHaveValue('青甘大环线，带爸妈慢慢走');
}
async function writeAddress(page: Page) {
  await field(page, '收货人').fill('沈禾');
  await field(page, '联系电话').pressSequentially('+86 138-0013-8000');
  await expect(field(page, '联系电话')).toHaveValue('+8613800138000');
  await field(page, '详细地址').fill('上海市徐汇区梧桐路18弄6号302室');
}
const orders = async (app: App) => (await app.requests('/app/order/createTripPaperOrder')).map(({ body }) => body);

test('a printed book is ordered once, however often its payment is tried', async ({ app }) => {
  const { page } = app;
  await openOrder(app);
  await button(page, '去支付').tap();
  await expect(page.getByText('请填写收货人姓名')).toBeVisible();
  await writeAddress(page);
  await field(page, '书脊文字').fill('西北 2027');

  await tapHastily(button(page, '去支付'));
  await button(page, '取消支付').tap();
  await expect(page.getByText('已取消支付')).toBeVisible();
  await page.reload(); // the app was killed while the user was in WeChat
  await expect(field(page, '详细地址')).toHaveValue('上海市徐汇区梧桐路18弄6号302室');
  await button(page, '去支付').tap();
  await page.getByText('储蓄卡（余额不足）').tap();
  await button(page, '确认支付').tap();
  await expect(page.getByText('支付失败')).toBeVisible();
  await button(page, '去支付').tap();
  await button(page, '确认支付').tap();
  await expect(page.getByText('支付成功', { exact: true })).toBeVisible();
  expect(await orders(app)).toMatchObject([{ spineText: '西北 2027', placeName: '2027', consigneeName: '沈禾' }]);
});

test('who has paid while the page was closed is not asked for money again', async ({ app }) => {
  const { page } = app;
  await openOrder(app);
  await writeAddress(page);
  await app.provoke({ path: '/app/order/createTripPaperOrder', losesAnswer: true, times: 1 });
  await button(page, '去支付').tap();
  await expect(button(page, '确认支付')).toBeVisible();
  await page.goto(ownTrip); // the app is ended while the user pays in WeChat
  const [payment] = await app.requests('/payment/pay/weChatPayment/app');
  const orderUid = (payment?.body as { orderUid: string } | undefined)?.orderUid;
  await page.request.post('/sandbox/payments', { data: JSON.stringify(`wx${orderUid}`) });
  await button(page, '打印路书').tap();
  await writeAddress(page);
  await button(page, '去支付').tap();
  await expect(page.getByText('订单已支付')).toBeVisible();
  await button(page, '去支付').tap();
  await button(page, '取消').tap();
  expect(await orders(app)).toHaveLength(1);
  await button(page, '去支付').tap();
  await button(page, '再订一本').tap();
  await expect(button(page, '确认支付')).toBeVisible();
  expect(await orders(app)).toHaveLength(2);
});

test('the book shows the picture that was chosen for its front, and one from the phone on its back', async ({
  app,
}) => {
  const { page } = app;
  await openOrder(app);
  const pictures = page.getByRole('img', { name: '封面预览' }).locator('img[src*="/media/"], img[src*="/uploads/"]');
  await expect(pictures).toHaveCount(2);
  const [before] = await pictures.evaluateAll(all => all.map(each => (each as HTMLImageElement).src));
  await button(page, '更改图片').first().tap();
  await button(page, '选择').tap();
  await page.getByRole('dialog').getByRole('button', { name: '莫高窟' }).first().tap();
  await button(page, '确定').tap();
  await expect(pictures.last()).not.toHaveAttribute('src', before ?? '');
  await expect(pictures.first()).toHaveAttribute('src', before ?? '');

  await button(page, '更改图片').last().tap();
  await page.getByText('上传本地图').tap();
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), button(page, '选择').tap()]);
  await chooser.setFiles({ name: 'photo.png', mimeType: 'image/png', buffer: await page.screenshot() });
  await expect(page.getByText('上传成功')).toBeVisible();
  await expect(pictures.first()).toHaveAttribute('src', /uploads/);

  // A gallery that comes late does not open over another page.
  let answer = () => {};
  const isLate = new Promise<void>(resolve => {
    answer = resolve;
  });
  await page.route(/getTripImage/, route => isLate.then(() => route.continue()));
  await button(page, '更改图片').first().tap();
  await button(page, '选择').tap();
  await expect(page.getByText('请稍候')).toBeVisible();
  await page.goBack();
  await expect(button(page, '打印路书')).toBeVisible();
  await Promise.all([page.waitForResponse(/getTripImage/), answer()]);
  await page.waitForTimeout(300); // it would open by then
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a poster is saved with its picture and its code, or not at all', async ({ app }) => {
  const { page } = app;
  await app.provoke({ path: '/app/trip/getTripQrcode', status: 500, times: 2 });
  await app.openLoggedIn(ownTrip);
  await button(page, '分享').tap();
  await button(page, '保存到相册').tap();
  await expect(page.getByRole('img', { name: '青甘大环线，带爸妈慢慢走' })).toBeVisible();
  const save = button(page, '保存到相册');
  await save.tap();
  await expect(page.getByText('加载海报失败')).toBeVisible();

  const [file] = await Promise.all([page.waitForEvent('download'), save.tap()]);
  await expect(page.getByText('已保存到相册')).toBeVisible();
  expect(file.suggestedFilename()).toMatch(/^trip_poster_\d{13}\.png$/);
  const poster = await loadImage(await readFile(await file.path()));
  expect([poster.width, poster.height]).toEqual([1125, 1500]);
  const canvas = createCanvas(poster.width, poster.height);
  const context = canvas.getContext('2d');
  context.drawImage(poster, 0, 0);
  const coloursIn = (x: number, y: number, side: number) => {
    const pixels = new Uint32Array(context.getImageData(x, y, side, side).data.buffer);
    return new Set(pixels).size;
  };
  expect(coloursIn(100, 100, 100)).toBeGreaterThan(50); // without a picture there would be only a few greys
  expect(coloursIn(850, 1100, 100)).toBeGreaterThan(50);
  expect(coloursIn(500, 1450, 40)).toBe(1);

  await page.evaluate(() => {
    HTMLCanvasElement.prototype.toDataURL = () => 'data:,'; // the phone is short of memory
  });
  await save.tap();
  await expect(page.getByText('海报生成失败')).toBeVisible();
});
