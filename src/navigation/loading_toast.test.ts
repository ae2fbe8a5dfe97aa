import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { toast } from '../utils/toast';
import { withLoadingToast } from './loading_toast';
import { nav, type RouteTable } from './navigator';

const shown = () => toast.state.shown?.text;
const never = new Promise<never>(() => {});

beforeEach(() => {
  vi.useFakeTimers();
  const pages = { '/auth': { build: () => '' } };
  nav.start({ tabs: ['/home', '/profile'], shell: '', notFound: '', pages } as RouteTable, '/home');
});
afterEach(() => {
  vi.useRealTimers();
});

test('slow work shows a loading message until it ends', async () => {
  const work = withLoadingToast(new Promise(resolve => setTimeout(resolve, 1000)));
  expect(shown()).toBeUndefined();
  vi.advanceTimersByTime(500);
  expect(shown()).toBe('请稍候');
  await vi.advanceTimersByTimeAsync(500);
  await work;
  expect(shown()).toBeUndefined();
});

test.each([
  ['another page with the same address', () => nav.push('/auth')],
  ['another tab', () => nav.go('/profile')],
])('the loading message does not show on %s', (_, leave) => {
  nav.push('/auth');
  withLoadingToast(never);
  vi.advanceTimersByTime(500);
  leave();
  expect(shown()).toBeUndefined();
});
