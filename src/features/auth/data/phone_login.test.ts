import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ApiException } from '../../../network/api_exception';
import type { AuthApi } from './auth_api';
import { type LogIn, PhoneLoginNotifier, phoneMistake } from './phone_login';

const sendSms = vi.fn<AuthApi['sendSms']>();
const saveLoginSession = vi.fn<AuthApi['saveLoginSession']>();
const logIn = vi.fn<LogIn>();
let form: PhoneLoginNotifier;

beforeEach(() => {
  vi.useFakeTimers();
  vi.resetAllMocks();
  saveLoginSession.mockResolvedValue(true);
  form = new PhoneLoginNotifier({ sendSms, saveLoginSession } as unknown as AuthApi, logIn);
  form.change({ phone: ' 13800138000', smsCode: '123456' });
});
afterEach(() => {
  form.dispose();
  vi.useRealTimers();
});

test.each([
  ['13800138000', '86', undefined],
  ['23800138000', '86', '请输入11位中国大陆手机号'],
  ['1380013800', '86', '请输入11位中国大陆手机号'],
  ['123456', '354', undefined],
  ['12345', '354', '手机号格式错误'],
])('for the number %s with +%s the user reads: %s', (phone, callingCode, mistake) => {
  expect(phoneMistake(phone, callingCode)).toBe(mistake);
});

test('a new code can be asked for after 60 s, also when timers stalled in the background', async () => {
  expect(await form.sendCode()).toBeUndefined();
  expect(form.state.secondsLeft).toBe(60);
  vi.advanceTimersByTime(1000);
  expect(form.state.secondsLeft).toBe(59);
  vi.setSystemTime(Date.now() + 50_000);
  vi.advanceTimersByTime(1000);
  expect(form.state.secondsLeft).toBe(8);
  vi.advanceTimersByTime(8000);
  expect([form.state.secondsLeft, vi.getTimerCount()]).toEqual([0, 0]);
});

test('the countdown goes on when the phone’s clock is set back', async () => {
  await form.sendCode();
  vi.setSystemTime(Date.now() - 172_800_000);
  vi.advanceTimersByTime(1000);
  expect(form.state.secondsLeft).toBe(59);
  vi.advanceTimersByTime(59_000);
  expect(form.state.secondsLeft).toBe(0);
});

test('a code that was not sent starts no countdown', async () => {
  sendSms.mockRejectedValue(new ApiException('今日短信已达上限'));
  expect(await form.sendCode()).toBe('今日短信已达上限');
  expect(form.state).toMatchObject({ secondsLeft: 0, sending: false });
});

test('sending a new code empties the field, but not if the user has typed meanwhile', async () => {
  await form.sendCode();
  expect(form.state.smsCode).toBe('');
  sendSms.mockImplementation(async () => form.change({ smsCode: '654321' }) as never);
  await form.sendCode();
  expect(form.state.smsCode).toBe('654321');
});

test.each([null, ' ', '令牌'])('an answer with the token %j logs nobody in', async token => {
  logIn.mockResolvedValue({ data: { token, userId: 7 }, raw: undefined });
  expect(await form.submit()).toBe('登录失败，请检查验证码');
  expect(saveLoginSession).not.toHaveBeenCalled();
});

test('if the device is full, the user is told that, not that the code is wrong', async () => {
  logIn.mockResolvedValue({ data: { token: 'T' }, raw: undefined });
  saveLoginSession.mockResolvedValue(false);
  expect(await form.submit()).toBe('存储空间不足');
});

test("a login sends the trimmed number, and the calling code unless it is China's", async () => {
  logIn.mockResolvedValue({ data: { token: 'T' }, raw: undefined });
  expect(await form.submit()).toBeUndefined();
  form.chooseCallingCode('+852');
  form.chooseCallingCode('');
  await form.submit();
  expect(logIn.mock.calls).toEqual([
    ['13800138000', '123456', undefined],
    ['13800138000', '123456', '852'],
  ]);
});
