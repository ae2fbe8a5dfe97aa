import { download } from '../../../network/transport';
import { handOver } from '../../../services/content_file';

/** Opens a PDF that is pinned in a chat group. */
export async function openGroupDocument(url: string, isAwaited?: () => boolean) {
  if (!/^https?:\/\//i.test(url)) throw new Error('Not an address of the web');
  const bytes = new Uint8Array(await (await download(url)).arrayBuffer());
  return handOver({ name: documentName(url), type: 'application/pdf', bytes }, isAwaited);
}

/** The name is taken from an address. So it may contain slashes, or be too long for a file. */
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
