import { files } from '../platform/files';

/** A form that carries a file of the device. */
export async function uploadForm(field: string, path: string): Promise<FormData> {
  const file = await files.read(path);
  if (!file) throw new Error('The file to upload is missing');
  const form = new FormData();
  form.append(field, file, path.slice(path.lastIndexOf('/') + 1));
  return form;
}
