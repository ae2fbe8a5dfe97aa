/*
 * A failure to load counts as a missing network; other failures must name the 网络.
 */
import { expect, test } from 'vitest';
import { isNetworkMessage } from './network_error_util';

test.each([
  ['当前网络环境不佳', true],
  ['加载失败，请稍候重试', true],
  ['操作失败，请稍候重试', false],
])('the message "%s" means a missing network: %s', (message, expected) => {
  expect(isNetworkMessage(message)).toBe(expected);
});
