import { expect, test } from './app';
import { notification, play } from './host_calls';

test('a tour is found by its category, read from top to bottom, and leads to the advisors', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn('/home');
  await page.getByRole('button', { name: '自驾小团', exact: true }).tap();
  const tours = page.getByRole('button', { name: /自驾团/ });
  await expect(tours).toHaveCount(10);
  await tours.last().scrollIntoViewIfNeeded();
  await expect(tours).toHaveCount(14);
  await expect(page.getByText('没有更多了～')).toBeAttached();
  await page.getByRole('tab', { name: '国内自驾' }).tap();
  await expect(tours).toHaveCount(3);

  await page.getByRole('button', { name: '南疆喀什与帕米尔小团8日' }).tap();
  await expect(page.getByText('￥7680起/人')).toBeVisible();
  await page.getByRole('button', { name: '查看图片2' }).tap();
  await expect(page.getByText('2 / 5')).toBeVisible();
  await page.goBack();
  const dates = page.getByRole('listitem').filter({ hasText: '报名' });
  await expect(dates).toHaveCount(3);
  await page.getByRole('button', { name: '更多团期' }).tap();
  await expect(dates).toHaveCount(5);

  await page.getByRole('tab', { name: '行程' }).tap();
  await expect(page.getByRole('tab', { name: '行程' })).toHaveAttribute('aria-selected', 'true');
  await page.getByRole('button', { name: '红其拉甫' }).tap();
  await expect(page.getByText('到国门看一眼，不舒服的人可以留在县城休息。')).toBeVisible();
  await page.getByRole('tab', { name: '须知' }).tap();
  await expect(page.getByText('未达到最低成团人数时')).toBeInViewport();
  await page.getByRole('button', { name: '回顶部' }).tap();
  await expect(page.getByRole('button', { name: '回顶部' })).toBeHidden();

  await app.setServerTime('2027-01-01T20:00:00Z'); // nobody answers at night
  await page.getByRole('button', { name: '立即报名' }).tap();
  await expect(page.getByPlaceholder('想了解哪些内容...')).toHaveValue('咨询南疆喀什与帕米尔小团8日');
});

test('a notification opens another tour above the open one, and back leads to the first', async ({ app }) => {
  const { page } = app;
  const { rows } = await (await page.request.get('/app/index/getIndexList')).json();
  const [first, second] = rows;
  await app.open('/home');
  await page.getByRole('button', { name: `自驾团 ${first.name}` }).tap();
  await expect(page.getByRole('heading', { name: first.name, level: 1 })).toBeVisible();
  await app.provoke({ path: '/app/route/getRouteDetail', cut: true });
  await play(page, notification({ type: 'new_package_tour', uuid: second.groupRouteUid }));
  const toast = page.getByText('加载自驾小团详情失败，请稍候重试');
  const bottom = await toast.evaluate(element => element.getBoundingClientRect().bottom);
  const picture = await page.locator('img[src="/images/net_err.svg"]').boundingBox();
  expect(bottom).toBeLessThan(picture?.y ?? 0);
  await app.endFaults();
  await page.getByRole('button', { name: '刷新一下' }).tap();
  await expect(page.getByRole('heading', { name: second.name, level: 1 })).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('heading', { name: first.name, level: 1 })).toBeVisible();
});
