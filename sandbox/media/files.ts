import { type PictureKind, pictureKinds } from './addresses';
import { drawPicture } from './pictures';

export interface MediaFile {
  type: string;
  bytes: Buffer;
}

const svg = (text: string): MediaFile => ({ type: 'image/svg+xml', bytes: Buffer.from(text) });

const isKind = (text: string): text is PictureKind => (pictureKinds as readonly string[]).includes(text);

/** The picture, sound or document at this path of the operator's storage host. */
export function fileAt(path: string): MediaFile | undefined {
  const [, kind, west, seed] = /^\/media\/([a-z]+)\/(west\/)?([^/]+)\.jpg$/.exec(path) ?? [];
  if (!kind || !seed || !isKind(kind)) return undefined;
  return svg(drawPicture(kind, decodeURIComponent(seed), west ? 'west' : 'east'));
}
