import { type PictureKind, pictureKinds } from './addresses';
import { bannerArt } from './banner_art';
import { fixedFile } from './fixed_files';
import { drawPicture } from './pictures';
import { recordingAt } from './recordings';
import { regionOf } from './regions';
import { webPage } from './web_pages';

export interface MediaFile {
  type: string;
  bytes: Buffer;
}

const isKind = (text: string): text is PictureKind => (pictureKinds as readonly string[]).includes(text);

function drawnAt(path: string): string | undefined {
  const [, kind, seed] = /^\/media\/([a-z]+)\/([^/]+)\.jpg$/.exec(path) ?? [];
  if (!kind || !seed || !isKind(kind)) return fixedFile(path) ?? bannerArt(path);
  return drawPicture(kind, decodeURIComponent(seed), regionOf(path));
}

/** The file at this path of the operator's storage host. */
export function fileAt(path: string): MediaFile | undefined {
  const page = webPage(path);
  if (page) return { type: 'text/html; charset=utf-8', bytes: Buffer.from(page) };
  const drawing = drawnAt(path);
  return drawing === undefined ? recordingAt(path) : { type: 'image/svg+xml', bytes: Buffer.from(drawing) };
}
