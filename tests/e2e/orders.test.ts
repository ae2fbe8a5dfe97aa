import type { Page } from '@playwright/test';
import { expect, test } from './app';
import { play, unheardPayment } from './host_calls';
import { tapHastily } from './touch';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/** The first order waits for its payment. */
const firstOrder = (page: Page) => page.getByRole('article').first();

test('an order whose payment was first cancelled, then answered late, shows as paid on every page', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn('/profile');
  await page.getByRole('button', { name: /订单.*有待支付订单|有待支付订单.*订单/ }).tap();
  await firstOrder(page).getByRole('button').first().tap();
  await expect(page.getByRole('heading', { name: '待支付' })).toBeVisible();
  await tapHastily(button(page, '去支付'));
  await button(page, '取消支付').tap();
  await expect(page.getByText('已取消支付')).toBeVisible();

  await button(page, '去支付').tap();
  await expect(button(page, '确认支付')).toBeVisible();
  await expect(page.getByText('支付中...')).toBeAttached();
  const reloaded = page.waitForResponse(/order\/page/); // the list below looks whether the order is paid
  await play(page, unheardPayment);
  await reloaded;
  await expect(page.getByText('支付中...')).not.toBeAttached();
  const before = (await app.requests('/app/order/page')).length;
  await button(page, '确认支付').tap(); // the answer may come late
  await expect(page.getByText('支付成功')).toBeVisible();
  await expect(page.getByRole('heading', { name: '购买成功' })).toBeVisible();
  await expect(button(page, '去支付')).toHaveCount(0);
  expect(await app.requests('/payment/pay/weChatPayment/app')).toHaveLength(2);
  await expect.poll(async () => (await app.requests('/app/order/page')).length).toBe(before + 1);

  await button(page, '返回').tap();
  await expect(firstOrder(page)).toContainText('已解锁');
  await expect(button(page, '返回')).toHaveCount(1); // the other page has slid away
  await button(page, '返回').tap();
  await expect(page.getByRole('button', { name: /订单/ }).first()).not.toHaveAccessibleName(/待支付/);
});

test('a payment counts also when its page was left before WeChat answered', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn('/order/list');
  await firstOrder(page).getByRole('button').first().tap();
  await button(page, '去支付').tap();
  await expect(button(page, '确认支付')).toBeVisible();
  await button(page, '返回').dispatchEvent('click'); // the user is in both apps at once
  await expect(button(page, '去支付')).toHaveCount(0);
  await button(page, '确认支付').tap();
  await expect(page.getByText('支付成功')).toBeVisible();
  await expect(firstOrder(page)).toContainText('已解锁');
});

test('what was paid reads as paid, also when the network loses all that comes after', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn('/order/list');
  await firstOrder(page).getByRole('button').first().tap();
  await button(page, '去支付').tap();
  await app.provoke({ path: '/app/order/*', cut: true });
  await button(page, '确认支付').tap();
  await expect(page.getByText('支付成功')).toBeVisible();
  await expect(page.getByText('加载失败，请稍候重试')).toBeVisible();
  await expect(page.getByRole('heading', { name: '购买成功' })).toBeVisible();
  await expect(page.getByText('实付款：--')).toBeVisible();
  await expect(button(page, '去支付')).toHaveCount(0);
  await button(page, '返回').tap();
  await expect(firstOrder(page)).toContainText('已解锁');
});

test('an order is cancelled also when the answer is lost', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn('/order/list');
  await firstOrder(page).getByRole('button').first().tap();
  await app.provoke({ path: '/app/order/cancelOrder', losesAnswer: true, times: 1 });
  await button(page, '取消订单').tap();
  await button(page, '确认').tap();
  await expect(page.getByText('取消成功')).toBeVisible();
  await expect(firstOrder(page)).toContainText('已取消');
});

test('an order is cancelled with a reason, on its own page and in the list', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn('/order/list');
  await app.provoke({ path: '/app/order/cancelOrder', status: 500, times: 1 });
  await button(page, '取消').tap();
  await button(page, '确认').tap();
  await expect(page.getByText('取消失败，请稍候重试')).toBeVisible();
  await firstOrder(page).getByRole('button').first().tap();
  await page.reload(); // the list below no longer waits for an answer
  await button(page, '取消订单').tap();
  await page.getByText('支付遇到问题').tap();
  await button(page, '确认').tap();
  await expect(page.getByText('取消成功')).toBeVisible();
  await expect(firstOrder(page)).toContainText('已取消');
  const reasons = (await app.requests('/app/order/cancelOrder')).map(({ body }) => body);
  expect(reasons).toMatchObject([{ cancelReason: '出行人填错了' }, { cancelReason: '支付遇到问题' }]);
});

test('a code brings a coupon, which makes a printed book cheaper and is used up by it', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn('/coupon/list');
  await expect(page.getByText('自驾团立减券')).toBeVisible();
  const code = page.getByRole('textbox');
  await code.fill('yinshu31');
  await button(page, '兑换').tap();
  await expect(page.getByText('兑换失败')).toBeVisible();
  const asked = async () => (await app.requests('/app/coupon/getMyList')).length;
  const before = await asked();
  await app.provoke({ path: '/app/coupon/getMyList', status: 500, delay: 60_000 });
  await code.fill(' yinshu30 ');
  await button(page, '兑换').tap();
  await expect(page.getByText('兑换成功')).toBeVisible();
  await expect.poll(asked).toBe(before + 1);
  await app.endFaults();
  await expect(page.getByText('加载优惠券失败')).toBeVisible();
  await expect(code).toHaveValue('');

  await page.goto('/trip/detail?tripUid=1738166040733889207');
  await button(page, '打印路书').tap();
  await button(page, '优惠券 2张可用').tap();
  await page.getByRole('article').filter({ hasText: '印一本路书' }).getByRole('button', { name: '立即使用' }).tap();
  await expect(button(page, '优惠券 ¥-30')).toBeVisible();
  await page.getByRole('textbox', { name: '收货人' }).fill('沈禾');
  await page.getByRole('textbox', { name: '联系电话' }).fill('13800138000');
  await page.getByRole('textbox', { name: '详细地址' }).fill('上海市徐汇区梧桐路18弄6号302室');
  await button(page, '去支付').tap();
  await button(page, '确认支付').tap();
  await expect(page.getByText('支付成功', { exact: true })).toBeVisible();
  await expect(button(page, '优惠券 1张可用')).toBeVisible();

  await page.goto('/order/list');
  await firstOrder(page).getByRole('button').tap();
  await expect(page.getByText('-¥30')).toBeVisible();
  await expect(page.getByText('¥138')).toBeVisible();
});
