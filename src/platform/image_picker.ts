import { Capacitor } from '@capacitor/core';
import { BrowserHost, hostChannel } from './host';
import { keep, pickMedia } from './media_picker';

class ImagePickerHost extends BrowserHost {
  pickImages = async ({ maxSelectNumber }: { maxSelectNumber: number }) => {
    const value = await pickMedia({ limit: maxSelectNumber });
    if (!value.length) throw Object.assign(new Error('Nothing was picked'), { code: 'pick_canceled' });
    return { value };
  };
}
const channel = hostChannel('app.image_picker', new ImagePickerHost());

/** The host's picker of several pictures. A user who leaves it is a failure with the code "pick_canceled". */
export async function pickImagesOfHost(maxSelectNumber: number): Promise<string[]> {
  const paths = ((await channel.invoke('pickImages', { maxSelectNumber })) ?? []) as string[];
  return Capacitor.isNativePlatform() ? Promise.all(paths.map(copyOfHostFile)) : paths;
}

/** The host gives files of the phone, but the app can read only its own files. So this makes a copy. */
async function copyOfHostFile(path: string) {
  const file = await fetch(Capacitor.convertFileSrc(path));
  return keep(await file.blob(), path);
}
