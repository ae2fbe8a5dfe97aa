/*
 * Checks that rows and total are sought separately, level by level, in the body and up to two
 * nested `data` values.
 */
import { expect, test } from 'vitest';
import { integer, record } from '../utils/record';
import { apiResponseFromJson } from './api_response';
import { pageResponse } from './page_response';

// An empty outer `rows` does not end the search, so the inner `list` wins; an outer total of 0
// does count as found and beats 9.
test.each([
  [{ code: 200, data: { rows: [{ id: 1 }, 'x'], total: 23 } }, [1], 23],
  [{ rows: [], data: { list: [{ id: 1 }], totalCount: 7 } }, [1], 7],
  [{ data: { data: [{ id: 1 }] } }, [1], undefined],
  [{ total: 0, data: { total: 9, records: [{ id: 1 }] } }, [1], 0],
  [{ total: 5, data: [{ id: 1 }] }, [1], 5],
  [{ data: { count: '3' } }, [], undefined],
  [[{ id: 1 }], [1], undefined],
  ['broken', [], undefined],
])('the page in %j', (body, ids, total) => {
  const answer = apiResponseFromJson(body, payload => payload);
  const page = pageResponse(answer, record({ id: integer() }));
  expect([page.data.map(({ id }) => id), page.total]).toEqual([ids, total]);
});
