import { files } from '../platform/files';
import { textOf } from '../utils/json';
import type { ApiService } from './api_service';

/** A form that carries a file of the device. */
export async function uploadForm(field: string, path: string): Promise<FormData> {
  const file = await files.read(path);
  if (!file) throw new Error('The file to upload is missing');
  const form = new FormData();
  form.append(field, file, path.slice(path.lastIndexOf('/') + 1));
  return form;
}

/** Sends a picture of the device into a folder of the server. Answers its address; '' when the server gave none. */
export async function uploadImage(api: ApiService, path: string, folder: string): Promise<string> {
  const data = await uploadForm('imageFile', path);
  data.append('path', folder);
  return textOf((await api.post('/app/common/uploadImage', { data })).data)?.trim() ?? '';
}
