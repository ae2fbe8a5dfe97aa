import { type App, expect, test } from './app';
import { notification, play } from './host_calls';
import { tapHastily } from './touch';

/** Opens pages above what is shown. */
async function open({ page }: App, ...routes: string[]) {
  for (const route of routes) {
    await play(page, notification({ extras: { route } }));
    await expect(page).toHaveURL(route);
  }
}

test('after a reload a page knows what it was opened with, and back leads where it led before', async ({ app }) => {
  const { page } = app;
  await app.open('/home');
  await page.getByRole('button', { name: '搜索' }).first().tap();
  await page.getByPlaceholder('目的地/酒店/景点/关键词').fill('驾照');
  await open(app, '/guide');
  await play(page, notification({ type: 'webview', url: `${new URL('/pages/duku', page.url())}`, title: '独库公路' }));
  await page.getByRole('heading', { name: '独库公路' }).waitFor();
  await page.reload();
  await expect(page.frameLocator('iframe').getByRole('heading', { name: '先看开放时间' })).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('button', { name: '路书里有什么？' })).toBeVisible();
  await page.getByRole('button', { name: '返回' }).first().tap(); // another may still be moving away
  await expect(page.getByPlaceholder('目的地/酒店/景点/关键词')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('tab', { name: '主页' })).toHaveAttribute('aria-selected', 'true');
});

test('a reload closes a page that asks something for the one below', async ({ app }) => {
  const { page } = app;
  await app.open('/profile');
  await page.getByRole('button', { name: '点击登录' }).tap();
  await page.getByRole('button', { name: '国家和地区代码' }).tap();
  await expect(page).toHaveURL('/sign-phone-area-select');
  await page.reload();
  await expect(page).toHaveURL('/auth');
  await page.getByRole('button', { name: '返回' }).tap();
  await expect(page.getByRole('tab', { name: '个人中心' })).toHaveAttribute('aria-selected', 'true');
});

test('on the first page, the browser’s back button closes an open chapter, not the app', async ({ app }) => {
  const { page } = app;
  await app.open('/guide');
  const cards = page.getByRole('button', { name: '路书里有什么？' });
  await cards.tap();
  await expect(page.locator('[inert]').filter({ has: cards })).toHaveCount(1);
  await page.goBack();
  await expect(page.locator('[inert]').filter({ has: cards })).toHaveCount(0);
  await expect(page).toHaveURL('/guide');
});

test('the back button leaves a web page that has forwarded to another', async ({ app }) => {
  const { page } = app;
  const goesOn = '<script>setTimeout(() => { location.href = "/pages/end" }, 300)</script>';
  await page.route('/pages/start', route => route.fulfill({ contentType: 'text/html', body: goesOn }));
  await page.route('/pages/end', route => route.fulfill({ contentType: 'text/html', body: 'The end' }));
  await app.open('/profile');
  await play(page, notification({ type: 'webview', url: `${new URL('/pages/start', page.url())}` }));
  await expect(page.frameLocator('iframe').getByText('The end')).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL('/profile');
});

test('hasty taps press nothing on the page that they uncover', async ({ app }) => {
  const { page } = app;
  await app.open('/profile');
  await page.getByRole('button', { name: '点击登录' }).tap();
  await page.getByRole('checkbox').tap();
  await page.getByRole('textbox', { name: '手机号' }).fill('13800138000');
  await page.getByRole('button', { name: '获取验证码' }).tap();
  await expect(page.getByText('验证码已发送, 请稍候')).toBeVisible();
  await page.getByRole('textbox', { name: '验证码' }).fill(await app.smsCode('13800138000'));
  await app.provoke({ path: '/app/common/loginBySms', delay: 500 });
  await tapHastily(page.getByRole('button', { name: '立即登录' }), { times: 10, milliseconds: 200 });
  await expect(page.getByText(/^ID: \d+$/)).toBeVisible();
  await expect(page).toHaveURL('/profile');
});

test('hasty taps choose nothing in the sheet that they open', async ({ app }) => {
  const { page } = app;
  await app.open('/common-location?cnName=黑沙滩&lat=63.4&lng=-19.04');
  await tapHastily(page.getByRole('button', { name: '去导航' }), { times: 6, milliseconds: 200 });
  await expect(page.getByRole('heading', { name: '选择地图App导航' })).toBeInViewport();
});

test('a sheet can be used soon, and leaves nothing over the page', async ({ app }) => {
  const { page } = app;
  await app.open('/common-location?cnName=黑沙滩&lat=63.4&lng=-19.04');
  const opener = page.getByRole('button', { name: '去导航' });
  const sheet = page.getByRole('heading', { name: '选择地图App导航' });
  await opener.tap();
  await expect(sheet).toBeVisible();
  await page.touchscreen.tap(180, 100); // beside the sheet
  await expect(sheet).toHaveCount(0);
  await opener.tap();
  await page.goBack(); // before the sheet has moved in
  await opener.tap();
  await expect(sheet).toBeInViewport();
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Page.setWebLifecycleState', { state: 'frozen' }); // the user looks at another app
  await devtools.send('Page.setWebLifecycleState', { state: 'active' });
  await page.getByRole('button', { name: '取消' }).tap();
  await expect(sheet).toHaveCount(0);
});

test('each of several taps on "返回" closes a page, and none reaches the tab below', async ({ app }) => {
  const { page } = app;
  await app.open('/home');
  await open(app, '/guide', '/about-us', '/service-privacy');
  await expect(page.getByRole('tab', { name: '服务协议' })).toBeVisible();
  const back = page.getByRole('button', { name: '返回' }).last();
  await tapHastily(back, { milliseconds: 250 });
  await expect(page).toHaveURL('/guide');
  await tapHastily(back); // the home tab has its search at this place
  await expect(back).toHaveCount(0);
  await expect(page).toHaveURL('/home');
});
