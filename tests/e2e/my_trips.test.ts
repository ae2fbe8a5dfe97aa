import { expect, test } from './app';

test('coming back to the my-trips tab asks for all its lists, and keeps them for the next start', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn('/home');
  const asked = async () =>
    Promise.all(
      ['/app/book/getMyBook', '/app/trip/getMyTrip', '/app/trip/likes', '/app/trip/collaborations/latest'].map(
        async path => (await app.requests(path)).length,
      ),
    );
  const before = await asked();
  const times = (count: number) => before.map(each => each + count);
  await page.getByRole('tab', { name: '我的路书' }).tap();
  await expect.poll(asked).toEqual(times(1));
  await page.getByRole('tab', { name: '主页' }).tap();
  await page.getByRole('tab', { name: '我的路书' }).tap();
  await expect.poll(asked).toEqual(times(2));
  await expect.poll(() => app.preference('routebook_my_itinerary_cache')).toContain('青甘大环线，带爸妈慢慢走');
});
