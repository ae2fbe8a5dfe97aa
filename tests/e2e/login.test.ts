import type { Page } from '@playwright/test';
import { App, expect, gallery, test } from './app';

const phone = '13800138000';

// A page below may still be moving away.
const numberField = (page: Page) => page.getByRole('textbox', { name: '手机号' }).last();
const codeField = (page: Page) => page.getByRole('textbox', { name: '验证码' }).last();

async function openLogin(app: App) {
  await app.open('/profile');
  await app.page.getByRole('button', { name: '点击登录' }).tap();
}

test('a user logs in by SMS once the agreement is accepted', async ({ app }) => {
  const { page } = app;
  await openLogin(app);
  const agreement = page.getByRole('checkbox');
  const send = page.getByRole('button', { name: '获取验证码' });
  const consent = page.getByRole('alertdialog');
  const sent = async () => (await app.requests('/app/common/sendSms')).length;
  const sentBefore = await sent();
  await numberField(page).fill(phone);

  await send.tap();
  await consent.getByRole('button', { name: '取消' }).tap();
  await expect(agreement).not.toBeChecked();
  expect(await sent()).toBe(sentBefore);

  await send.tap();
  await consent.getByRole('link', { name: '《服务协议》' }).tap();
  await expect(page).toHaveURL(/service-privacy\?target=service/);
  await page.goBack();
  await consent.getByRole('button', { name: '同意并继续' }).tap();
  await expect(agreement).toBeChecked();
  await expect(page.getByText('验证码已发送, 请稍候')).toBeVisible();
  await expect(page.getByRole('button', { name: /^\d\ds$/ })).toBeDisabled();
  await expect(codeField(page)).toBeFocused();

  const logIn = async (code: string) => {
    await codeField(page).fill(code);
    await page.getByRole('button', { name: '立即登录' }).tap();
  };
  await logIn('12345');
  await expect(page.getByText('验证码错误', { exact: true })).toBeVisible();
  await logIn('000000');
  await expect(page.getByText('验证码错误，请重新输入')).toBeVisible();
  await logIn(await app.smsCode(phone));
  await expect(page.getByText(/^ID: \d+$/)).toBeVisible();
  expect(await app.preference('auth_token')).toBeTruthy();
});

test('the chosen calling code decides which numbers are valid, and is sent with the number', async ({ app }) => {
  const { page } = app;
  await app.provoke({ path: '/app/common/smsNationList', status: 500, times: 1 });
  await openLogin(app);
  await page.getByRole('checkbox').tap();
  await page.getByRole('button', { name: '国家和地区代码' }).tap();
  await page.getByRole('button', { name: '加载失败，点击重试' }).tap();
  await page.getByRole('button', { name: '冰岛 +354' }).tap();
  await expect(page.getByRole('button', { name: '国家和地区代码' })).toHaveText('+354');
  // The list loads a control library with its own fonts and colours.
  await expect(page.locator('body')).toHaveCSS('font-family', /^"Noto Sans/);

  const send = page.getByRole('button', { name: '获取验证码' });
  await numberField(page).fill('58112');
  await send.tap();
  await expect(page.getByText('手机号格式错误')).toBeVisible();
  await numberField(page).fill('5811234');
  await app.provoke({ path: '/app/common/sendSms', code: 500, times: 1 });
  await send.tap();
  await expect(send).toBeEnabled();
  await send.tap();
  await expect(page.getByRole('button', { name: /^\ds|\d\ds$/ })).toBeVisible();
  expect((await app.requests('/app/common/sendSms')).at(-1)?.body).toEqual({ phone: '5811234', nationCode: '354' });
});

test('WeChat logs in, after a phone number is bound where it has none', async ({ app }) => {
  const { page } = app;
  await openLogin(app);
  const weChat = page.getByRole('button', { name: '微信登录' });
  const bindPage = page.getByRole('heading', { name: '绑定手机号' });
  await weChat.tap();
  await page.getByRole('button', { name: '同意并继续' }).tap();
  await page.getByRole('button', { name: '拒绝' }).tap();

  await weChat.tap();
  await page.getByText('新微信号（未绑定手机号）').tap();
  await page.getByRole('button', { name: '允许' }).tap();
  await expect(bindPage).toBeVisible();
  await page.getByRole('button', { name: '返回' }).last().tap();
  await expect(bindPage).toBeHidden();
  expect(await app.preference('auth_token')).toBeUndefined();

  await weChat.tap();
  await page.getByText('新微信号（未绑定手机号）').tap();
  await page.getByRole('button', { name: '允许' }).tap();
  await expect(bindPage).toBeVisible();
  const number = '13900139007';
  await numberField(page).fill(number);
  await page.getByRole('button', { name: '获取验证码' }).last().tap();
  await expect(page.getByText('验证码已发送, 请稍候')).toBeVisible();
  await codeField(page).fill(await app.smsCode(number));
  await page.getByRole('button', { name: '绑定手机号登录' }).tap();
  await expect(page.getByText('旅行者9007')).toBeVisible();
});

test('a WeChat account with a phone number logs in at once', async ({ app }) => {
  const { page } = app;
  await openLogin(app);
  await page.getByRole('checkbox').tap();
  await page.getByRole('button', { name: '微信登录' }).tap();
  await page.getByRole('button', { name: '允许' }).tap();
  await expect(page.getByText(/^ID: \d+$/)).toBeVisible();
});

test('on a full device the login fails with a message', async ({ app }) => {
  const { page } = app;
  await openLogin(app);
  // The device takes each change, but gives up before it is stored.
  await page.evaluate(() => {
    IDBTransaction.prototype.commit = IDBTransaction.prototype.abort;
  });
  await page.getByRole('checkbox').tap();
  await page.getByRole('button', { name: '微信登录' }).tap();
  await page.getByRole('button', { name: '允许' }).tap();
  await expect(page.getByText('存储空间不足')).toBeVisible();

  await page.getByRole('button', { name: '返回' }).tap();
  await page.getByRole('button', { name: '网络服务切换' }).tap();
  await page.getByText('欧洲').tap();
  await page.getByRole('button', { name: '确定' }).tap();
  await expect(page.getByText('设置保存失败，请稍候重试')).toBeVisible();
});

test('the loading message goes when the user leaves the login page', async ({ app }) => {
  const { page } = app;
  await openLogin(app);
  await app.provoke({ path: '/app/common/weChatLogin', delay: 60_000 });
  await page.getByRole('checkbox').tap();
  await page.getByRole('button', { name: '微信登录' }).tap();
  await page.getByRole('button', { name: '允许' }).tap();
  await expect(page.getByText('请稍候')).toBeVisible();
  await page.getByRole('button', { name: '返回' }).tap();
  await expect(page.getByText('请稍候')).toBeHidden();
});

test('the number fields keep digits only, also of composed and pasted text, and the caret stays', async ({ app }) => {
  const { page } = app;
  await app.open('/auth');
  const field = numberField(page);
  await field.fill('1380013');
  const caret = () => field.evaluate((element: HTMLInputElement) => element.selectionStart);
  await field.evaluate((element: HTMLInputElement) => element.setSelectionRange(3, 3));
  await page.keyboard.insertText('a-9 ');
  await expect(field).toHaveValue('13890013');
  expect(await caret()).toBe(4);

  const keyboard = await page.context().newCDPSession(page);
  await keyboard.send('Input.imeSetComposition', { text: 'ni', selectionStart: 2, selectionEnd: 2 });
  await keyboard.send('Input.insertText', { text: '你8' });
  await expect(field).toHaveValue('138980013');
  expect(await caret()).toBe(5);
});

test('the privacy terms may be read first, and refusing them brings a second chance', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('privacy_dialogs'), {});
  const ask = page.getByRole('button', { name: '询问' });
  const choose = (name: string) => page.getByRole('alertdialog').getByRole('button', { name, exact: true }).tap();

  await ask.tap();
  await page.getByRole('link', { name: '隐私政策' }).tap();
  await expect(page).toHaveURL(/target=privacy/);
  await page.goBack();
  await choose('不同意');
  await choose('放弃使用');
  await expect(page.getByText('选择：exit')).toBeVisible();

  await ask.tap();
  await choose('同意');
  await expect(page.getByText('选择：agree')).toBeVisible();

  await ask.tap();
  await page.goBack();
  await expect(page.getByText('选择：无')).toBeVisible();
});

test('who logs in or out in one tab of the browser does so in all of them', async ({ app, context }) => {
  const { page } = app;
  await app.open('/profile');
  const other = new App(await context.newPage());
  await other.page.goto('/auth');
  await other.logIn();
  await expect(page.getByText(/^ID: \d+$/)).toBeVisible();
  await other.page.goto('/settings');
  await other.page.getByRole('button', { name: '退出登录' }).tap();
  await expect(other.page.getByText('退出登录成功')).toBeVisible();
  await expect(page.getByRole('button', { name: '点击登录' })).toBeVisible();
});
