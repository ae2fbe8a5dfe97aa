import type { Page } from '@playwright/test';
import { App, expect, test } from './app';
import { drag, tapHastily } from './touch';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const tab = (page: Page, name: string) => page.getByRole('tab', { name });
const card = (page: Page, name: string) => page.getByRole('article').filter({ hasText: name });
async function returnToTab(page: Page) {
  await tab(page, '主页').tap();
  await tab(page, '我的路书').last().tap(); // the first is the title of its list
}
const count = async (app: App, path: string) => (await app.requests(path)).length;

test('coming back to the my-trips tab asks for all its lists, and keeps them for the next start', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn('/home');
  const asked = async () =>
    Promise.all(
      ['/app/book/getMyBook', '/app/trip/getMyTrip', '/app/trip/likes', '/app/trip/collaborations/latest'].map(path =>
        count(app, path),
      ),
    );
  const before = await asked();
  const times = (number: number) => before.map(each => each + number);
  await tab(page, '我的路书').tap();
  await expect.poll(asked).toEqual(times(1));
  await returnToTab(page);
  await expect.poll(asked).toEqual(times(2));
  await expect.poll(() => app.preference('routebook_my_itinerary_cache')).toContain('青甘大环线，带爸妈慢慢走');
});

test('if the trips cannot be loaded, the page offers to try again', async ({ app }) => {
  const { page } = app;
  for (const path of ['/app/trip/getMyTrip', '/app/book/getMyBook']) await app.provoke({ path, cut: true });
  await app.openLoggedIn('/routebook');
  await expect(page.getByText('亲～您的网络不给力喔！')).toBeVisible();
  await expect(page.getByText('当前网络环境不佳！')).toBeHidden(); // once is enough
  await app.endFaults();
  await page.getByRole('button', { name: '刷新一下' }).tap();
  await expect(page.getByRole('article').first()).toBeVisible();
});

test('a friend who was invited asks to join, and is let in', async ({ app }) => {
  const { page } = app;
  const name = '北海道三天两夜';
  await app.openLoggedIn('/routebook');
  await card(page, name).getByRole('button', { name: '编辑' }).tap();
  await button(page, '邀请好友').tap();
  await button(page, '微信好友').tap();
  await Promise.all([page.waitForResponse('/sandbox/cards'), button(page, '发送').tap()]); // the friend has it
  await page.goBack();
  await page.getByText(`林间鹿申请编辑您的路书《${name}》`).tap();
  await button(page, '同意').first().tap();
  await expect(page.getByText(`已同意 | 编辑《${name}》`)).toBeVisible();
  await page.goBack();
  await expect(card(page, name).getByRole('button', { name: '协作者' })).toBeVisible();
  await expect(page.getByRole('button', { name: /【申请】.*冰岛/ })).toBeVisible();
});

test('friends plan one trip together, until one of them is left out', async ({ app, browser, context }) => {
  test.slow(); // two phones
  const { page } = app;
  const name = '冰岛十日，去等一场极光';
  await app.openLoggedIn('/routebook');
  await tapHastily(page.getByText('【申请】共同编辑路书'), { times: 4, milliseconds: 500 }); // then "拒绝" is at this place
  await button(page, '同意').tap();
  await expect(page.getByText('操作成功')).toBeVisible();
  await page.goBack();

  const phone = await browser.newContext();
  await phone.addCookies(await context.cookies());
  const friend = new App(await phone.newPage());
  await friend.openLoggedIn('/routebook', '13700137011');
  await expect(card(friend.page, name)).toContainText('协作路书');
  await card(friend.page, name).getByRole('button', { name: '编辑' }).tap();
  await button(friend.page, '添加一天').tap();
  await button(friend.page, '保存').tap();
  await button(friend.page, '查看路书').tap();
  await expect(card(friend.page, name)).toContainText('11天10晚');
  await card(friend.page, name).getByRole('button', { name: '编辑' }).tap();
  await button(friend.page, '添加一天').tap();

  await returnToTab(page);
  await expect(card(page, name)).toContainText('11天10晚');
  await card(page, name).getByRole('button', { name: '协作者' }).tap();
  await page.getByRole('listitem').filter({ hasText: '北纬六十六度' }).getByRole('button').tap();
  await expect(page.getByText('确定要将北纬六十六度移出协作者吗？')).toBeVisible();
  await button(page, '确定').tap();
  await expect(page.getByText('删除成功')).toBeVisible();
  await expect(page.getByText('北纬六十六度')).toBeHidden();
  await button(friend.page, '保存').tap();
  await friend.page.getByRole('alertdialog', { name: '没有编辑权限' }).getByRole('button', { name: '取消' }).tap();
  await friend.page.goBack();
  await button(friend.page, '直接退出').tap();
  await expect(card(friend.page, name)).toBeHidden();
});

test('a trip that was saved comes into view, however far down it is', async ({ app }) => {
  const { page } = app;
  const name = '十月川西，第一次看见贡嘎';
  await app.openLoggedIn('/routebook');
  await expect(card(page, name)).not.toBeInViewport();
  await card(page, name).getByRole('button', { name: '编辑' }).tap();
  await button(page, '添加一天').tap();
  await button(page, '保存').tap();
  await button(page, '查看路书').tap();
  await expect(card(page, name)).toBeInViewport({ ratio: 1 });
  await expect(card(page, name)).toContainText('6天5晚');
});

test('a swipe refreshes the list it settles on, a tap at once, each of them once', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn('/routebook');
  const liked = page.getByText('冰岛南岸追光5日');
  await expect(liked).toBeAttached();
  const asked = () => count(app, '/app/trip/likes');
  const before = await asked();
  await drag(card(page, '新西兰南岛蜜月定制12日'), { x: -160, returns: true });
  await drag(card(page, '新西兰南岛蜜月定制12日'), { x: -160 });
  await expect(tab(page, '我的收藏')).toHaveAttribute('aria-selected', 'true');
  await expect(liked).toBeInViewport();
  await tab(page, '我的路书').first().tap();
  await tab(page, '我的收藏').tap();
  await expect(liked).toBeInViewport();
  await expect.poll(asked).toBe(before + 2);
  await page.waitForTimeout(500); // more requests would go out by then
  expect(await asked()).toBe(before + 2);
});

test('a trip is copied once and deleted after a question; a refusal keeps it', async ({ app }) => {
  const { page } = app;
  const name = '冰岛十日，去等一场极光';
  await app.openLoggedIn('/routebook');
  await app.provoke({ path: '/app/trip/copyTrip', delay: 60_000 });
  await card(page, name).getByRole('button', { name: '复制' }).tap();
  await page.waitForTimeout(800); // reads the question, which has its button at the same place
  await tapHastily(page.getByRole('alertdialog').getByRole('button', { name: '复制' }), { times: 3 });
  await app.endFaults();
  await expect(page.getByText('复制成功')).toBeVisible();
  expect(await count(app, '/app/trip/copyTrip')).toBe(1);

  const copy = card(page, `${name}（副本）`);
  await app.provoke({ path: '/app/trip/deleteTrip', code: 500, times: 1 });
  for (const outcome of ['删除失败，请稍候重试', '删除成功']) {
    await copy.getByRole('button', { name: '删除' }).tap();
    await expect(page.getByText('删除路书后无法恢复，请谨慎操作！')).toBeVisible();
    await page.getByRole('alertdialog').getByRole('button', { name: '删除' }).tap();
    await expect(page.getByText(outcome)).toBeVisible();
  }
  await expect(copy).toBeHidden();
});

test('without a login the tab rests, and a new trip begins with one', async ({ app }) => {
  const { page } = app;
  await app.open('/routebook');
  await expect(page.getByText('暂无路书，').first()).toBeVisible();
  await page.waitForTimeout(1000);
  expect(await count(app, '/app/trip/getMyTrip')).toBe(1);
  await page.getByText('创建路书').tap();
  await button(page, '去登录').tap();
  await expect(page).toHaveURL('/auth');
});

test.describe('after a login that has ended', () => {
  for (const [what, address, path, text] of [
    ['trips', '/routebook', '/app/trip/getMyTrip', '冰岛十日，去等一场极光'],
    ['applications', '/itinerary/collaborator/apply', '/app/trip/collaborations/apply/page', '老周的后备箱申请编辑'],
  ] as const)
    test(`the page asks for a login, and then shows the ${what}`, async ({ app }) => {
      const { page } = app;
      await app.provoke({ path, status: 401, times: 1 });
      await app.openLoggedIn(address);
      const way = button(page, '去登录').first();
      await expect(way).toBeInViewport(); // the list beside this one has such a button, too
      await way.tap();
      await app.logIn();
      await expect(page.getByText(text).first()).toBeVisible();
    });
});
