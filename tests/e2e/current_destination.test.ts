import { type App, expect, test } from './app';
import { link, play } from './host_calls';
import { drag } from './touch';

test('the second tab bears the name of the destination that a link opened, and looks for news when shown again', async ({
  app,
}) => {
  const { page } = app;
  const { data } = await (await page.request.get('/app/dest/getCountryListByClass?countryClass=1')).json();
  const [{ countryUid, cnName }] = data;
  await app.open('/home');
  await play(page, link(`oruvanta://open/destination-home?destUid=${countryUid}`));
  await expect(page.getByRole('tab', { name: cnName })).toHaveAttribute('aria-selected', 'true');
  await expect.poll(() => app.preference('selected_dest')).toBe(countryUid);

  await expect.poll(() => app.preference(`destination_itinerary_tags_${countryUid}`)).toBeTruthy(); // the load's last step
  const loads = async () => (await app.requests('/app/dest/v1/getIndex')).length;
  const before = await loads();
  await page.getByRole('tab', { name: '个人中心' }).tap();
  await page.getByRole('tab', { name: cnName }).tap();
  await expect.poll(loads).toBe(before + 1);
  await page.goto('/home'); // another start
  await expect(page.getByRole('tab', { name: cnName })).toBeVisible();
});

test('a link to a destination that is gone says so, and the one chosen before stays', async ({ app }) => {
  const { page } = app;
  await app.open('/destination?destUid=404', { ...consent, selected_dest: await xinjiang(app) });
  await expect(page.getByText('没有找到这个目的地')).toBeVisible();
  await expect(page.getByRole('heading', { name: '新疆', exact: true })).toBeVisible();
  await page.reload();
  await expect(page.getByRole('heading', { name: '新疆', exact: true })).toBeVisible();
});

test('a link is followed although the first visit has just asked for a destination', async ({ app }) => {
  const { page } = app;
  const question = page.getByRole('tab', { name: '热门' });
  const follow = async (path: string) => {
    await app.open('/destination', consent);
    await expect(question).toBeVisible();
    await play(page, link(`oruvanta://open/${path}`));
    await expect(question).toBeHidden();
  };
  await follow('settings');
  await expect(page).toHaveURL('/settings');
  await follow(`destination-home?destUid=${await xinjiang(app)}`);
  await expect(page).toHaveURL('/destination');
});

const xinjiang = async ({ page }: App) =>
  (await (await page.request.get('/app/dest/getCountryListByClass?countryClass=1')).json()).data[0]
    .countryUid as string;
const consent = { privacy_agreement_accepted: true, ai_chat_used: true };

test('a first visit asks for a destination, until one is chosen', async ({ app }) => {
  const { page } = app;
  await app.open('/destination', consent);
  await expect(page.getByRole('tab', { name: '热门' })).toHaveAttribute('aria-selected', 'true');
  await page.goBack();
  await expect(page.getByRole('tab', { name: '主页' })).toHaveAttribute('aria-selected', 'true');
  await page.getByRole('tab', { name: '目的地' }).tap();
  await page.getByRole('tab', { name: '中国' }).tap();
  await expect(page.getByRole('button', { name: '维护中 西藏' })).toBeDisabled();
  await page.getByRole('button', { name: '川西' }).tap();
  await expect(page.getByRole('heading', { name: '川西', exact: true })).toBeVisible();

  await page.reload();
  await expect(page.getByRole('heading', { name: '川西', exact: true })).toBeVisible();
  await page.getByRole('button', { name: '切换' }).tap();
  await expect(page.getByRole('tab', { name: '热门' })).toHaveAttribute('aria-selected', 'true');
  await page.goBack();
  await expect(page.getByRole('heading', { name: '川西', exact: true })).toBeVisible();
});

test('a destination seen before shows at once and without a network, another one when the network is back', async ({
  app,
}) => {
  const { page } = app;
  const choose = async (name: string) => {
    await page
      .getByRole('button', { name: '切换' })
      .or(page.getByRole('button', { name: '目的地' }))
      .tap();
    await page.getByRole('button', { name, exact: true }).tap();
  };
  await app.open('/destination', { ...consent, selected_dest: await xinjiang(app) });
  await expect(page.getByText('伊犁环线自驾8日')).toBeAttached();
  await choose('冰岛');
  await expect(page.getByRole('heading', { name: '冰岛', exact: true })).toBeVisible();

  await app.provoke({ path: '/app/dest/v1/*', cut: true });
  await app.provoke({ path: '/app/dest/searchTripList', cut: true });
  await choose('新疆');
  await expect(page.getByText('伊犁环线自驾8日')).toBeAttached();
  await expect(page.getByText('当前网络环境不佳！')).toBeVisible();
  await choose('云南');
  await expect(page.getByText('亲～您的网络不给力喔！')).toBeVisible();
  await expect(page.getByText('当前网络环境不佳！')).toBeHidden(); // once is enough
  await app.endFaults();
  await page.getByRole('button', { name: '刷新一下' }).tap();
  await expect(page.getByRole('heading', { name: '云南', exact: true })).toBeVisible();
  await expect(page.getByText('当前网络环境不佳！')).toBeHidden();
});

test('the trips go on while the page is scrolled, also after a page that failed', async ({ app }) => {
  const { page } = app;
  await app.open('/destination', { ...consent, selected_dest: await xinjiang(app) });
  const cards = page.getByRole('button', { name: /日均驾驶/ });
  await expect(cards).toHaveCount(10);
  await app.provoke({ path: '/app/dest/searchTripList', status: 500 });
  await cards.last().scrollIntoViewIfNeeded();
  await expect(page.getByText('当前网络环境不佳！')).toBeVisible();
  await app.endFaults();
  await drag(cards.last(), { y: -200 });
  await expect(cards).toHaveCount(14);
  await expect(page.getByText('当前网络环境不佳！')).toBeHidden();
});

test('the filter reaches the trips only when it is confirmed, and leads back to the first one', async ({ app }) => {
  const { page } = app;
  await app.open('/destination', { ...consent, selected_dest: await xinjiang(app) });
  const cards = page.getByRole('button', { name: /日均驾驶/ });
  await expect(cards).toHaveCount(10);
  await cards.nth(5).scrollIntoViewIfNeeded();

  await page.getByRole('button', { name: '天数' }).tap();
  const filter = page.getByRole('dialog', { name: '筛选路书' });
  await filter.getByRole('button', { name: '7-9天' }).tap();
  await page.goBack();
  await expect(filter).toBeHidden();
  await expect(page.getByText('2天', { exact: true })).toBeAttached();
  await expect(page.getByRole('button', { name: '天数' })).toHaveAttribute('aria-pressed', 'true');

  await page.getByRole('button', { name: '区域' }).tap();
  await filter.getByRole('button', { name: '确定' }).tap();
  await expect(page.getByText(/^\d+天$/)).toHaveText(['8天', '9天']);
  const gap = async () => {
    const [card, header] = [await cards.first().boundingBox(), await page.locator('header').last().boundingBox()];
    return card && header && Math.round(card.y - header.y - header.height);
  };
  await expect.poll(gap).toBe(8);

  await app.provoke({ path: '/app/dest/index/articles', cut: true });
  await page.reload();
  await page.getByRole('button', { name: '天数' }).tap();
  await filter.getByRole('button', { name: '<7天' }).tap();
  for (const name of ['伊犁', '喀什往返']) await filter.getByRole('button', { name, exact: true }).tap();
  await filter.getByRole('button', { name: '确定' }).tap();
  await expect(page.getByText('暂无信息')).toBeInViewport();
});

test('an invitation that opens by itself leaves the tabs below it free', async ({ app }) => {
  const { page } = app;
  const selected_dest = await xinjiang(app);
  await app.open('/destination', { ...consent, dest_user_guide_read: true, selected_dest });
  const { x = 0, y = 0 } = (await page.getByRole('tab', { name: '我的路书' }).boundingBox()) ?? {};
  await page.getByText('进群通知').waitFor();
  await page.touchscreen.tap(x + 20, y + 20);
  await expect(page).toHaveURL('/routebook');
});

test('the way into the groups stays until it is refused; then the assistant invites, once a day', async ({ app }) => {
  const { page } = app;
  const selected_dest = await xinjiang(app);
  await app.open('/destination', { privacy_agreement_accepted: true, dest_user_guide_read: true, selected_dest });
  await page.getByRole('button', { name: '新疆自驾交流1群' }).tap();
  const saved = page.waitForEvent('download');
  await page.getByRole('button', { name: '保存到相册' }).tap();
  expect((await saved).suggestedFilename()).toMatch(/^group_poster_\d+\.png$/);
  await page.goBack();
  await page.getByRole('button', { name: '不再提示' }).tap();
  await expect(page.getByText('进群通知')).toBeHidden();

  await page.reload();
  await page
    .getByRole('button', { name: /^提问：/ })
    .first()
    .tap();
  await expect(page).toHaveURL(/ai-chat/);
  await page.goBack();
  await page.reload();
  await expect(page.getByText('伊犁环线自驾8日')).toBeAttached();
  await page.waitForTimeout(500); // it would open by then
  await expect(page.getByRole('button', { name: '立即体验' })).toBeHidden();
});

test('for a destination in China, the car rental page for China opens', async ({ app }) => {
  const { page } = app;
  await app.open('/destination', { ...consent, selected_dest: await xinjiang(app) });
  await page.getByRole('button', { name: '自驾租车' }).tap();
  await expect(page.frameLocator('iframe').getByRole('heading', { name: '国内自驾租车' })).toBeVisible();
});
