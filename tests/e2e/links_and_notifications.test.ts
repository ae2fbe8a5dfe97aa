import type { Page } from '@playwright/test';
import { uid } from '../../sandbox/world/ids';
import { type App, expect, test } from './app';
import { launchBy, link, notification, play } from './host_calls';

const xinjiang = uid('destination', '新疆');
const editedTrip = JSON.stringify({
  schemaVersion: 3,
  savedAtMs: Date.now(),
  routeLocation: '/trip/edit?tripUid=1',
  rootUid: '1',
  restoreKind: 'tripEdit',
  loggedIn: false,
  userKey: null,
  uiState: {},
});
const interrupted = { privacy_agreement_accepted: true, app_restore_snapshot: editedTrip };
/** When the splash ends, it deletes the interrupted edit. */
const splashIsOver = (app: App) => expect.poll(() => app.preference('app_restore_snapshot')).toBeUndefined();
const isSelected = (page: Page, tab: string) =>
  expect(page.getByRole('tab', { name: tab })).toHaveAttribute('aria-selected', 'true');

test('a link that starts the app replaces the splash and the edit that it would have restored', async ({ app }) => {
  const { page } = app;
  await launchBy(page, link(`oruvanta://open/destination-home?destUid=${xinjiang}`));
  await app.open('/', interrupted);
  await expect(page).toHaveURL('/destination');
  await splashIsOver(app);
  await expect(page).toHaveURL('/destination');
  await expect.poll(() => app.preference('selected_dest')).toBe(xinjiang);

  await play(page, link('https://127.0.0.1/open/offline-download?rootKey=poi%3A1'));
  await expect(page).toHaveURL('/routebook/offline-progress?rootKey=poi%3A1');
  await page.goBack();
  await expect(page).toHaveURL('/destination');
});

test('a notification that starts the app lies above the home tab; a later one above what is shown', async ({ app }) => {
  const { page } = app;
  await launchBy(page, notification({ type: 'new_package_tour', uuid: '7' }));
  await app.open('/', interrupted);
  await expect(page).toHaveURL('/package-tour/detail?routeUid=7');
  await splashIsOver(app);
  await expect(page).toHaveURL('/package-tour/detail?routeUid=7');
  await page.goBack();
  await isSelected(page, '主页');

  await page.getByRole('tab', { name: '个人中心' }).tap();
  await play(page, notification({ extras: { route: '/settings' } }));
  await expect(page).toHaveURL('/settings');
  await page.goBack();
  await isSelected(page, '个人中心');
});

test('a link during the first question opens its page; the home tab asks again and loads when that is answered', async ({
  app,
}) => {
  const { page } = app;
  const question = page.getByRole('alertdialog', { name: '请阅读并同意以下条款' });
  await app.open('/home', {});
  await expect(question).toBeVisible();
  await play(page, link(`oruvanta://open/destination-home?destUid=${xinjiang}`));
  await expect(page).toHaveURL('/destination');
  await expect(question).toBeHidden();

  await page.getByRole('tab', { name: '主页' }).tap();
  await expect(question).toBeVisible();
  expect(await app.requests('/app/index/getIndexInfo')).toHaveLength(0);
  await question.getByRole('button', { name: '同意', exact: true }).tap();
  await expect(page.getByRole('button', { name: '独库公路通车了' })).toBeVisible();
});

test('the code of a group shows only from the operator when an address names it', async ({ app }) => {
  const { page } = app;
  const code = '/images/app_icon.svg';
  await page.route('https://elsewhere.example/**', route => route.fulfill({ path: `public${code}` }));
  const open = (origin: string) =>
    app.open(`/destination/group-poster?groupName=官方群&wxGroupQrImage=${encodeURIComponent(origin + code)}`);
  await open('https://elsewhere.example');
  await expect(page.getByText('暂无群二维码海报')).toBeVisible();
  await open(new URL(page.url()).origin);
  await expect(page.getByText('暂无群二维码海报')).toHaveCount(0);
  await expect(page.locator(`img[src$="${code}"]`)).toBeVisible();
});
