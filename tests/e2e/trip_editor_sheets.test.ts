import type { Locator, Page } from '@playwright/test';
import { type App, expect, test } from './app';
import { drag, tapHastily } from './touch';

/** Eight days; the first leads from 西宁站 to 塔尔寺 and on to 黑马河客栈, and the second begins there. */
const ownTrip = '/trip/edit?tripUid=1738166040733889207';
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const info = (page: Page) => page.getByRole('button', { name: /^编辑路书信息/ });
const sheet = (page: Page) => page.getByRole('dialog');
const tapOutside = (page: Page) => page.touchscreen.tap(180, 15);
const picture = async (page: Page) => ({ name: 'p.png', mimeType: 'image/png', buffer: await page.screenshot() });

async function open(app: App) {
  await app.openLoggedIn(ownTrip);
  await expect(button(app.page, '编辑第1天')).toBeVisible();
}

test('closing the sheet of a day in any way keeps the text, even if the app ends', async ({ app }) => {
  const { page } = app;
  await open(app);
  await button(page, '编辑第1天').tap();
  const title = page.getByPlaceholder('输入中文');
  await title.fill(' ');
  await page.getByPlaceholder('记录今日行程备注').fill('带氧气瓶');
  await button(page, '完成').tap();
  await expect(page.getByText('标题不可为空')).toBeVisible();
  await tapOutside(page);
  await expect(sheet(page)).toHaveCount(0);
  await expect(page.getByRole('heading', { name: '酥油灯与青海湖' })).toBeVisible();
  await expect(page.getByText('带氧气瓶')).toBeVisible();

  await button(page, '编辑第1天').tap();
  await button(page, '生成标题').tap();
  await expect(title).toHaveValue('西宁');
  await page.waitForTimeout(1000); // it is on the device a moment later
  await page.reload();
  await expect(title).toHaveValue('西宁');
  await page.goBack();
  await expect(page.getByRole('heading', { name: '西宁', exact: true })).toBeVisible();
});

test('the sheet of a day waits for its photos until back ends that, and can delete the day', async ({ app }) => {
  const { page } = app;
  await open(app);
  await button(page, '编辑第1天').tap();
  const add = async (label: string) => {
    await app.provoke({ path: '/app/common/uploadTripRemarkImg', delay: 60_000 });
    const [chooser] = await Promise.all([page.waitForEvent('filechooser'), page.getByText(label).tap()]);
    await chooser.setFiles(await picture(page));
    await expect(button(page, '完成')).toBeDisabled();
  };
  await add('添加图片 1/6');
  await tapOutside(page);
  await app.endFaults();
  await expect(page.getByText('添加图片 2/6')).toBeEnabled();
  await add('添加图片 2/6');
  await page.goBack();
  await expect(page.getByText('添加图片 2/6')).toBeEnabled();
  await tapHastily(button(page, '删除此天'));
  await button(page, '确认').tap();
  await expect(page.getByRole('heading', { name: '日出是湖，日落是盐' })).toBeVisible();
});

test('the mode of travel in the middle is chosen, and its time is found even after the sheet is closed', async ({
  app,
}) => {
  const { page } = app;
  await open(app);
  const way = page.getByRole('article').first().getByRole('button', { name: /km\)/ });
  await expect(way).toHaveText(/^\d\d分钟/);
  await way.tap();
  await drag(button(page, '驾车'), { x: -110 });
  await expect(button(page, '步行')).toHaveAttribute('aria-pressed', 'true');
  await tapOutside(page);
  await expect(way).toHaveText(/^\d小时\d+分钟\(\d\dkm\)$/);

  await app.provoke({ path: '/app/poi/getPoiDirectionInfo', delay: 60_000 });
  await way.tap();
  await button(page, '飞机').tap(); // opening this kind of way drops the known time
  await button(page, '步行').tap();
  await tapOutside(page);
  await expect(sheet(page)).toHaveCount(0);
  await app.endFaults();
  await expect(way).toHaveText(/^\d小时\d+分钟\(\d\dkm\)$/);

  await way.tap();
  await app.provoke({ path: '/app/poi/getPoiDirectionInfo', cut: true });
  await button(page, '重新获取').tap();
  await expect(page.getByText('获取路线信息失败，请稍候重试')).toBeVisible();
  await drag(button(page, '步行'), { x: -100 });
  await button(page, '飞机').tap();
  await expect(page.getByText('当前交通方式需手动填写')).toBeVisible();
  await expect(button(page, '重新获取')).toBeDisabled();
  const [minutes, kilometres] = ['分钟', '千米'].map(name => page.getByRole('textbox', { name })) as [Locator, Locator];
  await minutes.fill('');
  await minutes.pressSequentially('0a90');
  await kilometres.fill('');
  await kilometres.pressSequentially('1200.56');
  await expect(minutes).toHaveValue('90');
  await expect(kilometres).toHaveValue('1200.5');
  await page.goBack();
  await expect(way).toHaveText('1小时30分钟(1201km)');
});

test('days are put in order in the contents, which lead back to one of them', async ({ app }) => {
  const { page } = app;
  await open(app);
  await page.getByRole('button', { name: /^目录/ }).tap();
  const titles = () => page.getByRole('article').locator('strong').allInnerTexts();
  await expect(page.getByText('D1 酥油灯与青海湖')).toBeVisible();
  await expect(page.getByRole('button', { name: /^跳转至/ })).toHaveCount(0);
  await drag(button(page, '移动第1天'), { holds: 350, y: 150 });
  await expect.poll(async () => (await titles()).slice(0, 2)).toEqual(['D1 日出是湖，日落是盐', 'D2 酥油灯与青海湖']);
  await button(page, '复制').tap();
  await expect(page.getByText('D3 酥油灯与青海湖（副本）')).toBeVisible();
  await button(page, '删除').tap();
  await expect(page.getByText('确定要删除【第3天·酥油灯与青海湖（副本）】吗?')).toBeVisible();
  await button(page, '确认').tap();
  await button(page, '添加一天').tap();
  await expect(page.getByText(/^D4 ./)).toBeInViewport();
  await button(page, '跳转至D4').tap();
  await expect(page.locator('[data-day][aria-pressed="true"]')).toContainText('D4');
  await expect(button(page, '编辑第4天')).toBeVisible();
});

test('leaving the page for the title and cover applies changes, if there are any', async ({ app }) => {
  const { page } = app;
  await open(app);
  await info(page).tap();
  await expect(page.getByText('路书作者')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('路书作者')).toHaveCount(0);
  await page.goBack();
  await expect(page).toHaveURL('/home');

  await page.goto(ownTrip);
  await info(page).tap();
  const name = page.getByPlaceholder('填写路书名称');
  await name.fill(' ');
  await page.goBack();
  await expect(page.getByText('标题不可为空')).toBeVisible();
  await name.fill('青甘大环线');
  await page.waitForTimeout(1000); // it is on the device a moment later
  await page.reload();
  await info(page).tap();
  await expect(name).toHaveValue('青甘大环线');
  await button(page, '下个月').tap();
  await page.getByRole('button', { name: /月28日$/ }).tap();
  await page.goBack();
  await expect(page.getByRole('heading', { name: '青甘大环线', exact: true })).toBeVisible();
  await expect(page.locator('[data-day]').first()).toContainText('/28');
});

test('a note outlives the end of the app, though the title above it was not finished', async ({ app }) => {
  const { page } = app;
  await open(app);
  await info(page).tap();
  await page.getByPlaceholder('填写路书名称').fill('');
  await page.getByPlaceholder('有什么想记录的都写在这里~').fill('带上氧气瓶');
  await page.waitForTimeout(1000); // it is on the device a moment later
  await page.reload();
  await info(page).tap();
  await expect(page.getByPlaceholder('有什么想记录的都写在这里~')).toHaveValue('带上氧气瓶');
  await expect(page.getByPlaceholder('填写路书名称')).not.toHaveValue('');
});

test('the cover comes from the trip’s own pictures or from the phone', async ({ app }) => {
  const { page } = app;
  await open(app);
  await info(page).tap();
  const choose = async (source: string) => {
    await page.getByRole('button', { name: '路书封面' }).tap();
    await page.getByText(source).tap();
    await button(page, '选择').tap();
  };
  await app.provoke({ path: '/app/trip/getTripImage', cut: true });
  await choose('高清摄影图库');
  await expect(page.getByText('加载封面素材失败')).toBeVisible();
  await app.endFaults();
  await choose('高清摄影图库');
  await button(page, '茶卡盐湖').first().tap();
  await button(page, '确定').last().tap();
  const cover = page.getByRole('button', { name: '路书封面' }).locator('img');
  await expect(cover).toHaveAttribute('src', /thumbnail/);
  const chosen = await cover.getAttribute('src');

  await app.provoke({ path: '/app/common/uploadImage', delay: 60_000 });
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), choose('上传本地图')]);
  await chooser.setFiles(await picture(page));
  await expect(button(page, '确定')).toBeDisabled();
  await page.goBack();
  await expect(page.getByText('封面上传中，请稍候')).toBeVisible();
  await app.endFaults();
  await expect(button(page, '确定')).toBeEnabled();
  await expect(cover).not.toHaveAttribute('src', chosen ?? '');
});

test('the contents of a trip lead to its days, and are as they were left', async ({ app }) => {
  const { page, context } = { page: app.page, context: app.page.context() };
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await app.openLoggedIn('/trip/detail?tripUid=1738166040733889207');
  const openContents = () => page.getByRole('button', { name: /目录/ }).first().tap();
  await openContents();
  await expect(page.getByText('西宁站 | 塔尔寺')).toBeVisible();
  await button(page, '复制文字').tap();
  await expect(page.getByText('已复制到剪贴板')).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toContain('\n\nD1 酥油灯与青海湖\n');
  await button(page, '精简').tap();
  await expect(page.getByText('西宁站 | 塔尔寺')).toHaveCount(0);
  await page.getByText('D4 戈壁公路，水上雅丹').tap();
  await expect(page.getByText('加满油再走')).toBeVisible();
  await openContents();
  await expect(button(page, '精简')).toHaveAttribute('aria-pressed', 'true');
});
