/*
 * Fetches the scrambled map key and gives the plain one. The request runs parseMapKey on the
 * payload, and the resulting record goes through decryptMapKey, which checks the algorithm before
 * it decodes anything. MapKeyApi keeps no key, so each call asks the server again.
 */
import { settings } from '../config/settings';
import { isObject, type Json } from '../utils/json';
import { integer, type RecordOf, record, text } from '../utils/record';
import type { ApiService } from './api_service';

/** The map SDK's key as the server sends it. */
const EncryptedMapKey = record({ algorithm: text(''), cipherText: text(''), nonce: text(''), timestamp: integer(0) });

function parseMapKey(payload: Json | undefined) {
  if (!isObject(payload)) throw new Error('Invalid encrypted map key response');
  return EncryptedMapKey.fromJson(payload);
}

/** The scrambling only keeps the key out of plain sight; the plain key is neither logged nor stored. */
function decryptMapKey({ algorithm, cipherText, nonce, timestamp }: RecordOf<typeof EncryptedMapKey>): string {
  if (algorithm !== settings.mapKeyScheme) throw new Error('Unsupported map key algorithm');
  // The text uses the URL alphabet of Base64, while atob accepts only "+" and "/".
  const bytes = atob(cipherText.replaceAll('-', '+').replaceAll('_', '/'));
  // This must equal the server's material byte for byte. With timestamp 17 and nonce "n" it ends
  // in ":17:n".
  const material = new TextEncoder().encode(`${settings.mapKeyPrefix}:${timestamp}:${nonce}`);
  // Each character from atob stands for one byte, 0 to 255. The two colons keep the material from
  // being empty, so the remainder is always defined.
  const plain = Uint8Array.from(bytes, (byte, i) => byte.charCodeAt(0) ^ (material[i % material.length] as number));
  // Bytes that are not valid UTF-8 throw here; otherwise replacement characters would pass for a
  // key.
  return new TextDecoder('utf-8', { fatal: true }).decode(plain);
}

export class MapKeyApi {
  constructor(private readonly api: ApiService) {}

  async getBaiduMapKey(): Promise<string> {
    const { data } = await this.api.get('/app/common/getMapKey', { parse: parseMapKey });
    const key = decryptMapKey(data);
    if (!key) throw new Error('Empty map key');
    return key;
  }
}
