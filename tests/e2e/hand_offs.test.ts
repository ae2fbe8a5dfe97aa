import { expect, gallery, test } from './app';

test('the share sheet hands a card to WeChat, runs own actions and says what is missing', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('share'));
  await page.getByText('分享行程').tap();
  await page.getByText('微信朋友圈').tap();
  await expect(page.getByText('新疆 · 独库公路八日自驾')).toBeVisible();
  await page.getByRole('button', { name: '发表' }).tap();

  await page.getByText('分享行程').tap();
  await page.getByText('保存到相册').tap();
  await expect(page.getByText('已保存')).toBeVisible();
  await page.getByText('缺少内容').tap();
  await page.getByText('微信好友').tap();
  await expect(page.getByText('分享参数缺失')).toBeVisible();
  await page.getByText('空白网页').tap();
  await expect(page.getByText('分享信息不完整')).toBeVisible();
});

test('in service hours the advisor answers in a chat', async ({ app }) => {
  const { page } = app;
  await app.setServerTime('2027-01-01T13:00:59Z');
  await app.openLoggedIn(gallery('customer_service'));
  await page.getByText('联系顾问').tap();
  await expect(page.getByText('我是您的旅行顾问')).toBeVisible();
});

test('outside of service hours the user leaves a demand', async ({ app }) => {
  const { page } = app;
  await app.setServerTime('2027-01-01T13:01:00Z');
  await app.openLoggedIn(gallery('customer_service'));
  await page.getByText('联系顾问').tap();
  await expect(page.getByPlaceholder('想了解哪些内容...')).toHaveValue('咨询定制冰岛路书');
  await expect(page.getByLabel('手机号')).toHaveValue('13800138000');

  await page.getByText('添加顾问企业微信').tap();
  await page.getByRole('button', { name: '添加到通讯录' }).tap();

  await page.getByLabel('手机号').fill('123');
  await page.getByText('提交', { exact: true }).tap();
  await expect(page.getByText('手机号格式错误')).toBeVisible();
  await page.getByLabel('手机号').fill('+3545522222');
  await page.reload();
  await page.getByText('联系顾问').tap();
  await expect(page.getByLabel('手机号')).toHaveValue('+3545522222');
  await app.provoke({ path: '/app/common/sendUserDemand', losesAnswer: true, times: 1 });
  await page.getByText('提交', { exact: true }).tap();
  await expect(page.getByText('网络连接失败，请检查网络')).toBeVisible();
  await page.getByText('提交', { exact: true }).tap();
  await page.getByText('再次提交', { exact: true }).tap();
  await expect(page.getByText('提交成功，旅行顾问将于24小时内联系您！')).toBeVisible();
  await expect(page.getByPlaceholder('选填')).toBeHidden();
  const sent = { userDemand: '咨询定制冰岛路书', userPhone: '+3545522222', userWx: '', source: 'index' };
  expect((await app.requests('/app/common/sendUserDemand')).at(-1)?.body).toEqual(sent);
});

test('a demand that failed after the user had left waits for that user, and never for the next one', async ({
  app,
}) => {
  const { page } = app;
  await app.setServerTime('2027-01-01T13:01:00Z');
  await app.openLoggedIn('/profile');
  const words = page.getByPlaceholder('想了解哪些内容...');
  const send = page.getByText('提交', { exact: true });
  await page.getByRole('button', { name: '联系客服' }).tap();
  await words.fill('想去冰岛十天');
  await app.provoke({ path: '/app/common/sendUserDemand', delay: 60_000, code: 500, msg: '请稍后再来' });
  await send.tap();
  await page.goBack();
  await expect.poll(() => app.requests('/app/common/sendUserDemand')).toHaveLength(1);
  await page.getByRole('button', { name: '联系客服' }).tap();
  await expect(words).toHaveValue('');
  await app.endFaults();
  await expect(page.getByText('咨询未提交：请稍后再来')).toBeVisible();
  await page.goBack();
  await page.getByRole('button', { name: '联系客服' }).tap();
  await expect(words).toHaveValue('想去冰岛十天');

  await app.provoke({ path: '/app/common/sendUserDemand', status: 401, times: 1 });
  await send.tap();
  await page.getByRole('button', { name: '去登录' }).tap();
  await app.logIn('13700137001');
  await expect(page.getByText('13700137001')).toBeVisible();
  await expect(words).toBeHidden();
});

test('picked pictures become files of the app, no more than asked for', async ({ app }) => {
  const { page } = app;
  await app.open(gallery('pickers'));
  const pick = async (button: string, count: number) => {
    const chooser = page.waitForEvent('filechooser');
    await page.getByText(button).tap();
    const picture = await page.screenshot({ type: 'jpeg' });
    const files = Array.from({ length: count }, (_, i) => ({
      name: `${i}.JPG`,
      mimeType: 'image/jpeg',
      buffer: picture,
    }));
    await (await chooser).setFiles(files);
  };
  const width = () =>
    page
      .locator('img')
      .first()
      .evaluate((img: HTMLImageElement) => img.naturalWidth);
  await pick('最多两张', 3);
  await expect(page.locator('img')).toHaveCount(2);
  await expect.poll(width).toBe(750);
  await pick('缩小一张', 1);
  await expect(page.locator('img')).toHaveCount(1);
  await expect.poll(width).toBe(9);
});
