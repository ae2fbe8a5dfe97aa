import type { Page } from '@playwright/test';
import { uid } from '../../sandbox/world/ids';
import { type App, expect, test } from './app';
import { drag } from './touch';

const busyTrip = uid('trip', '新西兰南岛环线12日');
const ownTrip = uid('trip', '十月川西，第一次看见贡嘎');
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const field = (page: Page) => page.getByRole('textbox');
const entry = (page: Page, hasText: string) => page.getByRole('article').filter({ hasText });
const hold = (page: Page, text: string) => drag(entry(page, text), { holds: 700 });

/** From the strip over the trip's map to all that was written. */
async function openMessages({ page }: App) {
  await page.getByRole('button', { name: /我想说/ }).tap();
  await expect(page.getByRole('heading', { name: '动态详情' })).toBeVisible();
  await expect(page.getByRole('article').first()).toBeVisible();
}
const scrollToEnd = (page: Page) =>
  page
    .getByRole('article')
    .last()
    .evaluate(entry => entry.scrollIntoView({ block: 'end' }));

test('a busy trip is read to its end, a question is answered, and the answer can be taken back', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(`/trip/detail?tripUid=${busyTrip}`);
  await openMessages(app);
  const last = page.getByText('米尔福德下了一天雨'); // one of the third page
  await expect(async () => {
    await scrollToEnd(page);
    await expect(last).toBeVisible({ timeout: 300 });
  }).toPass();
  await last.scrollIntoViewIfNeeded();

  for (const answer of ['那我先按逆时针改一版', '谢谢大家！出发前再来汇报']) {
    await button(page, '展开更多评论').tap();
    await expect(page.getByText(answer)).toBeAttached();
  }
  await expect(button(page, '展开更多评论')).toHaveCount(0);

  await page.getByText('写的“鸟”').tap();
  await expect(field(page)).toBeFocused();
  await expect(field(page)).toHaveAttribute('placeholder', '回复 盐汽水:');
  await field(page).fill('哈哈哈\n笑醒了');
  await button(page, '发送').tap();
  await expect(page.getByText('已发送')).toBeVisible();
  const answer = entry(page, '写的“鸟”').locator('+ article');
  await expect(answer).toHaveText(/^山野慢行回复盐汽水: 哈哈哈\n笑醒了刚刚 · 上海回复$/);

  await hold(page, '笑醒了');
  await expect(button(page, '举报')).toHaveCount(0);
  await button(page, '删除').tap();
  await expect(page.getByText('已删除')).toBeVisible();
  await expect(page.getByText('笑醒了')).toHaveCount(0);
});

test('a new message comes first; what could not be sent stays, also when the app is killed', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(`/trip/detail?tripUid=${busyTrip}`);
  await openMessages(app);
  await scrollToEnd(page);
  await button(page, '我想说...').tap();
  await field(page).fill('一月也想去，求组队。');
  await app.provoke({ path: '/app/trip/addFeeds', cut: true });
  await button(page, '发送').tap();
  await expect(page.getByText('发送失败，请稍候重试')).toBeVisible();
  await expect(field(page)).toHaveValue('一月也想去，求组队。');
  await app.endFaults();
  await page.reload();
  await button(page, '一月也想去，求组队。').tap();
  await page.goBack(); // only puts the keyboard away
  await button(page, '一月也想去，求组队。').tap();
  await button(page, '发送').tap();
  await expect(page.getByRole('article').first()).toContainText('一月也想去，求组队。');
  await expect(page.getByRole('article').first()).toBeInViewport();
  await expect(button(page, '我想说...')).toBeVisible();

  await page.goBack();
  await expect(page.getByText('查看23条动态')).toBeVisible();
});

test('a message that is sent after its page was left is not offered again', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(`/trip/detail?tripUid=${busyTrip}`);
  await openMessages(app);
  await button(page, '我想说...').tap();
  await field(page).fill('一月也想去，求组队。');
  await app.provoke({ path: '/app/trip/addFeeds', delay: 60_000 });
  await button(page, '发送').tap();
  await button(page, '放弃').tap(); // beside the field
  await expect(field(page)).toHaveCount(0);
  await page.goBack();
  await expect(page.getByRole('heading', { name: '动态详情' })).toHaveCount(0);
  await openMessages(app);
  await expect(button(page, '我想说...')).toBeVisible();
  await app.endFaults();
  await expect(page.getByRole('article').first()).toContainText('一月也想去，求组队。');
  await expect(button(page, '我想说...')).toBeVisible();
});

test('an answer that was put aside or not sent still goes to the same person; on its way it is in no other field', async ({
  app,
}) => {
  const { page } = app;
  await app.openLoggedIn(`/trip/detail?tripUid=${busyTrip}`);
  await openMessages(app);
  await page.getByText('先去蒂卡波看星星').tap();
  await field(page).fill('笑醒了');
  await page.goBack(); // only puts the keyboard away
  await button(page, '笑醒了').tap();
  await app.provoke({ path: '/app/trip/addFeeds', delay: 60_000, status: 500 });
  await button(page, '发送').tap();
  await button(page, '放弃').tap(); // beside the field
  await page.getByRole('article').first().getByRole('button').first().tap();
  await expect(field(page)).toHaveValue('');
  await field(page).fill('写错了');
  await button(page, '放弃').tap();
  await button(page, '我想说...').tap();
  await app.endFaults();
  await expect(page.getByText('发送失败，请稍候重试')).toBeVisible();
  await expect(field(page)).toHaveValue(''); // this one is for everybody
  await page.goBack(); // only puts the keyboard away
  await expect(button(page, '笑醒了')).toBeVisible();
  await page.reload();
  await button(page, '笑醒了').tap();
  await expect(field(page)).toHaveAttribute('placeholder', '回复 胶片与咖啡:');
  await button(page, '发送').tap();
  await expect(entry(page, '笑醒了')).toContainText('回复胶片与咖啡');
  await expect(button(page, '我想说...')).toBeVisible();
});

test('an answer is sent after a login that has ended, but not by somebody else', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(`/trip/detail?tripUid=${busyTrip}`);
  await openMessages(app);
  const sendAfterLogin = async (text: string, phone: string) => {
    await page.getByText('先去蒂卡波看星星').tap();
    await field(page).fill(text);
    await app.provoke({ path: '/app/trip/addFeeds', status: 401, times: 1 });
    await button(page, '发送').tap();
    await button(page, '去登录').tap();
    await expect(page.getByText('发送失败，请稍候重试')).toHaveCount(0);
    await app.logIn(phone);
  };
  await sendAfterLogin('笑醒了', '13800138000');
  await expect(page.getByText('已发送')).toBeVisible();
  await expect(entry(page, '笑醒了')).toContainText('回复胶片与咖啡');

  await sendAfterLogin('再笑一次', '13700137001');
  await expect(button(page, '我想说...')).toBeVisible();
  await expect(page.getByText('再笑一次')).toHaveCount(0);
});

test('messages can be read without a login, but reporting one needs a login', async ({ app }) => {
  const { page } = app;
  await app.open(`/trip/detail?tripUid=${ownTrip}`);
  await openMessages(app);
  await expect(entry(page, '就是手机')).toContainText('山野慢行作者');
  await button(page, '我想说...').tap();
  await expect(page.getByText('请先登录后继续使用该功能。')).toBeVisible();
  await button(page, '取消').tap();
  await expect(field(page)).toHaveCount(0);

  await app.openLoggedIn(`/trip/detail?tripUid=${ownTrip}`);
  await openMessages(app);
  await hold(page, '叫上我');
  await button(page, '举报').tap();
  await page.getByLabel('其他').tap();
  await button(page, '确定').tap();
  await expect(page.getByText('请输入举报原因')).toBeVisible();
  await field(page).fill('拉人进群');
  await button(page, '确定').tap();
  await expect(page.getByText('举报成功')).toBeVisible();
  const [report] = await app.requests('/app/trip/reportFeeds');
  expect(report?.body).toMatchObject({ reason: '其他：拉人进群', platform: 'Android' });
});

test('without a network the page says so, and comes back with one tap', async ({ app }) => {
  const { page } = app;
  await app.open(`/trip/detail?tripUid=${ownTrip}`);
  await app.provoke({ path: '/app/trip/getTripFeedsList', cut: true });
  await page.getByRole('button', { name: /我想说/ }).tap();
  await expect(page.getByText('加载动态失败')).toBeVisible();
  await app.endFaults();
  await button(page, '刷新一下').tap();
  await expect(page.getByText('叫上我')).toBeVisible();
});
