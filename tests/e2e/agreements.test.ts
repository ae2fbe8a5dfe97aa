import { expect, test } from './app';
import { drag } from './touch';

test('the agreements can be read before consent and before login, which stay as they were', async ({ app }) => {
  const { page } = app;
  const isOpen = (tab: string) => expect(page.getByRole('tab', { name: tab })).toHaveAttribute('aria-selected', 'true');
  await app.open('/home', {});
  await page.getByRole('button', { name: '不同意' }).tap();
  await page.getByRole('link', { name: '隐私政策' }).tap();
  await isOpen('隐私政策');
  await expect(page.getByRole('heading', { name: '一、适用范围' })).toBeInViewport();
  await drag(page.getByRole('tabpanel', { name: '隐私政策' }), { x: 200 });
  await isOpen('服务协议');
  await expect(page.getByRole('heading', { name: '1. 协议适用与确认' })).toBeInViewport();
  await page.getByRole('button', { name: '返回' }).tap();
  await expect(page.getByRole('alertdialog', { name: '温馨提示' })).toBeInViewport();
  await page.getByRole('button', { name: '同意并继续' }).tap();

  await page.getByRole('tab', { name: '个人中心' }).tap();
  await page.getByRole('button', { name: '点击登录' }).tap();
  await page.getByRole('checkbox').tap();
  await page.getByRole('textbox', { name: '手机号' }).fill('138');
  await page.getByRole('link', { name: '《服务协议》' }).tap();
  await isOpen('服务协议');
  await page.goBack();
  await expect(page.getByRole('checkbox')).toBeChecked();
  await expect(page.getByRole('textbox', { name: '手机号' })).toHaveValue('138');
});
