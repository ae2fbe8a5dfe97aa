import { files } from './files';
import { ownPath } from './own_path';

/**
 * The address under which a player loads what a text names: a file of the app ("file://…" or "/…"), else something
 * of the web. It is '' for a file that is not there, which players take for a failure without asking anyone.
 */
export async function mediaAddress(text: string): Promise<string> {
  const trimmed = text.trim();
  if (!/^(file:\/\/|\/)/.test(trimmed)) return trimmed;
  const path = ownPath(trimmed.replace(/^file:\/\//, ''));
  const address = path && (await files.url(path).catch(() => undefined));
  return address ?? '';
}
