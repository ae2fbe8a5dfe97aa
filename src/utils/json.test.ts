/*
 * Checks that numbers keep their written digits through parsing and writing, and how strictly each
 * reader turns values into numbers.
 */
import { describe, expect, test } from 'vitest';
import { integerOf, integerOnly, numberOf, parseJson, textOf, writeJson } from './json';

describe('digits survive', () => {
  test.each([
    '{"uid":1798234567890123456,"price":1200.0,"lat":34.9671,"n":5}',
    '["1798234567890123456","a \\"1200.0\\" b\\\\",-0.50,1e3,"\\\\"]',
    '{"__proto__":1798234567890123456}',
  ])('%s', text => {
    // Digits inside quotes must stay texts, and 1e3 must not come back as 1000.
    expect(writeJson(parseJson(text))).toBe(text);
  });

  test('as text and as numbers', () => {
    const { uid, price, day } = parseJson('{"uid":1798234567890123456,"price":1200.0,"day":3}') as never;
    expect([textOf(uid), textOf(price), textOf(day)]).toEqual(['1798234567890123456', '1200.0', '3']);
    // 1200.0 has a decimal point, so integerOnly refuses it while integerOf cuts it to 1200.
    expect([numberOf(price), integerOf(price), integerOnly(price), integerOnly(day)]).toEqual([
      1200,
      1200,
      undefined,
      3,
    ]);
  });
});

test.each([
  [' -12.50 ', -12.5],
  ['1e3', 1000],
  ['0x10', undefined],
  ['Infinity', undefined],
  ['1e999', undefined],
  ['12 km', undefined],
  ['', undefined],
])('%j reads as %s', (text, number) => {
  expect(numberOf(text)).toBe(number);
});

test('a text of several million characters is parsed', () => {
  const file = 'A'.repeat(8_000_000);
  // The 1.0 forces the slower path, where the token pattern has to run over the whole long text.
  expect(parseJson(`{"file":"${file}","size":1.0}`)).toMatchObject({ file });
});

test('broken texts are refused', () => {
  for (const text of ['', '{"a":1.0', '{"a":1.0 2}']) expect(() => parseJson(text)).toThrow();
});
