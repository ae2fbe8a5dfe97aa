import { fromBase64, toBase64 } from './base64';
import { BrowserHost, hostChannel } from './host';

/** A file that leaves the app. */
export interface OutgoingFile {
  name: string;
  /** Its MIME type. */
  type: string;
  bytes: Uint8Array<ArrayBuffer>;
}
/** The file as the host gets it, with its bytes as base64. */
interface Parcel {
  name: string;
  type: string;
  bytes: string;
}

/** A browser can only save a file among the user's downloads. It has no other apps for it and no album. */
class FileHost extends BrowserHost {
  openFile = async () => ({ value: false });
  saveFileToDownloads = async ({ name, type, bytes }: Parcel) => {
    const href = URL.createObjectURL(new Blob([fromBase64(bytes)], { type }));
    Object.assign(document.createElement('a'), { href, download: name }).click();
    setTimeout(() => URL.revokeObjectURL(href), 60_000); // the browser reads it later
    return { value: type === 'application/pdf' ? href : name };
  };
  savePdfToDownloads = this.saveFileToDownloads;
  /** The browser itself shows PDF documents. */
  openFileByUri = async ({ uri }: { uri: string }) => ({ value: open(uri) !== null });
  saveImage = async ({ name, bytes }: Omit<Parcel, 'type'>) => {
    await this.saveFileToDownloads({ name: `${name}.png`, type: 'image/png', bytes });
    return { value: true };
  };
}
const channel = hostChannel('app.file', new FileHost());
const album = hostChannel('app.gallery', new FileHost());

const parcel = ({ bytes, ...file }: OutgoingFile): Parcel => ({ ...file, bytes: toBase64(bytes) });

/** Answers whether the device had an app for it. */
export const openWithApp = async (file: OutgoingFile) => (await channel.invoke('openFile', parcel(file))) === true;

/** Puts it where the file manager shows it; answers its address there. */
export async function saveToDownloads(file: OutgoingFile): Promise<string> {
  const method = file.type === 'application/pdf' ? 'savePdfToDownloads' : 'saveFileToDownloads';
  const address = await channel.invoke(method, parcel(file));
  if (typeof address !== 'string' || !address) throw new Error('The file was not saved');
  return address;
}

/** Opens a PDF document that lies there; answers whether the device had an app for it. */
export const openSavedPdf = async (address: string) =>
  (await channel.invoke('openFileByUri', { uri: address })) === true;

/** Puts a PNG into the photo album. */
export async function saveToAlbum(
  name: string,
  png: Uint8Array,
): Promise<'saved' | 'cancelled' | 'noPermission' | 'failed'> {
  try {
    const answer = await album.invoke('saveImage', { name, bytes: toBase64(png) });
    return answer === true ? 'saved' : answer === 'cancelled' ? 'cancelled' : 'failed';
  } catch (error) {
    console.debug(`A picture was not saved: ${error}`);
    return (error as { code?: unknown }).code === 'no_permission' ? 'noPermission' : 'failed';
  }
}
