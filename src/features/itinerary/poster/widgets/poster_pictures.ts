import { fromBase64 } from '../../../../platform/base64';
import { files } from '../../../../platform/files';
import { ownPath } from '../../../../platform/own_path';
import { requestSite } from '../../../../platform/site_request';
import { toLocalImagePath } from '../../../../services/image_files';
import { allowedAddress } from '../../../../services/link_opener';
import { attempt } from '../../../../utils/promises';

/** How long a poster waits for its pictures, in milliseconds. */
const patience = 15_000;

/** The pictures of a poster. Each is loaded once. If that fails, the next call tries again. */
export class PosterPictures {
  private readonly loads = new Map<string, Promise<ImageBitmap | undefined>>();

  load(path: string): Promise<ImageBitmap | undefined> {
    const load = this.loads.get(path) ?? attempt('A picture is missing on the poster', () => loadPicture(path));
    this.loads.set(path, load);
    load.then(picture => {
      if (!picture) this.loads.delete(path);
    });
    return load;
  }
}

/** Loads the bytes first: a canvas with a picture from another host could not be saved. */
async function loadPicture(path: string): Promise<ImageBitmap | undefined> {
  const local = toLocalImagePath(path);
  const bytes = await (local === undefined ? bytesOf(path) : files.read(ownPath(local) ?? ''));
  return bytes && createImageBitmap(bytes);
}
async function bytesOf(address: string): Promise<Blob | undefined> {
  const allowed = allowedAddress(address);
  return allowed ? (await requestSite(allowed, { patience })).blob() : undefined;
}

/** The picture of a trip's code, or nothing if the code cannot be read. */
export const decodeCode = async (qrcode: string): Promise<ImageBitmap | undefined> =>
  qrcode
    ? attempt('A code cannot be read', () =>
        createImageBitmap(new Blob([fromBase64(qrcode.replace(/^data:[^,]*,/, ''))])),
      )
    : undefined;
