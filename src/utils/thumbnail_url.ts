import { textOf } from './json';
import { computed } from './record';

/** The address of a smaller picture, which the operator's picture host makes; files of the device stay as they are. */
export function thumbnailUrl(url: string | undefined, width = 400): string {
  if (!url || /^(\/|file:\/\/)|\/webp\/thumbnail\//.test(url)) return url ?? '';
  const [, converted, query] = /^(.*?\/webp)(\?.*)?$/s.exec(url) ?? [];
  if (converted) return `${converted}/thumbnail/${width}x${query ?? ''}`;
  return `${url}${url.includes('?') ? '&' : '?'}/webp/thumbnail/${width}x`;
}

/** The same for the picture of a tour. Its address may already ask the picture host for changes. */
export function tourThumbnail(url: string, width = 400): string {
  if (!url.includes('imageMogr2') || /^(\/|file:)/.test(url)) return thumbnailUrl(url, width);
  return url.includes('thumbnail') ? url : `${url}/thumbnail/${width}x`;
}

/** Gives a record with a cover the address of its smaller picture. */
export const coverThumbnail = (width?: number) => computed(json => thumbnailUrl(textOf(json['coverImage']), width));
