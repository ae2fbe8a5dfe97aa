/*
 * Scrambles a known key as the server would and checks that MapKeyApi restores it, or refuses a
 * malformed answer with the right message.
 */
import { expect, test } from 'vitest';
import { settings } from '../config/settings';
import type { ApiService } from './api_service';
import { MapKeyApi } from './map_key_api';

/**
 * XOR with the same repeated material undoes itself, so this is the reverse of decryptMapKey.
 */
const scramble = (key: string, material: string) =>
  Buffer.from(new TextEncoder().encode(key).map((byte, i) => byte ^ material.charCodeAt(i % material.length))).toString(
    'base64url',
  );
/**
 * The key is longer than the material, so the material has to repeat, and its Chinese characters
 * need correct UTF-8 decoding. The timestamp is a text here but is read as an integer; both give
 * "17" in the material.
 */
const answer = {
  algorithm: settings.mapKeyScheme,
  cipherText: scramble('地图钥匙 that is longer than the material it is mixed with', `${settings.mapKeyPrefix}:17:n`),
  nonce: 'n',
  timestamp: '17',
};
const keyOf = (payload: unknown) => {
  // This get runs the parser itself, so errors of parseMapKey reject the call.
  const api = { get: async (_: string, { parse }: { parse: (p: unknown) => unknown }) => ({ data: parse(payload) }) };
  return new MapKeyApi(api as unknown as ApiService).getBaiduMapKey();
};

test('the scrambled map key is read correctly', async () => {
  expect(await keyOf(answer)).toBe('地图钥匙 that is longer than the material it is mixed with');
});

test.each([
  [[answer], 'Invalid encrypted map key response'],
  [undefined, 'Invalid encrypted map key response'],
  [{ ...answer, algorithm: answer.algorithm.toUpperCase() }, 'Unsupported map key algorithm'],
  [{ ...answer, cipherText: '' }, 'Empty map key'],
])('%j is refused', async (payload, message) => {
  await expect(keyOf(payload)).rejects.toThrow(message);
});
