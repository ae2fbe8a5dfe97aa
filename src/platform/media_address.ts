import { files } from './files';
import { ownPath } from './own_path';

/**
 * The address from which a player can load a file of the app ("file://…" or "/…") or of the web. It is '' if the file
 * is missing: a player fails on that without sending a request.
 */
export async function mediaAddress(text: string): Promise<string> {
  const trimmed = text.trim();
  if (!/^(file:\/\/|\/)/.test(trimmed)) return trimmed;
  const path = ownPath(trimmed.replace(/^file:\/\//, ''));
  const address = path && (await files.url(path).catch(() => undefined));
  return address ?? '';
}
