import { expect, test, vi } from 'vitest';
import type { AuthApi } from './auth_api';
import { groupItems, normalizedPhoneCode, SmsNationItem } from './sms_nation';
import { SmsNationNotifier } from './sms_nation_list';

test('countries stand under their first Latin letter, in order; one without any is left out', () => {
  const items = [
    { cnName: '新加坡', pinyin: 'xinjiapo', enName: 'Singapore' },
    { cnName: '中国', pinyin: '86zh' },
    { cnName: '奥兰群岛', pinyin: ' ', enName: 'Aland Islands' },
    { cnName: '香港', pinyin: 'xianggang', enName: 'Hong Kong' },
    { cnName: '火星', phoneCode: 1 },
    { cnName: '乙', pinyin: 'x' },
    { cnName: '丙', pinyin: 'x' },
  ].map(SmsNationItem.fromJson);
  const names = groupItems(items).map(group => [group.letter, ...group.items.map(item => item.cnName)]);
  expect(names).toEqual([
    ['A', '奥兰群岛'],
    ['X', '丙', '乙', '香港', '新加坡'],
    ['Z', '中国'],
  ]);
});

test.each([
  [' ++852', '852'],
  [354, '354'],
  [undefined, ''],
])('the calling code %s is %s', (phoneCode, expected) => {
  expect(normalizedPhoneCode(SmsNationItem.fromJson({ phoneCode }))).toBe(expected);
});

test('a loaded list outlives a failed reload; two calls at once ask once', async () => {
  const getSmsNationList = vi.fn<AuthApi['getSmsNationList']>();
  const list = new SmsNationNotifier({ getSmsNationList } as unknown as AuthApi);
  getSmsNationList.mockResolvedValue({ data: [SmsNationItem.fromJson({ cnName: '中国' })], raw: undefined });
  await Promise.all([list.init(), list.init()]);
  expect(getSmsNationList).toHaveBeenCalledOnce();

  getSmsNationList.mockRejectedValue(new Error());
  await list.init();
  expect(list.state).toMatchObject({ status: 'failed', value: [{ cnName: '中国' }] });
});
