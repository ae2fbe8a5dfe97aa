import { firstOf, integerOf, isNumber, isObject, type Json, listOf, objectsOf } from '../utils/json';
import type { Shape } from '../utils/record';
import type { ApiResponse } from './api_response';

/** The same answer with the records of a page. Some calls wrap their pages in one or two more objects. */
export function pageResponse<R>(answer: ApiResponse, { fromJson }: Shape<R>): ApiResponse<R[]> {
  const { rows, total = answer.total } = rowsAndTotal(answer.raw);
  const { code, msg, raw } = answer;
  return { code, msg, raw, total, data: objectsOf(rows).map(fromJson) };
}

/** Looks in the body, in its "data" and in the "data" of that. The first rows and the first total count. */
function rowsAndTotal(body: Json | undefined): { rows: Json[]; total?: number } {
  let rows: Json[] = [];
  let total: number | undefined;
  let level = body;
  for (let depth = 0; depth < 3; depth++) {
    if (!rows.length) rows = listOf(isObject(level) ? firstOf(level, 'rows', 'list', 'records') : level);
    if (!isObject(level)) break;
    const count = firstOf(level, 'total', 'totalCount', 'count', 'size');
    if (isNumber(count)) total ??= integerOf(count);
    level = level['data'];
  }
  return { rows, total };
}
