import { randomUUID } from 'node:crypto';

/** The map SDK's key, scrambled with the values of the app's default settings. */
export function scrambledMapKey() {
  const [nonce, timestamp] = [randomUUID(), Date.now()];
  const material = Buffer.from(`sandbox-map-key:${timestamp}:${nonce}`);
  const cipherText = Buffer.from('sandbox').map((byte, i) => byte ^ (material[i % material.length] as number));
  return { algorithm: 'xor-v1', cipherText: Buffer.from(cipherText).toString('base64url'), nonce, timestamp };
}
