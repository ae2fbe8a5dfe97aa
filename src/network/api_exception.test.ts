/*
 * Checks which refusals reach the user: texts with Chinese characters and no trace of a crash,
 * trimmed. `noReason` is shown too, but never counts as a reason.
 */
import { expect, test } from 'vitest';
import { ApiException, messageFor, noReason, refusalIn } from './api_exception';

test.each([
  ['没有权限 ', '没有权限', '没有权限'],
  [noReason, noReason, undefined],
  ['', '保存失败', undefined],
  ['java.lang.NullPointerException', '保存失败', undefined],
  ['系统错误：NullPointerException', '保存失败', undefined],
])('the server refuses with "%s": the user reads "%s"', (message, told, reason) => {
  const error = new ApiException(message, { status: 200, code: 500 });
  expect([messageFor(error, '保存失败'), refusalIn(error)]).toEqual([told, reason]);
});
