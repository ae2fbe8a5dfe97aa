import { download } from '../../../network/transport';
import { openWithApp, saveToDownloads } from '../../../platform/outgoing_files';
import { attempt } from '../../../utils/promises';

/** Opens a PDF that is pinned in a chat group; where no app shows it, it lies among the user's downloads. */
export async function openGroupDocument(url: string): Promise<{ opened: boolean }> {
  if (!/^https?:\/\//i.test(url)) throw new Error('Not an address of the web');
  const bytes = new Uint8Array(await (await download(url)).arrayBuffer());
  const file = { name: documentName(url), type: 'application/pdf', bytes };
  const opened = (await attempt('No app took the document', () => openWithApp(file))) ?? false;
  if (!opened) await saveToDownloads(file);
  return { opened };
}

/** The name comes from an address, so it may name folders or be too long for a file. */
export function documentName(url: string): string {
  const name = decoded(url).replace(/^.*[\\/]/s, '');
  const isGood = /\.pdf$/i.test(name) && !name.includes('\0') && new TextEncoder().encode(name).length <= 255;
  return isGood ? name : `chat_group_${Date.now()}.pdf`;
}
function decoded(url: string) {
  try {
    return decodeURIComponent(new URL(url).pathname);
  } catch {
    return '';
  }
}
