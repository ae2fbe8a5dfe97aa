import { expect, test } from './app';

test.use({ drawsMaps: true });
test.slow(); // without a graphics card the map takes its time

test('the chat-group map tells about a tapped destination and leads to it', async ({ app }) => {
  const { page } = app;
  await app.open('/home');
  await page.getByText('全球自驾畅聊').tap();
  const pin = page.getByAltText('新疆');
  await pin.waitFor({ timeout: 30_000 });
  const group = page.getByText('【新疆】旅行交流群');
  // A map takes no taps in the moment in which it is drawn.
  const tapUntil = (isOpen: boolean) =>
    expect(async () => {
      await pin.tap();
      await expect(group).toBeVisible({ visible: isOpen, timeout: 1000 });
    }).toPass();
  await tapUntil(true);
  await expect(page.getByText('羡慕，我还在上班').last()).toBeInViewport();
  await tapUntil(false);
  await tapUntil(true);
  await page.getByRole('button', { name: '加入群聊' }).tap();
  await expect(page.getByRole('tab', { name: '新疆' })).toHaveAttribute('aria-selected', 'true');
});
