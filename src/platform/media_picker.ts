import { files, temporaryDirectory } from './files';

interface PickOptions {
  /** The largest number of files; without it, any number. */
  limit?: number;
  /** Offers videos too. */
  withVideos?: boolean;
  /** Takes a new picture instead of one from the album. */
  fromCamera?: boolean;
  /** Pictures come back as JPEG of this quality (0 to 100) and at most this many pixels wide and high. */
  quality?: number;
  maxSide?: number;
  /** Called when the user has chosen. After that, copying a long video may take a while. */
  onChosen?: () => void;
}

const folder = `${temporaryDirectory}/picked`;
const week = 7 * 24 * 3600_000;

/** Lets the user pick pictures; gives the paths of copies that belong to the app, none when the user left. */
export async function pickMedia(options: PickOptions = {}): Promise<string[]> {
  const picked = await showPicker(options);
  if (picked.length) options.onChosen?.();
  await forgetOldPicks();
  const paths: string[] = [];
  for (const file of picked.slice(0, options.limit)) paths.push(await keep(await shrink(file, options), file.name));
  return paths;
}

function showPicker({ limit, withVideos, fromCamera }: PickOptions): Promise<File[]> {
  const input = document.createElement('input');
  input.type = 'file';
  input.accept = withVideos ? 'image/*,video/*' : 'image/*';
  input.multiple = limit !== 1;
  if (fromCamera) input.capture = 'environment';
  return new Promise(resolve => {
    input.onchange = () => resolve([...(input.files ?? [])]);
    input.oncancel = () => resolve([]);
    input.click();
  });
}

let count = 0;
/** Keeps a picked file under a path that ends like its name. */
export async function keep(data: Blob, name: string): Promise<string> {
  const missing = data.type.startsWith('video/') ? '.mp4' : '';
  const ending = data.type === 'image/jpeg' ? '.jpg' : (/\.\w{1,5}$/.exec(name)?.[0] ?? missing);
  const path = `${folder}/${Date.now()}_${++count}${ending.toLowerCase()}`;
  await files.write(path, data);
  return path;
}

async function forgetOldPicks() {
  for (const path of await files.list(folder)) {
    const pickedAt = Number.parseInt(path.slice(folder.length + 1), 10);
    if (Date.now() - pickedAt > week) await files.delete(path);
  }
}

/** The path of a picked picture within those limits; the same path when that saves nothing. */
export async function smallerPicture(path: string, limits: Pick<PickOptions, 'quality' | 'maxSide'>): Promise<string> {
  const picture = await files.read(path);
  const smaller = picture && (await shrink(picture, limits));
  return smaller && smaller !== picture ? keep(smaller, path) : path;
}

/** The picture within the asked limits, or as it was picked when it is smaller already or cannot be read. */
async function shrink(file: Blob, { quality, maxSide = Number.POSITIVE_INFINITY }: PickOptions): Promise<Blob> {
  if (quality === undefined || !file.type.startsWith('image/') || file.type === 'image/gif') return file;
  try {
    const picture = await createImageBitmap(file);
    const scale = Math.min(1, maxSide / Math.max(picture.width, picture.height));
    const scaled = (side: number) => Math.max(1, Math.round(side * scale));
    const canvas = new OffscreenCanvas(scaled(picture.width), scaled(picture.height));
    const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;
    context.imageSmoothingQuality = 'high';
    context.fillStyle = '#fff'; // JPEG has no transparency
    context.fillRect(0, 0, canvas.width, canvas.height);
    context.drawImage(picture, 0, 0, canvas.width, canvas.height);
    picture.close();
    const shrunk = await canvas.convertToBlob({ type: 'image/jpeg', quality: quality / 100 });
    return scale === 1 && shrunk.size >= file.size ? file : shrunk;
  } catch (error) {
    console.debug(`Picked picture stays as it is: ${error}`);
    return file;
  }
}
