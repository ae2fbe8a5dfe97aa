import { uid } from '../../sandbox/world/ids';
import { type App, expect, test } from './app';

const reason =
  '系统正在升级，请于今晚十点后再来。详情见https://www.example.com/notices/2027/maintenance-of-all-services';
const refuse = (app: App, path: string) => app.provoke({ path, code: 500, msg: reason });
/** What the page itself tells; a message over it goes soon. */
const told = ({ page }: App) => page.locator('[data-state-view]').getByText(reason);
const ownTrip = 'tripUid=1738166040733889207';
const book = 'bookUid=1756098724957204218';

test('pages that the server refuses tell its reason, which fits the smallest phone', async ({ app }) => {
  const { page } = app;
  await page.setViewportSize({ width: 320, height: 640 });
  await app.openLoggedIn('/about-us');
  await refuse(app, '/app/*');
  for (const address of [
    `/trip/detail?${ownTrip}`,
    `/trip/edit?${ownTrip}`,
    `/itinerary/article?${ownTrip}`,
    `/itinerary/bookkeeping?${ownTrip}`,
    `/roadbook/detail?${book}`,
    `/roadbook/image?${book}`,
    `/roadbook/article?articleUid=${uid('article', '茶卡盐湖拍照指南')}`,
    `/poi/detail?poiUid=${uid('poi', '茶卡盐湖')}`,
    '/chat-group-map',
    '/app-update-log',
    '/profile/feedback/detail?workOrderId=2002',
  ]) {
    await page.goto(address);
    await expect(told(app), address).toBeVisible();
    expect(await told(app).evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0);
  }
});

test('a reason beside its button leaves room for it', async ({ app }) => {
  const { page } = app;
  await page.setViewportSize({ width: 320, height: 640 });
  await app.openLoggedIn('/about-us');
  await refuse(app, '/app/*');
  await page.goto('/customer-service');
  await expect(page.getByRole('button', { name: '重新加载' })).toBeInViewport({ ratio: 1 });
});

test('the guide to a destination, its cities and their lists tell why the server refuses them', async ({ app }) => {
  const { page } = app;
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true });
  await app.open('/destination', {
    privacy_agreement_accepted: true,
    ai_chat_used: true,
    selected_dest: uid('destination', '新疆'),
  });
  for (const [path, opener] of [
    ['/app/dest/getCountryArticle', '查看全部'],
    ['/app/dest/searchDestDestList', /^查看全部\d+个$/],
    ['/app/poi/getCityDetail', /^伊宁/],
  ] as const) {
    await refuse(app, path);
    await button(opener).tap();
    await expect(told(app), path).toBeVisible();
    await app.endFaults();
    await button('刷新一下').tap();
    await expect(told(app)).toHaveCount(0);
    if (opener === '查看全部') await page.goBack();
  }
  await refuse(app, '/app/poi/tripList');
  await page.getByRole('tab', { name: '路书' }).tap();
  await expect(told(app)).toBeVisible();
});
