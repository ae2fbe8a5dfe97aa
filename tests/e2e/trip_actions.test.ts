import type { Page } from '@playwright/test';
import { type App, expect, test } from './app';
import { tapHastily } from './touch';

const ownTrip = '/trip/detail?tripUid=1738166040733889207';
const foreignTrip = '/trip/detail?tripUid=1761496986307138142';
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** The second day, where the traveller has noted something. */
async function openDay({ page }: App) {
  await page.getByRole('tab', { name: 'D02' }).tap();
  await expect(page.getByText('黑马河日出5:52。带羽绒服！')).toBeVisible();
}

/** Begins a note about a stop that has none. */
const writeAbout = (page: Page, stop: string) =>
  page
    .getByRole('article')
    .filter({ has: button(page, stop) })
    .getByText('添加备注')
    .tap();

interface Day {
  dayTips?: string;
  dayPoiList: { cnName?: string }[];
}
/** A friend who plans the same trip, and changes it while the app shows it. */
async function friendOf(app: App) {
  const { page } = app;
  const headers = { authorization: `Bearer ${await app.preference('auth_token')}` };
  const load = async () => {
    const answer = await page.request.get('/app/trip/v1/getTrip?uid=1738166040733889207', { headers });
    return (await answer.json()).data as { dayList: Day[] };
  };
  const change = async (changed: (days: Day[]) => Day[], more = {}) => {
    const trip = await load();
    await page.request.post('/app/trip/save', { data: { ...trip, dayList: changed(trip.dayList), ...more }, headers });
  };
  return { load, change };
}

test('a note that could not be saved stays, also when the app is killed, until it is saved or thrown away', async ({
  app,
}) => {
  const { page } = app;
  await app.openLoggedIn(ownTrip);
  await openDay(app);
  await button(page, '修改备忘录').tap();
  const note = page.getByRole('textbox');
  await note.fill('日出看到了，冷得值。');
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), page.getByText('添加图片 2/6').tap()]);
  const photo = { name: 'photo.png', mimeType: 'image/png', buffer: await page.screenshot() };
  await chooser.setFiles([photo, photo, photo, photo]);
  await expect(page.getByText('添加图片 6/6')).toBeDisabled();
  await page.getByRole('dialog').getByLabel('照片1', { exact: true }).tap(); // shows it, and removes nothing
  await expect(page.getByText('1 / 6')).toBeVisible();
  await page.goBack();

  await app.provoke({ path: '/app/trip/save', cut: true });
  await button(page, '完成').tap();
  await expect(page.getByText('保存失败，请稍候重试')).toBeVisible();
  await page.goBack();
  await button(page, '继续编辑').tap();
  await expect(note).toHaveValue('日出看到了，冷得值。');

  await page.reload();
  await app.endFaults();
  await openDay(app);
  await button(page, '修改备忘录').tap();
  await expect(note).toHaveValue('日出看到了，冷得值。');
  await page.getByLabel('删除照片6').tap();
  await page.goBack(); // closing the sheet in any way saves
  await expect(note).toHaveCount(0);
  await expect(page.getByText('日出看到了，冷得值。')).toBeVisible();
  const saved = (await app.requests('/app/trip/save')).at(-1)?.body as { dayList: { clientImageList: unknown[] }[] };
  expect(saved.dayList[1]).toMatchObject({ dayTips: '日出看到了，冷得值。' });
  expect(saved.dayList[1]?.clientImageList).toHaveLength(5);
});

test('what was written about a hotel in the evening does not turn up there the next morning', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(ownTrip);
  const writeAboutHotel = async (day: string) => {
    await page.getByRole('tab', { name: day }).tap();
    await writeAbout(page, '黑马河客栈');
  };
  await writeAboutHotel('D01');
  await page.getByRole('textbox').fill('老板送了酸奶');
  await page.reload();
  await writeAboutHotel('D02');
  await expect(page.getByRole('textbox')).toHaveValue('');
  await page.goBack();
  await writeAboutHotel('D01');
  await expect(page.getByRole('textbox')).toHaveValue('老板送了酸奶');
});

test('a note finds its place in a trip that a friend changes meanwhile, and replaces the friend’s only when told to', async ({
  app,
}) => {
  const { page } = app;
  await app.openLoggedIn(ownTrip);
  const friend = await friendOf(app);
  /** Adds a day that begins at the same hotel as the next day. */
  const addRestDay = () =>
    friend.change(days => {
      const [, day] = days;
      return days.toSpliced(1, 0, { ...day, dayTips: '休息', dayPoiList: day?.dayPoiList.slice(0, 1) ?? [] });
    });

  await openDay(app);
  await button(page, '修改备忘录').tap();
  await page.getByRole('textbox').fill('日出看到了');
  await addRestDay();
  await page.reload();
  await page.getByRole('tab', { name: 'D03' }).tap();
  await button(page, '修改备忘录').tap();
  await expect(page.getByRole('textbox')).toHaveValue('日出看到了');
  await addRestDay();
  await friend.change(days => days.map((day, i) => (i === 3 ? { ...day, dayTips: '七点集合' } : day)));

  await button(page, '完成').tap();
  await expect(page.getByRole('alertdialog')).toContainText('“七点集合”');
  await button(page, '取消').tap();
  await button(page, '完成').tap();
  await button(page, '覆盖保存').tap();
  await expect(page.getByRole('textbox')).toHaveCount(0);
  expect((await friend.load()).dayList.slice(1, 4).map(day => day.dayTips)).toEqual(['休息', '休息', '日出看到了']);
});

test('a note that was never saved outlives other notes; when its stop is gone, it can still be copied', async ({
  app,
}) => {
  const { page } = app;
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await app.openLoggedIn(ownTrip);
  const note = page.getByRole('textbox');
  await openDay(app);
  await writeAbout(page, '橡皮山');
  await note.fill('垭口风大，别久留');
  await page.reload();
  await openDay(app);
  await writeAbout(page, '盐湖星空营地');
  await note.fill('要了二楼');
  await button(page, '完成').tap();
  await expect(note).toHaveCount(0);
  await writeAbout(page, '橡皮山');
  await expect(note).toHaveValue('垭口风大，别久留');

  const friend = await friendOf(app);
  await friend.change(days =>
    days.map(day => ({ ...day, dayPoiList: day.dayPoiList.filter(stop => stop.cnName !== '橡皮山') })),
  );
  await page.reload();
  await expect(page.getByRole('alertdialog')).toContainText('垭口风大，别久留');
  await page.goBack(); // decides nothing
  await page.reload();
  await button(page, '复制').tap();
  await expect(page.getByText('已复制')).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('垭口风大，别久留');
  await page.reload();
  await openDay(app);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});

test('whoever saves a note sees what a friend has changed in the meantime', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(ownTrip);
  await openDay(app);
  const friend = await friendOf(app);
  await friend.change(days =>
    days.map((day, i) => (i === 1 ? { ...day, dayPoiList: day.dayPoiList.toReversed() } : day)),
  );
  await writeAbout(page, '橡皮山');
  await page.getByRole('textbox').fill('垭口风大');
  await button(page, '完成').tap();
  await expect(page.getByRole('article').first()).toContainText('盐湖星空营地');
  await expect(button(page, '垭口风大')).toBeVisible();
});

test.describe('a note that is written while the trip is being saved', () => {
  const write = async (app: App, fault: { status?: number } = {}) => {
    const { page } = app;
    await app.openLoggedIn(ownTrip);
    await button(page, '编辑路书').tap();
    await button(page, '添加一天').tap();
    await app.provoke({ path: '/app/trip/save', delay: 60_000, times: 1, ...fault });
    await button(page, '保存').tap();
    await expect(page.getByText('保存中')).toBeVisible();
    await page.goBack();
    await openDay(app);
    await writeAbout(page, '橡皮山');
    await page.getByRole('textbox').fill('垭口风大');
    await button(page, '完成').tap();
    await expect(page.getByText('保存中')).toBeVisible();
    await app.endFaults();
  };

  const expectBoth = async (app: App) => {
    const { dayList } = await (await friendOf(app)).load();
    expect(dayList).toHaveLength(9);
    expect(JSON.stringify(dayList)).toContain('垭口风大');
  };

  test('does not undo that save', async ({ app }) => {
    await write(app);
    await expect(app.page.getByRole('textbox')).toHaveCount(0);
    await expectBoth(app);
  });

  test('is saved also if that save fails, and stays when that is tried again', async ({ app }) => {
    const { page } = app;
    await write(app, { status: 503 });
    await expect(page.getByText('路书保存失败，更改已暂存')).toBeVisible();
    await expect(page.getByRole('textbox')).toHaveCount(0);
    await button(page, '编辑此路书').tap();
    await button(page, '恢复本地数据').tap();
    await button(page, '保存').tap();
    await expect(page.getByText('保存成功')).toBeVisible();
    await expectBoth(app);
  });
});

test('whoever opens a trip again can write at once, while it is still loading', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn('/routebook');
  const open = async () => {
    await page.getByRole('article').filter({ hasText: '青甘大环线' }).getByRole('heading').tap();
    await openDay(app);
  };
  await open();
  await page.goBack();
  await app.provoke({ path: '/app/trip/v1/getTrip', delay: 60_000, times: 1 });
  await open();
  await button(page, '修改备忘录').tap();
  await page.getByRole('textbox').fill('日出看到了');
  await button(page, '完成').tap();
  await expect(page.getByRole('textbox')).toHaveCount(0);
  await expect(page.getByText('日出看到了')).toBeVisible();
});

test('a note stays in sight when a friend has put another day before it, in travel mode too', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(ownTrip);
  await button(page, '更多').tap();
  await page.getByText('打开出行模式').tap();
  const present = page.getByRole('tab', { name: /^星期.\s+\d+\.\d+$/, selected: true });
  await expect(present).toBeVisible();
  const friend = await friendOf(app);
  const write = async (note: string, more = {}) => {
    await friend.change(days => [{ dayTips: '先休息一天', dayPoiList: [] }, ...days], more);
    await page.getByText('添加备注').last().tap();
    await page.getByRole('textbox').fill(note);
    await button(page, '完成').tap();
    await expect(page.getByRole('textbox')).toHaveCount(0);
  };
  await write('写在今天');
  await expect(page.getByRole('tab')).toHaveCount(10);
  await expect(button(page, '写在今天')).toBeInViewport();

  await page.getByRole('tab', { name: 'D03' }).tap();
  const startDate = new Date(Date.now() - 3 * 86_400_000).toLocaleDateString('sv', { timeZone: 'Asia/Shanghai' });
  await write('写在昨天', { startDate }); // so today's day gets another number
  await expect(page.getByRole('tab')).toHaveCount(11);
  await expect(button(page, '写在昨天')).toBeInViewport();
  await button(page, '下一天').tap();
  await button(page, '上一天').tap();
  await expect(button(page, '写在昨天')).toBeInViewport();

  await page.reload();
  const today = new Date().toLocaleDateString('sv', { timeZone: 'Asia/Shanghai' }).slice(5);
  const date = today.split('-').map(Number).join('.');
  await expect(page.getByRole('tab', { name: date, selected: true })).toBeVisible();
});

test('a note about the day that is finished after midnight stays in sight in travel mode', async ({ app }) => {
  const { page } = app;
  const dateIn = (days: number) =>
    new Date(Date.now() + days * 86_400_000).toLocaleDateString('sv', { timeZone: 'Asia/Shanghai' });
  await page.clock.setFixedTime(`${dateIn(0)}T23:58:00+08:00`);
  await app.openLoggedIn(ownTrip);
  await button(page, '更多').tap();
  await page.getByText('打开出行模式').tap();
  await button(page, '修改备忘录').tap();
  await page.getByRole('textbox').fill('累，但是值得');
  await page.clock.setFixedTime(`${dateIn(1)}T00:03:00+08:00`);
  await button(page, '完成').tap();
  await expect(page.getByRole('textbox')).toHaveCount(0);
  await expect(page.getByText('累，但是值得')).toBeVisible();
});

test('the editor opens the day that is being read, also when a friend has put another one before it', async ({
  app,
}) => {
  const { page } = app;
  await app.openLoggedIn(ownTrip);
  await openDay(app);
  const friend = await friendOf(app);
  await friend.change(days => [{ dayTips: '先休息一天', dayPoiList: [] }, ...days]);
  await button(page, '编辑此路书').tap();
  await expect(page).toHaveURL(/trip\/edit/);
  await expect(page.getByRole('button', { name: /D3/, pressed: true })).toBeVisible();
});

test('after a login has ended, a note asks for a new one and goes into the own trip, not into a copy', async ({
  app,
}) => {
  const { page } = app;
  await app.openLoggedIn('/home');
  const user_info = String(await app.preference('user_info'));
  await app.open(ownTrip, { privacy_agreement_accepted: true, auth_token: 'ended', user_info });
  await openDay(app);
  await button(page, '修改备忘录').tap();
  await button(page, '去登录').tap();
  await app.logIn();
  await expect(page.getByText('编辑备注')).toBeVisible();
  await button(page, '修改备忘录').tap();
  await expect(page.getByRole('textbox')).toHaveValue('黑马河日出5:52。带羽绒服！');
});

test('an unsaved note does not show to another user who logs in', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(ownTrip);
  await openDay(app);
  await button(page, '修改备忘录').tap();
  await page.getByRole('textbox').fill('只给自己看');
  await app.provoke({ path: '/app/trip/v1/getTrip', status: 401, times: 1 });
  await button(page, '完成').tap();
  await button(page, '去登录').tap();
  await app.logIn('13900139000');
  await expect(page.getByText('黑马河日出5:52。带羽绒服！')).toBeVisible();
  await expect(page.getByRole('textbox')).toHaveCount(0);
  expect(await app.requests('/app/trip/save')).toEqual([]);
});

test('notes and bills cannot be added to a trip that could not be updated', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(ownTrip);
  await openDay(app);
  await app.provoke({ path: '/app/trip/v1/getTrip', status: 503 });
  await button(page, '编辑此路书').tap();
  await expect(page).toHaveURL(/trip\/edit/);
  await page.goBack(); // the trip is loaded again
  await expect(page.getByText('当前网络环境不佳！')).toBeVisible();
  for (const name of ['修改备忘录', '记账']) {
    await button(page, name).tap();
    await expect(page.getByText('当前网络环境不佳', { exact: true })).toBeVisible();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(page.getByText('当前网络环境不佳！')).toBeVisible(); // has asked the server again
  }
  await app.endFaults();
  const loaded = page.waitForRequest(/getTripBasicInfo/); // follows the trip
  await button(page, '修改备忘录').tap(); // refused again, but now the trip is loaded
  await loaded;
  await expect(page.getByText('当前网络环境不佳！')).toHaveCount(0);
  await button(page, '修改备忘录').tap();
  await expect(page.getByRole('dialog', { name: '今日备注' })).toBeVisible();
});

test('editing somebody else’s trip first asks to copy it; its document opens without a network, too', async ({
  app,
}) => {
  const { page } = app;
  await app.openLoggedIn(foreignTrip);
  await button(page, '编辑路书').tap();
  await expect(page.getByText('此路书由"老周的后备箱"制作')).toBeVisible();
  await button(page, '稍候再说').tap();
  await expect(page).toHaveURL(/trip\/detail/);
  await button(page, '编辑路书').tap();
  await button(page, '开始修改').tap();
  await expect(page).toHaveURL(/trip\/edit/);
  await page.goBack();

  const download = async () => {
    await button(page, '下载路书').tap();
    const [file] = await Promise.all([page.waitForEvent('download'), tapHastily(button(page, '行程单(PDF)'))]);
    expect(file.suggestedFilename()).toBe('一个人和一条独库公路.pdf');
    await expect(page.getByText('已下载，请在文件管理中查看')).toBeVisible();
  };
  await app.provoke({ path: '/app/trip/downloadPdfTrip', delay: 500, times: 1 });
  await download();
  await app.provoke({ path: '/app/trip/*', cut: true });
  await download();
  await button(page, '下载路书').tap();
  await button(page, '行程单(EXCEL)').tap();
  await expect(page.getByText('下载失败，请稍候重试')).toBeVisible();
  await expect(button(page, '编辑路书')).toBeVisible();
});

test('a like that needs a login is stored after the login', async ({ app }) => {
  const { page } = app;
  await app.open(foreignTrip);
  const like = page.getByRole('button', { name: /^喜欢/ });
  await like.tap();
  await button(page, '去登录').tap();
  await app.logIn();
  await expect(like).toHaveAttribute('aria-pressed', 'true');
  await expect(page).toHaveURL(/trip/);
  await page.reload();
  await expect(like).toHaveAttribute('aria-pressed', 'true');
});
