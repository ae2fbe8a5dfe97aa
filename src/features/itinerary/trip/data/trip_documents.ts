import { fromBase64 } from '../../../../platform/base64';
import { type RecordOf, record, text } from '../../../../utils/record';

/** A document that the server made of a trip. */
export const TripDownloadFile = record({
  name: text('').from('name', 'fileName'),
  /** Its bytes as base64. */
  file: text('').from('file', 'base64', 'data'),
});
export interface TripDownloadFile extends RecordOf<typeof TripDownloadFile> {}

/** Servers put a data address before the bytes, break the lines, or write base64 as addresses have it. */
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
  /** What the server calls the file. */
  serverName?: string;
  isSpreadsheet: boolean;
}

/** The name and type under which a document leaves the app. PDFs are named after the trip, spreadsheets by the server. */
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
