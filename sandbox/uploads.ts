import { randomUUID } from 'node:crypto';
import { type Call, failure } from './call';
import { ownOrigin } from './media/addresses';

export interface Upload {
  type: string;
  bytes: Buffer;
}

/** Only these come back from the server: a stored page or script would run as part of the app. */
const endings = new Map([
  ['image/jpeg', 'jpg'],
  ['image/png', 'png'],
  ['image/webp', 'webp'],
  ['image/gif', 'gif'],
  ['video/mp4', 'mp4'],
  ['video/webm', 'webm'],
  ['video/quicktime', 'mov'],
]);

/** Keeps the file of a form field and gives the address that it loads from. */
export async function keepUpload(call: Call, field: string, kind: 'image' | 'video'): Promise<string> {
  const file = call.form.file(field);
  if (!file || file.size === 0) throw failure({ msg: '请选择要上传的文件' });
  const ending = file.type.startsWith(`${kind}/`) ? endings.get(file.type) : undefined;
  if (!ending) throw failure({ msg: '文件格式不支持' });
  const name = `${randomUUID()}.${ending}`;
  call.visitor.uploads.set(name, { type: file.type, bytes: Buffer.from(await file.arrayBuffer()) });
  return `${ownOrigin}uploads/${name}`;
}
