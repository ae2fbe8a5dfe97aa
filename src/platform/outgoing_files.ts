import { fromBase64, toBase64 } from './base64';
import { BrowserHost, hostChannel } from './host';

/** A file that leaves the app. */
export interface OutgoingFile {
  name: string;
  /** Its MIME type. */
  type: string;
  bytes: Uint8Array<ArrayBuffer>;
}
/** As the host gets it: the bytes travel as base64. */
interface Parcel {
  name: string;
  type: string;
  bytes: string;
}

/** A browser knows no other app for a file, only the user's downloads. */
class FileHost extends BrowserHost {
  openFile = async () => ({ value: false });
  saveFileToDownloads = async ({ name, type, bytes }: Parcel) => {
    const href = URL.createObjectURL(new Blob([fromBase64(bytes)], { type }));
    Object.assign(document.createElement('a'), { href, download: name }).click();
    setTimeout(() => URL.revokeObjectURL(href), 60_000); // the browser reads it later
    return { value: name };
  };
  savePdfToDownloads = this.saveFileToDownloads;
}
const channel = hostChannel('app.file', new FileHost());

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
