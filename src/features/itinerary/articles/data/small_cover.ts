/** The address of an article's cover as small as its card shows it; files of the device stay as they are. */
export function smallCover(url = ''): string {
  const address = url.trim();
  if (!address || /^(\/|file:\/\/)|\/routebook_offline_cache\/|\/webp\/thumbnail\//.test(address)) return address;
  const [, path = '', query = ''] = /^([^?]*)(.*)$/s.exec(address) ?? [];
  if (path.endsWith('/webp')) return `${path}/thumbnail/200x${query}`;
  return `${address}${query ? '&' : '?'}/webp/thumbnail/200x`;
}
