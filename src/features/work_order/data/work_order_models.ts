import { digitsOf, type Json, textsOf, tryParseJson } from '../../../utils/json';
import { field, integer, type RecordOf, record, text } from '../../../utils/record';

/** A ticket: what the user has told the operator. */
export const WorkOrderItem = record({
  workOrderId: field(value => digitsOf(value) ?? '0'),
  content: text(''),
  /** 0 and 1 are in progress, 2 and 3 done. */
  status: integer(0),
  createTime: text(''),
  /** Empty until the operator has replied. */
  reply: text(''),
});
export interface WorkOrderItem extends RecordOf<typeof WorkOrderItem> {}

export const WorkOrderDetail = record({
  ...WorkOrderItem.fields,
  videoUrl: text(''),
  images: field<readonly string[]>(value => addressesIn(value)),
});
export interface WorkOrderDetail extends RecordOf<typeof WorkOrderDetail> {}

/** A new ticket, as it is sent to the server. */
export interface CreateWorkOrderPayload {
  content: string;
  /** The pictures' addresses on the server. */
  images: readonly string[];
  videoUrl: string;
  /** The page that the user came from. */
  sourcePage: string;
}

/** Reads a list of addresses. The server sends it as a list, as a text with JSON, or with commas. */
export function addressesIn(value: Json | undefined, unwrapped = 0): string[] {
  if (Array.isArray(value)) return textsOf(value).map(bare).filter(Boolean);
  if (typeof value !== 'string') return [];
  const text = value.trim();
  const inner = unwrapped < 2 ? tryParseJson(text) : undefined;
  if (Array.isArray(inner) || (typeof inner === 'string' && inner !== text)) return addressesIn(inner, unwrapped + 1);
  return text.split(',').map(bare).filter(Boolean);
}

/** Removes the brackets and quotes that remain when a list is split at its commas. */
function bare(item: string): string {
  let text = item
    .trim()
    .replace(/^\[\s*/, '')
    .replace(/\s*\]$/, '');
  while (/^(["']).*\1$/s.test(text)) text = text.slice(1, -1).trim();
  return text;
}
