import type { Locator } from '@playwright/test';
import { expect, gallery, test } from './app';
import { drag, tapHastily } from './touch';

test('the page bar goes back, or lets the page decide, and shows one item on the right', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('page_nav'));
  const back = page.getByRole('button', { name: '返回' }).last(); // of the page on top
  await page.getByText('第1页').tap();
  await page.getByRole('button', { name: '更多' }).tap();
  await expect(page.getByRole('status')).toHaveText('更多');
  await expect(page.getByRole('button', { name: '分享' })).toHaveCount(0);
  await back.tap();
  await expect(page.getByText('行程详情')).toHaveCount(0);

  await page.getByText('第3页').tap();
  await back.tap();
  await expect(page.getByRole('status')).toHaveText('先问问再走');
  await expect(page.getByText('编辑行程')).toBeVisible();
  await page.getByText('保存').tap();
  await expect(page.getByRole('status')).toHaveText('已保存');
});

test('a page that a link has opened alone leads back to the home tab', async ({ app }) => {
  const { page } = app;
  await app.open('/about-us');
  await page.getByRole('button', { name: '返回' }).tap();
  await expect(page).toHaveURL('/home');
});

test('pictures come from the web and from the app’s own folders, and from nowhere else', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('images'));
  await page.getByText('保存图片').tap();
  for (const name of ['网络图片', '离线图片', '相对路径'])
    await expect
      .poll(() => page.getByAltText(name).evaluate((image: HTMLImageElement) => image.naturalWidth))
      .toBeGreaterThan(0);
  for (const name of ['不存在', '已删除', '应用之外', '空地址'])
    await expect(page.getByText(`${name}：无法显示`)).toBeVisible();
});

test('a picture that the network has lost is asked for again', async ({ app }) => {
  const { page } = app;
  await page.route('**/media/lake/7.jpg', route => route.abort(), { times: 1 });
  await app.open(gallery('images'));
  await page.getByText('保存图片').tap();
  await expect(page.getByText('网络图片：无法显示')).toBeVisible();
  await expect(page.getByAltText('网络图片')).toBeVisible();
});

test('a picture flatter than its placeholder moves the page once, when it comes', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('images'));
  await page.addStyleTag({ content: 'img { transition-duration: 60s !important }' }); // it stays transparent
  await page.getByText('保存图片').tap();
  const picture = page.getByAltText('比占位更扁');
  await picture.scrollIntoViewIfNeeded();
  await expect.poll(() => picture.evaluate(image => image.parentElement?.clientHeight)).toBeLessThan(200);
});

test('an action sheet answers with the choice, or with nothing when it is left', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('action_sheet'));
  const toast = page.getByRole('status');
  await page.getByText('已有下载').tap();
  await page.getByText('已下载(2.0K)').tap();
  await expect(toast).toHaveText('选择：manage');

  // Of two hasty taps the second one does not close what the first one opened.
  await tapHastily(page.getByText('未下载'), { position: { x: 30, y: 20 } });
  await expect(page.getByText('分享给朋友')).toBeVisible();
  await page.getByText('取消').tap();

  await page.getByText('下载中', { exact: true }).tap();
  await expect(page.getByText('下载中，请稍候~')).toBeDisabled();
  await drag(page.getByText('更多操作'), { y: 200 });
  await expect(toast).toHaveText('选择：无');
  await expect(page.getByText('更多操作')).toHaveCount(0);

  // "取消" stays visible and keeps its height, however many options there are.
  await page.getByText('很多选项').tap();
  const cancel = page.getByRole('button', { name: '取消' });
  const heightOf = async (button: typeof cancel) => (await button.locator('..').boundingBox())?.height ?? 0;
  expect(await heightOf(cancel)).toBeGreaterThanOrEqual(48);
  await page.getByText('第20天').tap();
  await expect(toast).toHaveText('选择：20');

  await page.getByText('下载完成').tap();
  await page.touchscreen.tap(20, 700);
  await expect(page.getByText('下载成功')).toBeVisible();
  await page.getByText('我知道啦').tap();
  await expect(page.getByText('下载成功')).toHaveCount(0);
});

test('a list refreshes when pulled, loads on near its end, and lets sideways swipes change the tab', async ({
  app,
}) => {
  const { page } = app;
  await app.open(gallery('lists'));
  const row = page.getByText('第3行', { exact: true });
  await drag(row, { y: 190 });
  await expect(page.getByText('第1天，刷新1次')).toBeVisible();

  await drag(row, { x: -120, y: 10 });
  await expect(page.getByText('第2天')).toBeVisible();
  await drag(row, { x: 40, y: 5, milliseconds: 30 }); // a fling
  await expect(page.getByText('第1天')).toBeVisible();

  await page.getByText('第15行').scrollIntoViewIfNeeded();
  await expect(page.getByText('第30行')).toBeAttached();
  const topOf = async (text: string) => (await page.getByText(text, { exact: true }).boundingBox())?.y ?? 0;
  const listTop = (await topOf('第1天，刷新1次')) + 21;
  await page.getByText('到第10行').tap();
  await expect.poll(() => topOf('第10行')).toBeCloseTo(listTop, -1);
  await drag(page.getByText('第11行'), { y: 150 }); // scrolls back, does not refresh
  await expect(page.getByText('第1天，刷新1次')).toBeVisible();
});

test('after a next page has failed, each gesture asks for it once', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('lists'));
  const area = page.getByText('第1行', { exact: true }).locator('..');
  for (const last of ['第15行', '第30行']) await page.getByText(last).scrollIntoViewIfNeeded();
  await expect(page.getByText('第45行')).toBeAttached();
  await area.evaluate(element => element.scrollTo(0, element.scrollHeight - element.clientHeight - 150));
  for (const times of [1, 2]) {
    await drag(area, { y: -120 });
    await expect(page.getByText(`加载失败${times}次`)).toBeVisible();
  }
});

test('one row at a time slides open; a tap on it closes it', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('lists'));
  const remove = page.getByRole('button', { name: '删除' });
  await drag(page.getByText('早餐'), { x: -90 });
  await expect(remove.first()).toBeInViewport({ ratio: 0.9 });
  await drag(page.getByText('门票'), { x: -90 });
  await expect(remove.last()).toBeInViewport({ ratio: 0.9 });
  await expect(remove.first()).not.toBeInViewport();

  await page.getByText('门票').tap();
  await expect(remove.last()).not.toBeInViewport();
  await expect(page.getByText('编辑门票')).toHaveCount(0);
  await page.getByText('门票').tap();
  await expect(page.getByText('编辑门票')).toBeVisible();
});

test('a full input counts characters as its user does, and loses nothing to what is typed in its middle', async ({
  app,
}) => {
  const { page } = app;
  await app.open(gallery('lists'));
  const input = page.getByPlaceholder('五个字以内');
  await input.fill('去👨‍👩‍👧‍👦冰岛🇮🇸玩');
  await expect(input).toHaveValue('去👨‍👩‍👧‍👦冰岛🇮🇸');
  await input.press('Home');
  await page.keyboard.type('再');
  await expect(input).toHaveValue('去👨‍👩‍👧‍👦冰岛🇮🇸');

  await input.press('Delete');
  const inputMethod = await page.context().newCDPSession(page);
  await inputMethod.send('Input.imeSetComposition', { text: 'huan', selectionStart: 4, selectionEnd: 4 });
  await expect(input).toHaveValue('huan👨‍👩‍👧‍👦冰岛🇮🇸');
  await inputMethod.send('Input.insertText', { text: '环绕' });
  await expect(input).toHaveValue('环👨‍👩‍👧‍👦冰岛🇮🇸');
  await input.press('Backspace'); // what stands before the cursor
  await page.keyboard.type('去');
  await expect(input).toHaveValue('去👨‍👩‍👧‍👦冰岛🇮🇸');
});

test('a wheel picker answers what its wheels show, and nothing when it is pulled away', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('picker'));
  await page.getByText('停留时间').tap();
  const hours = page.getByText('2小时', { exact: true });
  await drag(hours, { y: 80 }); // turns the wheel and leaves the sheet
  await expect(page.getByText('蓝湖温泉 0小时15分钟')).toBeVisible();
  await page.getByText('确定').tap();
  await expect(page.getByText('选择：0:15')).toBeVisible();

  await page.getByText('停留时间').tap();
  await drag(page.getByText('蓝湖温泉'), { y: 200 });
  await expect(page.getByText('没有选择')).toBeVisible();
});

test('whoever has turned a wheel can tap at once where the picker was opened', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('picker'));
  const opener = page.getByText('停留时间');
  const row = page.getByText('3小时', { exact: true });
  await opener.tap();
  await row.waitFor(); // the wheels are loaded now
  await page.getByText('取消').tap();
  await expect(page.getByText('没有选择')).toBeVisible();
  await expect(page.getByText('没有选择')).toHaveCount(0);

  const devtools = await page.context().newCDPSession(page);
  const touch = async (element: Locator) => {
    const { x = 0, y = 0 } = (await element.boundingBox()) ?? {};
    await devtools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: x + 9, y: y + 9 }] });
    await devtools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  };
  await touch(opener);
  await expect(async () => {
    await expect(row).toBeInViewport({ timeout: 50 });
    await touch(row);
    await expect(page.getByText('蓝湖温泉 3小时15分钟')).toBeVisible({ timeout: 50 });
  }).toPass({ intervals: [50] });
  await touch(opener);
  await expect(page.getByText('没有选择')).toBeVisible();
});

test('content of the server runs nothing, and its links lead nowhere', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('rich_text'));
  await page.getByText('办理说明').tap();
  await expect(page).toHaveURL(gallery('rich_text'));
  await expect(page.locator('iframe, form, input')).toHaveCount(0);
  await expect(page.getByText('黄金瀑布')).toBeVisible();
  expect(await page.title()).not.toBe('被改');
});

test('pictures open over the whole screen, page, and close with a tap or the back button', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('pictures'));
  await page.getByText('第1张').tap();
  await expect(page.getByText('1 / 4')).toBeVisible();
  const picture = page.locator('.pswp__item[aria-hidden=false] img.pswp__img');
  await expect(picture).toBeVisible();
  await drag(picture, { x: -250 });
  await expect(page.getByText('2 / 4')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('2 / 4')).toHaveCount(0);

  await tapHastily(page.getByText('第2张'), { milliseconds: 350 });
  await expect(picture).toBeVisible();
  await picture.tap();
  await expect(page.getByText('2 / 4')).toHaveCount(0);
  await expect(page.getByText('第1张')).toBeVisible();
});

test('a tour card opens with a tap on its dates too; a drag scrolls them', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('package_tour_card'));
  await page.getByText('05/24').tap();
  await expect(page.getByText('打开小团')).toBeVisible();
  await drag(page.getByText('05/16'), { x: -80 });
  await expect(page.getByText('05/12')).not.toBeInViewport();
});

test('chat lines move on one by one and start again unseen; a trip shows its messages at the first visit', async ({
  app,
}) => {
  const { page } = app;
  await page.clock.install();
  await app.open(gallery('tickers&trip=1720134472472114170'));
  await expect(page.getByText('查看4条动态')).toBeVisible();
  await page.getByText('换一个行程').tap();
  await expect(page.getByText('暂无动态')).toBeVisible();

  const feed = page.getByRole('button', { name: '1286人正在热聊' });
  const first = feed.getByText('海拔高怕高反吗');
  await expect(first).toBeInViewport();
  await page.clock.runFor(2 * 2500);
  await expect(first).not.toBeInViewport();
  await expect(feed.getByText('亚丁的云海太美了')).toBeInViewport();
  await page.clock.runFor(3 * 2500);
  await expect(first).toBeInViewport();
  await expect(feed.getByText('亚丁的云海太美了')).not.toBeInViewport();
});
