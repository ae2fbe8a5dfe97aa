import type { Page } from '@playwright/test';
import { type App, expect, test } from './app';
import { notification, play } from './host_calls';
import { tapHastily } from './touch';

const iceland = '/trip/edit?tripUid=1759316445749711188';
const qinggan = '/trip/detail?tripUid=1738166040733889207';
/** The last one, which is on top. The page below may have a button with the same name. */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();
const field = (page: Page, name: string) => page.getByPlaceholder(name, { exact: true });
const stop = (page: Page, name: string) => page.getByRole('article').filter({ hasText: name });
const namesInEditor = (page: Page) => page.getByRole('article').getByRole('heading').allTextContents();

/** Opens the picker with its list, which new users find behind the map. */
async function openPicker({ page }: App) {
  await button(page, '景点/美食/住宿').tap();
  await button(page, '列表').tap();
  await expect(button(page, /^冰岛\//)).toBeVisible(); // before that, nothing can be searched
}
async function search(page: Page, word: string) {
  await field(page, '输入搜索内容').fill(word);
  await button(page, '搜索').tap();
}

test('picked places stand in the chosen day in the order of the taps; the next search goes on where this one ended', async ({
  app,
}) => {
  const { page } = app;
  await app.openLoggedIn(iceland);
  await openPicker(app);
  await button(page, /^米湖/).tap();
  await button(page, '选择众神瀑布').tap();
  await button(page, '选择阿克雷里教堂').tap(); // from the recommended ones
  await button(page, '选择克维尔地热区').tap();
  await button(page, '选择众神瀑布').tap();
  await button(page, '第1天').tap();
  await button(page, /^第10天/).tap();
  await tapHastily(button(page, '加入路线(2)'));
  await expect(page.getByText('已加入路线')).toBeVisible();
  await expect(stop(page, '阿克雷里教堂')).toBeInViewport();
  expect((await namesInEditor(page)).join()).toMatch(/阿克雷里教堂,克维尔地热区/);

  await button(page, '景点/美食/住宿').tap();
  await expect(button(page, '冰岛/米湖')).toBeVisible();
  await button(page, '加入路线').tap();
  await expect(page.getByText('请先选择地点')).toBeVisible();
});

test('a search that fails is tried again; one that finds nothing says so, in the list and on the map', async ({
  app,
}) => {
  const { page } = app;
  await app.openLoggedIn(iceland);
  await openPicker(app);
  await app.provoke({ path: '/app/trip/v1/getTripPoiList', cut: true });
  await search(page, '瀑布');
  await expect(button(page, '重新加载')).toBeVisible();
  await app.endFaults();
  await button(page, '重新加载').tap();
  await expect(button(page, '选择黄金瀑布')).toBeVisible();
  await search(page, '月亮背面');
  await expect(page.getByText('搜索不到内容，换个词试试吧~')).toBeVisible();
  await button(page, '地图').tap();
  await expect(page.getByText('搜索不到内容，换个词试试吧~')).toBeVisible();

  await button(page, '冰岛/全部').tap();
  await button(page, '关闭').tap();
  await button(page, '冰岛/全部').tap();
  await page.getByRole('tab', { name: '国内' }).tap();
  await field(page, '搜索归属地').fill('大理');
  await button(page, '搜索').tap();
  await button(page, '大理').tap();
  await expect(button(page, '云南/大理')).toBeVisible();
  await expect(field(page, '输入搜索内容')).toHaveValue('月亮背面');
});

test('a stop is replaced by another place, or by one that the user enters', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(iceland);
  await page.getByRole('button', { name: '选择蓝湖温泉' }).tap();
  await button(page, '替换').tap();
  await expect(button(page, '冰岛/雷克雅未克')).toBeVisible();
  await button(page, '列表').tap();
  await button(page, '选择哈帕音乐厅').tap();
  await button(page, '选择珍珠楼').tap();
  await button(page, '替换 (蓝湖温泉)').tap();
  await expect(page.getByText('替换成功')).toBeVisible();
  await expect(stop(page, '珍珠楼').first()).toBeInViewport();
  await expect(stop(page, '蓝湖温泉')).toHaveCount(0);
});

test('a place that the user enters is added with its picture, and can be changed later', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(iceland);
  await button(page, '景点/美食/住宿').tap();
  await button(page, '创建地点').tap();
  await button(page, '加入路线').tap();
  await expect(page.getByText('中文名不能为空')).toBeVisible();
  await field(page, '请输入地点中文名').fill('冰岛大叔民宿');
  await field(page, '单位：分钟').fill('0090');
  await field(page, '请输入电话').fill('+354 551 1155');
  await field(page, '输入经度').fill('21.9');
  await button(page, '东经').tap();
  await button(page, '加入路线').tap();
  await button(page, '取消').tap();
  await expect(page.getByText('请输入正确纬度')).toBeVisible();
  await field(page, '输入纬度').fill('64.1');

  await app.provoke({ path: '/app/common/uploadImage', delay: 60_000 });
  const choosing = page.waitForEvent('filechooser');
  await button(page, '添加图片').tap();
  await (await choosing).setFiles('sandbox/media/pictures/camp-1.webp');
  await button(page, '加入路线').tap();
  await button(page, '确定').tap();
  await app.endFaults();
  await expect(page.getByText('添加成功')).toBeVisible();
  const place = stop(page, '冰岛大叔民宿');
  await expect(place).toBeInViewport();
  await expect(place).toContainText('住宿');
  await expect(place).toContainText('电话：+354 551 1155');
  await expect(place.getByRole('img').or(place.locator('img')).first()).toHaveAttribute('src', /uploads/);

  await place.getByRole('button', { name: '编辑自定义地点' }).tap();
  await expect(field(page, '请输入电话')).toHaveValue('+354 551 1155');
  await field(page, '请输入地点中文名').fill('大叔的小木屋');
  await button(page, '确定').tap();
  await expect(page.getByText('修改成功')).toBeVisible();
  await expect(stop(page, '大叔的小木屋')).toContainText('电话：+354 551 1155');
});

test('if a trip has no destination, the picker asks for one, but not above a form that the user has opened', async ({
  app,
}) => {
  const { page } = app;
  await app.openLoggedIn('/trip/edit?createDraft=true');
  await app.provoke({ path: '/app/trip/edit/v1/getCountryList', delay: 60_000 });
  const catalogue = page.waitForResponse(/getCountryList\?type=overseas/);
  await button(page, '景点/美食/住宿').tap();
  await button(page, '创建地点').tap();
  await field(page, '请输入地点中文名').fill('营地');
  await app.endFaults();
  await catalogue;
  await page.waitForTimeout(500); // it would ask by then
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await button(page, '返回').tap();
  await page.getByRole('dialog').getByRole('button', { name: '关闭' }).tap();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(button(page, '选择目的地')).toBeVisible();
});

test('a place that was being entered comes back after a reload, but not once its page was left', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(iceland);
  const create = async () => {
    await button(page, '景点/美食/住宿').tap();
    await button(page, '创建地点').tap();
  };
  await create();
  await field(page, '请输入地点中文名').fill('房东说的那片草地');
  await page.reload();
  await create();
  await expect(field(page, '请输入地点中文名')).toHaveValue('房东说的那片草地');
  await button(page, '返回').tap();
  await button(page, '创建地点').tap();
  await expect(field(page, '请输入地点中文名')).toHaveValue('');
});

test.describe('a day', () => {
  const copy = async (page: Page, day: string) => {
    await page.getByRole('tab', { name: day }).last().tap();
    await button(page, '复制到我的路书').tap();
  };

  test('copied into another trip is there; the trip below still shows its own', async ({ app }) => {
    const { page } = app;
    await app.openLoggedIn(qinggan);
    await copy(page, 'D03');
    await button(page, '北海道三天两夜').tap();
    await button(page, '第2天').tap();
    await tapHastily(button(page, '添加至第2天后'));
    await button(page, '确认添加').tap();
    await button(page, '查看路书').tap();
    await page.getByRole('tab', { name: 'D03' }).last().tap();
    await expect(page.getByRole('heading', { name: '一路向西进柴达木' }).last()).toBeVisible();
    await expect(page.getByRole('tab', { name: 'D04' }).last()).toBeVisible();
    await page.goBack();
    await expect(page.getByRole('heading', { name: '一路向西进柴达木' })).toHaveCount(1);
  });

  test('copied within its trip shows there at once; a failed save can be tried again', async ({ app }) => {
    const { page } = app;
    await app.openLoggedIn(qinggan);
    await copy(page, 'D03');
    await button(page, '青甘大环线，带爸妈慢慢走').tap();
    await app.provoke({ path: '/app/trip/save', cut: true });
    await button(page, '替换第1天').tap();
    await button(page, '确认替换').tap();
    await expect(page.getByText('添加失败，请稍候重试')).toBeVisible();
    await app.endFaults();
    await button(page, '确认替换').tap();
    await expect(page.getByText('添加成功')).toBeVisible();
    await page.getByRole('tab', { name: 'D01' }).tap();
    await expect(page.getByRole('heading', { name: '一路向西进柴达木' })).toBeVisible();
  });

  test('is not added over what a friend has written into the trip meanwhile', async ({ app }) => {
    const { page } = app;
    await app.openLoggedIn(qinggan);
    await copy(page, 'D03');
    await button(page, '北海道三天两夜').tap();
    await button(page, '添加至第1天后').tap();
    await expect(page.getByText('添加至：北海道三天两夜')).toBeVisible();
    const headers = { authorization: `Bearer ${await app.preference('auth_token')}` };
    const { data } = await (await page.request.get('/app/trip/v1/getTrip?uid=1775356694394583656', { headers })).json();
    data.dayList[0].dayTips = '朋友写的备忘';
    await page.request.post('/app/trip/save', { data, headers });

    await button(page, '确认添加').tap();
    await expect(page.getByText('行程信息已更新，请重试')).toBeVisible();
    await button(page, '添加至第1天后').tap();
    await button(page, '确认添加').tap();
    await button(page, '查看路书').tap();
    await page.getByRole('tab', { name: 'D01' }).last().tap();
    await expect(page.getByText('朋友写的备忘')).toBeVisible();
  });

  test('is added also if the user goes back meanwhile; a message tells it', async ({ app }) => {
    const { page } = app;
    await app.openLoggedIn(qinggan);
    await copy(page, 'D03');
    await button(page, '北海道三天两夜').tap();
    await app.provoke({ path: '/app/trip/save', delay: 60_000 });
    await button(page, '添加至第1天后').tap();
    await button(page, '确认添加').tap();
    await expect(page.getByText('添加中')).toBeVisible();
    await page.goBack();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await app.endFaults();
    await expect(page.getByRole('status').filter({ hasText: '添加成功' })).toBeVisible();
    await expect(button(page, '查看路书')).toHaveCount(0);
  });

  test('becomes the first trip of a user who has none, if need be after a login', async ({ app }) => {
    const { page } = app;
    await app.openLoggedIn(qinggan, '13700137015');
    await app.provoke({ path: '/app/trip/getMyTrip', status: 401, times: 1 });
    await copy(page, 'D03');
    await expect(page.getByText('需要登录')).toBeVisible();
    await app.openLoggedIn('/trip/detail?tripUid=1759316445749711188', '13700137015'); // this one is not stored yet
    await copy(page, 'D03');
    await expect(page.getByText('暂无路书')).toBeVisible();
    await button(page, '确认添加').tap();
    await button(page, '查看路书').tap();
    await expect(page.getByRole('heading', { name: '我的旅游路书' }).first()).toBeVisible();
  });

  test('does not go into the trip that is being edited', async ({ app }) => {
    const { page } = app;
    await app.openLoggedIn(iceland);
    await expect(button(page, '景点/美食/住宿')).toBeVisible();
    await play(page, notification({ extras: { route: qinggan } }));
    await copy(page, 'D03');
    await button(page, '冰岛十日，去等一场极光').tap();
    await button(page, '添加至第1天后').tap();
    await expect(page.getByText('当前有正在编辑的行程')).toBeVisible();
    expect(await app.requests('/app/trip/save')).toEqual([]);
  });
});

test('a place that belongs to no trip yet goes into one, and the page of that trip below shows it', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn('/trip/detail?tripUid=1775356694394583656');
  await page.getByRole('tab', { name: 'D02' }).tap();
  await button(page, '小樽运河').tap({ position: { x: 20, y: 20 } }); // beside its own buttons
  await button(page, '添加至路书').tap();
  await button(page, '北海道三天两夜').tap();
  await button(page, '第3天').tap();
  await button(page, '添加至路书').tap();
  await expect(page.getByText('将地点添加至路书第3天')).toBeVisible();
  await app.provoke({ path: '/app/trip/save', losesAnswer: true, times: 1 });
  await button(page, '确认添加').tap();
  await button(page, '查看路书').tap();
  await page.getByRole('tab', { name: 'D03' }).tap();
  await expect(page.getByRole('article').getByRole('heading')).toHaveText(['二条市场海鲜饭', '小樽运河']);
});

test('a place that goes into a trip with unsaved changes is also in these, and saving them asks nothing', async ({
  app,
}) => {
  const { page } = app;
  const uid = '1775356694394583656';
  await app.openLoggedIn(`/trip/edit?tripUid=${uid}`);
  await button(page, '添加一天').tap();
  await play(page, notification({ extras: { route: '/home' } })); // closes the editor
  await expect(page).toHaveURL('/home');
  await play(page, notification({ extras: { route: `/trip/detail?tripUid=${uid}` } }));
  await page.getByRole('tab', { name: 'D02' }).tap();
  await button(page, '小樽运河').tap({ position: { x: 20, y: 20 } }); // beside its own buttons
  await button(page, '添加至路书').tap();
  await button(page, '北海道三天两夜').tap();
  await expect(button(page, '第3天')).toBeVisible();
  await button(page, '添加至路书').tap();
  await button(page, '确认添加').tap();
  await button(page, '查看路书').tap();
  await button(page, '编辑此路书').tap();
  await button(page, '恢复本地数据').tap();
  await expect(page.getByText('4天·')).toBeVisible();
  await button(page, /D1 /).tap();
  await expect(stop(page, '小樽运河')).toBeVisible();
  await button(page, '保存').tap();
  await expect(page.getByText('保存成功')).toBeVisible();
});

test('a place that is looked at while a trip is edited goes straight into the editor', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn(iceland);
  await button(page, /D2 /).tap();
  await openPicker(app);
  await search(page, '斯瓦蒂瀑布');
  await page.getByText('建议').last().tap();
  await button(page, '添加至路书').tap();
  await expect(page.getByRole('button', { name: /^第2天：/, pressed: true })).toBeVisible();
  await button(page, '添加至路书').tap();
  await expect(page.getByText('添加成功')).toBeVisible();
  await button(page, '返回').tap();
  await button(page, '返回').tap();
  await expect(stop(page, '斯瓦蒂瀑布').last()).toBeInViewport();
  expect(await app.requests('/app/trip/save')).toEqual([]);
});

test.describe('on the map', () => {
  test.use({ drawsMaps: true });
  test.slow();

  test('cities lead to their places, and a place goes straight into the day whose route shows beside it', async ({
    app,
  }) => {
    const { page } = app;
    await app.openLoggedIn(iceland);
    await button(page, '景点/美食/住宿').tap();
    await page.getByAltText('埃伊尔斯塔济').tap();
    await page.getByRole('tab', { name: '住宿' }).tap();
    await button(page, '显示路线').tap();
    await button(page, '第1天').tap();
    await button(page, /^第6天/).tap();
    await page.getByAltText('湖畔农庄酒店').last().tap();
    await button(page, '加入路线').tap();
    await expect(page.getByText('已加入路线')).toBeVisible();
    await expect(stop(page, '湖畔农庄酒店').last()).toBeInViewport();
  });
});
