import { type App, expect, test } from './app';
import { drag } from './touch';

async function openXinjiang(app: App) {
  const { data } = await (await app.page.request.get('/app/dest/getCountryListByClass?countryClass=1')).json();
  const [{ countryUid }] = data;
  await app.open('/destination', {
    privacy_agreement_accepted: true,
    ai_chat_used: true,
    selected_dest: countryUid,
  });
}

test('a city is found in its destination, and shows places, explanations and trips', async ({ app }) => {
  const { page } = app;
  await openXinjiang(app);
  await page.getByRole('button', { name: /^查看全部\d+个$/ }).tap();
  const cards = page.getByRole('listitem').getByRole('button').filter({ hasText: '个地点' });
  await expect(cards).toHaveCount(7);
  await page.getByPlaceholder('输入目的地').fill('伊宁');
  await expect(cards).toHaveCount(7);
  await page.getByRole('button', { name: '搜索' }).tap();
  await expect(cards).toHaveCount(1);

  await cards.tap();
  await expect(page.getByRole('button', { name: '六星街' })).toBeVisible();
  await page.getByText('周边推荐').scrollIntoViewIfNeeded(); // far down the list
  await page.getByRole('tab', { name: '路书' }).tap();
  await expect(page.getByRole('button', { name: '伊犁环线自驾8日' })).toBeInViewport();
  await expect(page.getByText('推荐理由七月最好。')).toBeVisible();
  await page.getByRole('tab', { name: '讲解' }).tap();
  await page.getByRole('button', { name: /六星街.*播放/ }).tap();
  await expect(page.getByRole('button', { name: /六星街.*暂停/ })).toBeVisible();

  // The disc of the player leaves the buttons of a map free.
  await page.goBack();
  await page.getByRole('button', { name: '展开地图' }).first().tap(); // the city's page is still leaving
  await page.getByRole('button', { name: '收起地图' }).tap();
  await cards.tap();

  await page.reload();
  await expect(page.getByRole('button', { name: '六星街' })).toBeVisible();
  await page.getByRole('button', { name: '展开地图' }).tap();
  await page.getByRole('button', { name: '收起地图' }).tap();
  await page.goBack();
  await expect(cards).toHaveCount(7);
});

test('without a network a city and its lists say so, and come with it', async ({ app }) => {
  const { page } = app;
  await openXinjiang(app);
  await app.provoke({ path: '/app/poi/getCityDetail', cut: true });
  await page.getByRole('button', { name: '伊宁 Yining' }).tap();
  await expect(page.getByText('亲～您的网络不给力喔！')).toBeVisible();
  await app.endFaults();
  await page.getByRole('button', { name: '刷新一下' }).tap();
  await expect(page.getByRole('button', { name: '六星街' })).toBeVisible();

  await app.provoke({ path: '/app/poi/tripList', cut: true });
  await page.getByRole('tab', { name: '路书' }).tap();
  await expect(page.getByRole('button', { name: '刷新一下' })).toBeVisible();
  await app.endFaults();
  await page.getByRole('button', { name: '刷新一下' }).tap();
  await expect(page.getByRole('button', { name: '伊犁环线自驾8日' })).toBeVisible();
});

test('all that is told about a destination plays from one button', async ({ app }) => {
  const { page } = app;
  await openXinjiang(app);
  await page.getByRole('button', { name: '语音讲解' }).tap();
  await page.getByRole('button', { name: '播放全部' }).tap();
  const first = page.getByRole('listitem').first();
  await expect(first.getByLabel('暂停')).toBeVisible();

  // In a narrower window the rows keep their buttons, also after rows below have been seen in the wider one.
  await page.setViewportSize({ width: 430, height: 812 });
  for (const row of [page.getByRole('listitem').last(), first]) {
    await row.scrollIntoViewIfNeeded();
    await expect(row).toBeInViewport();
  }
  await page.setViewportSize({ width: 375, height: 812 });
  await expect(first.getByLabel('暂停')).toBeInViewport({ ratio: 1 });
});

test('the guide opens at the city it is asked for, and its bar follows the reading', async ({ app }) => {
  const { page } = app;
  await openXinjiang(app);
  await page.getByRole('button', { name: '查看全部', exact: true }).tap();
  const isRead = (name: string) =>
    expect(page.getByRole('tab', { name, exact: true })).toHaveAttribute('aria-selected', 'true');
  const city = (name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) });
  await isRead('新疆');
  await page.getByRole('tab', { name: '特克斯' }).tap();
  await expect(city('特克斯')).toBeInViewport({ ratio: 1 });
  await isRead('特克斯');
  await page.getByPlaceholder('搜城市/景点/美食攻略').fill('布尔津');
  await page.getByRole('button', { name: '搜索' }).tap();
  await expect(city('布尔津')).toBeInViewport({ ratio: 1 });
  await drag(city('布尔津'), { y: 600 });
  await isRead('新疆');
});

test('a chat group is read from the newest message upwards, and can be joined', async ({ app }) => {
  const { page } = app;
  await openXinjiang(app);
  await page.getByRole('button', { name: '加入群聊' }).tap();
  const messages = page.getByRole('article');
  await expect(messages.getByText('太感谢了👏')).toBeInViewport();
  await expect(messages).toHaveCount(20);
  await page.getByRole('button', { name: '查看全部' }).last().tap();
  await expect(page.getByRole('button', { name: '视频号直播' })).toBeVisible();
  for (const count of [30, 40]) {
    await messages.last().scrollIntoViewIfNeeded();
    await expect(messages).toHaveCount(count);
  }
  await drag(messages.first(), { y: -60 });
  await expect(page.getByRole('button', { name: '视频号直播' })).toBeHidden();

  await page.getByRole('button', { name: '加入畅聊' }).tap();
  await page.getByRole('button', { name: '新疆自驾交流2群' }).tap();
  await expect(page.getByRole('button', { name: '保存到相册' })).toBeVisible();
  await page.goBack();
  await page.getByRole('button', { name: '我知道了' }).tap();
  await expect(page.getByText('进群通知')).toBeHidden();
});
