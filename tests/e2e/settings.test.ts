import { expect, test } from './app';
import { tapHastily } from './touch';

test('titles of the app are shown whole on a small phone, in the largest text', async ({ app }) => {
  const { page } = app;
  await page.setViewportSize({ width: 320, height: 640 });
  await app.open('/service-privacy', { privacy_agreement_accepted: true, app_text_size_level: 2 });
  const title = page.getByRole('heading', { name: '服务协议及隐私政策' });
  expect(await title.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0);
});

test('a new name and picture show in the profile; a logout leaves nothing of the user', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn('/profile');
  await page.getByRole('button', { name: '编辑资料' }).tap();
  await page.getByRole('button', { name: '昵称' }).tap();
  const name = page.getByPlaceholder('输入新用户名');
  await name.fill('  ');
  await page.getByRole('button', { name: '确定' }).tap();
  await expect(page.getByText('请输入昵称')).toBeVisible();
  await name.fill(' 山那边的海 ');
  await page.getByRole('button', { name: '确定' }).tap();
  await expect(page.getByText('修改成功')).toBeVisible();

  await page.getByRole('button', { name: '头像' }).tap();
  const choosing = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: '从手机相册选择' }).tap();
  await (await choosing).setFiles('sandbox/media/pictures/lake-1.webp');
  await expect.poll(async () => (await app.requests('/app/common/editUserInfo')).length).toBe(2);
  const [, { body }] = (await app.requests('/app/common/editUserInfo')) as [unknown, { body: object }];
  expect(body).toMatchObject({ nickName: '山那边的海', avatarUrl: expect.stringContaining('upload') });
  await page.goBack();
  await expect(page.getByRole('button', { name: '头像' })).toBeHidden();
  await expect(page.getByText('山那边的海')).toBeVisible();

  await page.getByRole('button', { name: '设置' }).tap();
  const notifications = page.getByRole('switch', { name: '消息通知' });
  await notifications.tap();
  await expect(notifications).not.toBeChecked();
  await page.getByRole('button', { name: '退出登录' }).tap();
  await expect(page.getByText('退出登录成功')).toBeVisible();
  await expect(page.getByRole('button', { name: '点击登录' })).toBeVisible();
  expect(await app.preference('user_info')).toBeUndefined();
});

test('a logout that would delete an unsaved trip asks first, and names it', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn('/trip/edit?tripUid=add&createDraft=true');
  await page.getByRole('button', { name: '添加一天' }).tap();
  await page.goto('/settings');
  const logout = page.getByRole('main').getByRole('button', { name: '退出登录' }); // the question has such a button, too
  await logout.tap();
  const question = page.getByRole('alertdialog');
  await expect(question).toContainText('未保存的路书：我的旅行路书');
  await question.getByRole('button', { name: '取消' }).tap();
  expect(await app.requests('/app/common/logout')).toHaveLength(0);
  await logout.tap();
  await question.getByRole('button', { name: '退出登录' }).tap();
  await expect(page.getByText('退出登录成功')).toBeVisible();
});

test('an account is cancelled after two questions, from the only page too', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn('/settings');
  const cancel = page.getByRole('button', { name: '注销账号' });
  await cancel.tap();
  // The button of the second question comes under the finger.
  await tapHastily(page.getByRole('button', { name: '确定' }), { milliseconds: 350 });
  await page.getByRole('button', { name: '取消' }).tap();
  expect(await app.requests('/app/common/cancelAccount')).toHaveLength(0);

  await cancel.tap();
  await page.getByRole('button', { name: '确定' }).tap();
  await page.getByRole('button', { name: '确定注销' }).tap();
  await expect(page).toHaveURL('/profile');
  await expect(page.getByRole('button', { name: '点击登录' })).toBeVisible();
});

test('the release that the phone does not have yet can be fetched from the release notes', async ({ app, context }) => {
  const { page } = app;
  await app.open('/profile');
  await page.getByRole('button', { name: '设置' }).tap();
  await page.getByRole('button', { name: '功能介绍' }).tap();
  await expect(page.getByText('更新时间：')).not.toHaveCount(0);
  const opened = context.waitForEvent('page');
  await page.getByRole('listitem').filter({ hasText: '新版本' }).getByRole('button', { name: '更新APP' }).tap();
  await expect((await opened).getByText('最新版本')).toBeVisible();
});
