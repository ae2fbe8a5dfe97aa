import { expect, test } from './app';
import { link, play } from './host_calls';

test('the second tab bears the name of the destination that a link opened, and looks for news when shown again', async ({
  app,
}) => {
  const { page } = app;
  const { data } = await (await page.request.get('/app/dest/getCountryListByClass?countryClass=1')).json();
  const [{ countryUid, cnName }] = data;
  await app.open('/home');
  await play(page, link(`oruvanta://open/destination-home?destUid=${countryUid}`));
  await expect(page.getByRole('tab', { name: cnName })).toHaveAttribute('aria-selected', 'true');
  expect(await app.preference('selected_dest')).toBe(countryUid);

  await expect.poll(() => app.preference(`destination_itinerary_tags_${countryUid}`)).toBeTruthy(); // the load's last step
  const loads = async () => (await app.requests('/app/dest/v1/getIndex')).length;
  const before = await loads();
  await page.getByRole('tab', { name: '个人中心' }).tap();
  await page.getByRole('tab', { name: cnName }).tap();
  await expect.poll(loads).toBe(before + 1);
});
