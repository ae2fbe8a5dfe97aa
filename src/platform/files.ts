import { change, read, result } from './database';

/** The app's own folders on the device. */
export const documentsDirectory = '/documents';
export const temporaryDirectory = '/temporary';

/** The device's files by absolute path. Nobody needs to create folders, because they are only parts of the paths. */
export const files = {
  write: async (path: string, data: Blob) => {
    await change('files', s => s.put(data, path));
    forgetUrl(path);
  },
  delete: async (...paths: string[]) => {
    await change('files', s => {
      for (const path of paths) s.delete(path);
    });
    for (const path of paths) forgetUrl(path);
  },
  read: (path: string): Promise<Blob | undefined> => read('files', s => result(s.get(path))),
  list: (folder: string): Promise<string[]> =>
    read('files', async s => (await result(s.getAllKeys(below(folder)))).map(String)),
  /** An address for <img>, <video> and <audio>, the same one until the file changes. */
  url: async (path: string): Promise<string | undefined> => {
    const file = urls.has(path) ? undefined : await files.read(path);
    if (file?.size && !urls.has(path)) urls.set(path, URL.createObjectURL(file));
    return urls.get(path);
  },
};

const urls = new Map<string, string>();

function forgetUrl(path: string) {
  const url = urls.get(path);
  if (url) URL.revokeObjectURL(url);
  urls.delete(path);
}

export function forgetUrls() {
  for (const known of urls.keys()) forgetUrl(known);
}

function below(folder: string) {
  return IDBKeyRange.bound(`${folder}/`, `${folder}0`, false, true); // "0" follows "/"
}
