import { expect, test } from './app';
import { tapHastily } from './touch';

test('a chapter of the guide is paged through, its pictures open whole, and back leads out step by step', async ({
  app,
}) => {
  const { page } = app;
  await app.open('/home');
  await page.getByRole('button', { name: '使用指南' }).tap();
  await tapHastily(page.getByRole('button', { name: '自驾小团 当你' }), { milliseconds: 350 });
  const chapter = page.getByRole('dialog');
  await expect(chapter).toHaveAccessibleName('出发团期时间');
  await expect(page.locator('.pswp')).toHaveCount(0);

  const pager = chapter.locator(':scope > div').first();
  await pager.evaluate(element => element.scrollTo({ left: element.clientWidth * 2, behavior: 'smooth' }));
  await expect(chapter).toHaveAccessibleName('团期行程预览');
  await expect(page.getByRole('progressbar')).toHaveAttribute('aria-valuenow', '3');

  await chapter.getByRole('button', { name: '查看大图' }).last().tap();
  const whole = page.locator('.pswp img');
  await expect(whole).toBeInViewport({ ratio: 1 });
  await page.getByRole('button', { name: '关闭大图' }).tap();
  await expect(whole).toBeHidden();
  await expect(chapter).toHaveAccessibleName('团期行程预览');

  await chapter.getByText('团期行程预览').tap();
  await expect(chapter).toBeVisible();
  await page.getByRole('button', { name: '关闭指南' }).tap({ position: { x: 10, y: 10 } });
  await expect(chapter).toBeHidden();
  await page.getByRole('button', { name: '自驾小团 当你' }).tap();
  await expect(chapter).toHaveAccessibleName('出发团期时间');

  await page.goBack();
  await expect(chapter).toBeHidden();
  await expect(page).toHaveURL('/guide');
  await page.goBack();
  await expect(page).toHaveURL('/home');
});
