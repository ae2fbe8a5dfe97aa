import type { FileChooser, Locator, Page } from '@playwright/test';
import { uid } from '../../sandbox/world/ids';
import { expect, test } from './app';
import { link, play } from './host_calls';
import { drag, tapHastily } from './touch';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
type Files = Parameters<FileChooser['setFiles']>[0];

async function pick(opener: Locator, files: Files) {
  const [chooser] = await Promise.all([opener.page().waitForEvent('filechooser'), opener.tap()]);
  await chooser.setFiles(files);
}

/** A picture of 4000 × 3000 without any colour. */
async function largePicture(page: Page) {
  const url = await page.evaluate(() => {
    const canvas = document.createElement('canvas');
    [canvas.width, canvas.height] = [4000, 3000];
    canvas.getContext('2d');
    return canvas.toDataURL('image/png');
  });
  return { name: 'large.png', mimeType: 'image/png', buffer: Buffer.from(url.split(',')[1] ?? '', 'base64') };
}
/** How wide a picture is, and the colour of its corner. */
const lookAt = (page: Page, address: string) =>
  page.evaluate(async url => {
    const picture = await createImageBitmap(await (await fetch(url)).blob());
    const canvas = new OffscreenCanvas(1, 1);
    const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;
    context.drawImage(picture, 0, 0);
    return [picture.width, ...context.getImageData(0, 0, 1, 1).data];
  }, address);

test('feedback with pictures and a video survives a kill and a failed upload, and is sent once', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn('/profile');
  await button(page, '意见反馈').tap();
  await button(page, '新增反馈').tap();
  const send = button(page, '提交反馈');
  await page.getByRole('textbox').fill('  ');
  await expect(send).toBeDisabled();
  await page.getByRole('textbox').fill('步道封了，请更新。');
  await pick(button(page, '添加附件'), [await largePicture(page)]);
  await pick(button(page, '添加附件'), [
    'sandbox/media/recordings/video-1.mp4',
    'sandbox/media/recordings/video-2.mp4',
    'sandbox/media/pictures/lake-1.webp',
  ]);
  await expect(page.getByText('最多上传6张图片和1个视频')).toBeVisible();
  await expect(page.getByText('3/7')).toBeVisible();
  await page.reload();
  await expect(page.getByRole('textbox')).toHaveValue('步道封了，请更新。');
  await expect(page.getByText('3/7')).toBeVisible();

  await app.provoke({ path: '/app/common/uploadWorkOrderVideo', status: 500, times: 1 });
  await send.tap();
  await expect(page.getByText('服务器开小差了，请稍后重试')).toBeVisible();
  expect(await app.requests('/app/workOrder/create')).toHaveLength(0);
  await app.provoke({ path: '/app/workOrder/create', delay: 60_000 });
  await send.tap();
  await expect(page.getByText('附件上传中')).toBeVisible();
  await app.endFaults();
  await expect(page.getByText('反馈成功')).toBeVisible();
  const [request] = await app.requests('/app/workOrder/create');
  const ticket = request?.body as { images: string[] };
  expect(ticket).toMatchObject({ content: '步道封了，请更新。', source: 1, sourcePage: '个人中心-意见反馈' });
  expect(ticket.images).toHaveLength(2);
  expect(await lookAt(page, ticket.images[0] ?? '')).toEqual([1600, 255, 255, 255, 255]);

  await page.getByRole('button').filter({ hasText: '步道封了，请更新。' }).tap();
  await expect(page.getByText('暂无回复')).toBeVisible();
  await expect(button(page, '播放视频')).toBeVisible();
  await button(page, '图片2').tap();
  await expect(page.getByText('2 / 2')).toBeVisible();
  await page.goBack();
  await page.goBack();
  await button(page, '新增反馈').tap();
  await expect(page.getByRole('textbox')).toHaveValue('');

  await page.getByRole('textbox').fill('厕所关了。');
  await play(page, link(`oruvanta://open/destination-home?destUid=${uid('destination', '新疆')}`));
  await expect(page).toHaveURL('/destination');
  await page.getByRole('tab', { name: '个人中心' }).tap();
  await button(page, '意见反馈').tap();
  await button(page, '新增反馈').tap();
  await expect(page.getByRole('textbox')).toHaveValue('厕所关了。');
  await button(page, '返回').last().tap();
  await button(page, '新增反馈').tap();
  await expect(page.getByRole('textbox')).toHaveValue('');

  // The feedback is in the list even if the user does not wait for the answer.
  await page.getByRole('textbox').fill('请加上充电桩。');
  await app.provoke({ path: '/app/workOrder/create', delay: 60_000 });
  await send.tap();
  await page.goBack();
  await app.endFaults();
  await expect(page.getByText('请加上充电桩。')).toBeVisible();
});

test('feedback that is left while it is being sent comes back after a failure or a kill, and is sent once', async ({
  app,
}) => {
  const { page } = app;
  const create = '/app/workOrder/create';
  const isSent = (times: number) => expect.poll(() => app.requests(create)).toHaveLength(times);
  await app.openLoggedIn('/profile/feedback');
  await button(page, '新增反馈').tap();
  await page.getByRole('textbox').fill('步道封了。');
  await pick(button(page, '添加附件'), 'sandbox/media/pictures/lake-1.webp');
  await expect(page.getByText('1/7')).toBeVisible();
  await app.provoke({ path: create, delay: 60_000, status: 500 });
  await button(page, '提交反馈').tap();
  await isSent(1);
  await page.goBack();
  await button(page, '新增反馈').tap();
  await expect(page.getByRole('textbox')).toHaveValue('');
  await app.endFaults();
  await expect(page.getByText('反馈未提交：服务器开小差了，请稍后重试')).toBeVisible();
  await page.goBack();

  await button(page, '新增反馈').tap();
  await expect(page.getByRole('textbox')).toHaveValue('步道封了。');
  await expect(page.getByText('1/7')).toBeVisible();
  await app.provoke({ path: create, delay: 60_000 });
  await button(page, '提交反馈').tap();
  await isSent(2);
  await page.goBack();
  await expect(page.getByRole('textbox')).toHaveCount(0);
  await page.reload();
  await app.endFaults();
  await button(page, '新增反馈').tap();
  await expect(page.getByRole('textbox')).toHaveValue('步道封了。');
  await expect(page.getByText('1/7')).toBeVisible();
  await button(page, '提交反馈').tap();
  await expect(page.getByText('反馈成功')).toBeVisible();
  await expect(page.getByText('步道封了。')).toHaveCount(1);
});

test('on a small phone, too, a tap on a photo shows it, and hasty taps on its cross remove only that one', async ({
  app,
}) => {
  const { page } = app;
  await page.setViewportSize({ width: 320, height: 640 });
  await app.openLoggedIn('/profile/feedback/create');
  const pictures = ['lake-1', 'lake-2', 'animal-1'].map(name => `sandbox/media/pictures/${name}.webp`);
  await pick(button(page, '添加附件'), pictures);
  await button(page, '图片1').tap();
  await expect(page.getByText('1 / 3')).toBeVisible();
  await page.goBack();
  await tapHastily(button(page, '删除图片1'), { milliseconds: 350 });
  await expect(page.getByText('2/7')).toBeVisible();
});

test('feedback is deleted after a question, and a ticket that is gone says so', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn('/profile/feedback');
  const ticket = page.getByText('餐厅搬家了');
  await drag(ticket, { holds: 700 });
  await button(page, '删除').tap();
  await button(page, '取消').tap();
  await drag(ticket, { holds: 700 });
  await button(page, '删除').tap();
  await app.provoke({ path: '/app/workOrder/*', losesAnswer: true, times: 1 });
  await button(page, '确定').tap();
  await expect(page.getByText('删除成功')).toBeVisible();
  await expect(ticket).toHaveCount(0);
  await page.goto('/profile/feedback/detail?workOrderId=2002');
  await expect(page.getByText('反馈不存在或已删除')).toBeVisible();

  await app.provoke({ path: '/app/workOrder/list', cut: true });
  await page.goto('/profile/feedback');
  await expect(button(page, '刷新一下')).toBeVisible();
  await expect(button(page, '新增反馈')).toHaveCount(0);
  await app.endFaults();
  await button(page, '刷新一下').tap();
  await expect(page.getByText('过路费').first()).toBeVisible();
});
