import { fromBase64 } from '../../../../platform/base64';
import { type RecordOf, record, text } from '../../../../utils/record';

/** A document that the server made of a trip. */
export const TripDownloadFile = record({
  name: text('').from('name', 'fileName'),
  /** Its bytes as base64. */
  file: text('').from('file', 'base64', 'data'),
});
export interface TripDownloadFile extends RecordOf<typeof TripDownloadFile> {}

/** The base64 may begin like a data URL, contain line breaks, or use the characters "-" and "_". */
export function bytesOfDocument({ file }: TripDownloadFile) {
  if (!file.trim()) throw new Error('文件内容为空');
  const base64 = file.slice(file.indexOf(',') + 1).replace(/\s+/g, '');
  return fromBase64(base64.replaceAll('-', '+').replaceAll('_', '/'));
}

const pdf = { type: 'application/pdf', extension: '.pdf', known: /\.pdf$/i };
const spreadsheet = {
  type: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  extension: '.xlsx',
  known: /\.xlsx?$/i,
};

interface Naming {
  tripName: string;
  /** The server's name for the file. */
  serverName?: string;
  isSpreadsheet: boolean;
}

/** The name and type of a document outside the app. PDFs get the trip's name, spreadsheets the server's name. */
export function outgoingDocument({ tripName, serverName = '', isSpreadsheet }: Naming) {
  const names = isSpreadsheet ? [serverName, tripName] : [tripName, serverName];
  const { type, extension, known } = isSpreadsheet ? spreadsheet : pdf;
  const name = (names.map(meaningful).find(Boolean) ?? '行程单').replace(/[\\/:*?"<>|]/g, '_');
  return { type, name: known.test(name) ? name : name + extension };
}
function meaningful(text: string): string {
  const name = text.replace(/\p{Cc}/gu, '').trim();
  return /^0x?$/i.test(name) ? '' : name;
}
