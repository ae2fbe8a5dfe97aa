/** An id of 19 digits, always the same for the same name. */
export function uid(kind: string, name: string): string {
  let hash = 0xcbf29ce484222325n;
  for (const byte of new TextEncoder().encode(`${kind}/${name}`))
    hash = ((hash ^ BigInt(byte)) * 0x100000001b3n) & 0xffffffffffffffffn;
  return `17${String(hash % 10n ** 17n).padStart(17, '0')}`;
}
