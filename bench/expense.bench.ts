import { test } from '../tests/e2e/app';
import { median, report, slowDown, strainOf } from './measure';

test('typing an amount at the till', async ({ app }) => {
  const { page } = app;
  await app.openLoggedIn('/itinerary/bookkeeping?sourceUid=1738166040733889207&initialTab=add');
  const key = (name: string) => page.getByRole('button', { name, exact: true });
  await key('完成').waitFor();
  await page.waitForTimeout(5000); // the code of all pages is fetched
  await slowDown(page);
  const typed: number[] = [];
  for (const name of ['1', '2', '8', '.', '5', '+', '9', '0', '='])
    typed.push((await strainOf(page, () => key(name).tap())).toPaint);
  report('type an amount: until the next picture', median(typed), 200, 'ms');
  report('the slowest key of an amount', Math.max(...typed), 200, 'ms');
});
