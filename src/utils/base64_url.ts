import { toBase64 } from '../platform/base64';

/** Base64 that may stand in addresses and file names, with its padding. */
export function base64Url(bytes: Uint8Array): string {
  return toBase64(bytes).replaceAll('+', '-').replaceAll('/', '_');
}
