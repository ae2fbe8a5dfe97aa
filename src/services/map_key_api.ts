import { settings } from '../config/settings';
import { integerOf, isObject, type Json, textOf } from '../utils/json';
import type { ApiService } from './api_service';

/** The map SDK's key as the server sends it. */
interface EncryptedMapKey {
  algorithm: string;
  cipherText: string;
  nonce: string;
  timestamp: number;
}

function encryptedMapKeyFromJson(payload: Json | undefined): EncryptedMapKey {
  if (!isObject(payload)) throw new Error('Invalid encrypted map key response');
  const text = (name: string) => textOf(payload[name]) ?? '';
  return {
    algorithm: text('algorithm'),
    cipherText: text('cipherText'),
    nonce: text('nonce'),
    timestamp: integerOf(payload['timestamp']) ?? 0,
  };
}

/** The scrambling only keeps the key out of plain sight; the plain key is neither logged nor stored. */
function decryptMapKey({ algorithm, cipherText, nonce, timestamp }: EncryptedMapKey): string {
  if (algorithm !== settings.mapKeyScheme) throw new Error('Unsupported map key algorithm');
  const bytes = atob(cipherText.replaceAll('-', '+').replaceAll('_', '/'));
  const material = new TextEncoder().encode(`${settings.mapKeyPrefix}:${timestamp}:${nonce}`);
  const plain = Uint8Array.from(bytes, (byte, i) => byte.charCodeAt(0) ^ (material[i % material.length] as number));
  return new TextDecoder('utf-8', { fatal: true }).decode(plain);
}

export class MapKeyApi {
  constructor(private readonly api: ApiService) {}

  async getBaiduMapKey(): Promise<string> {
    const { data } = await this.api.get('/app/common/getMapKey', { parse: encryptedMapKeyFromJson });
    const key = decryptMapKey(data);
    if (!key) throw new Error('Empty map key');
    return key;
  }
}
