/** The address of a smaller picture, which the operator's picture host makes; files of the device stay as they are. */
export function thumbnailUrl(url: string | undefined, width = 400): string {
  if (!url || /^(\/|file:\/\/)/.test(url)) return url ?? '';
  if (url.endsWith('/webp')) return `${url}/thumbnail/${width}x`;
  return `${url}${url.includes('?') ? '&' : '?'}/webp/thumbnail/${width}x`;
}
