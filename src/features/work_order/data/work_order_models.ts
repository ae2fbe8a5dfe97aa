import { digitsOf, type Json, textsOf, tryParseJson } from '../../../utils/json';
import { field, integer, type RecordOf, record, text } from '../../../utils/record';

/** What the user has told the operator. */
export const WorkOrderItem = record({
  workOrderId: field(value => digitsOf(value) ?? '0'),
  content: text(''),
  /** 0 and 1 are in progress, 2 and 3 done. */
  status: integer(0),
  createTime: text(''),
  /** Empty while there is none. */
  reply: text(''),
});
export interface WorkOrderItem extends RecordOf<typeof WorkOrderItem> {}

export const WorkOrderDetail = record({
  ...WorkOrderItem.fields,
  videoUrl: text(''),
  images: field<readonly string[]>(value => addressesIn(value)),
});
export interface WorkOrderDetail extends RecordOf<typeof WorkOrderDetail> {}

/** A ticket as the user hands it in. */
export interface CreateWorkOrderPayload {
  content: string;
  /** Where the server has them. */
  images: readonly string[];
  videoUrl: string;
  /** Where the user came from. */
  sourcePage: string;
}

/** The addresses in a list, in the JSON text of one, or joined by commas: the server writes them in each of these ways. */
export function addressesIn(value: Json | undefined, unwrapped = 0): string[] {
  if (Array.isArray(value)) return textsOf(value).map(bare).filter(Boolean);
  if (typeof value !== 'string') return [];
  const text = value.trim();
  const inner = unwrapped < 2 ? tryParseJson(text) : undefined;
  if (Array.isArray(inner) || (typeof inner === 'string' && inner !== text)) return addressesIn(inner, unwrapped + 1);
  return text.split(',').map(bare).filter(Boolean);
}

/** Without the brackets and quotes of a list that was cut at its commas. */
function bare(item: string): string {
  let text = item
    .trim()
    .replace(/^\[\s*/, '')
    .replace(/\s*\]$/, '');
  while (/^(["']).*\1$/s.test(text)) text = text.slice(1, -1).trim();
  return text;
}
