import { expect, test } from 'vitest';
import { parseJson } from '../../../utils/json';
import { addressesIn, WorkOrderDetail } from './work_order_models';

test.each([
  [
    ['a', null, ' b '],
    ['a', 'b'],
  ],
  ['["a,1","b"]', ['a,1', 'b']],
  [JSON.stringify('["a","b"]'), ['a', 'b']],
  ["['a', 'b']", ['a', 'b']],
  ['a, ,b,', ['a', 'b']],
  ['  ', []],
  [null, []],
  [7, []],
])('the pictures of %j', (images, expected) => {
  expect(addressesIn(images)).toEqual(expected);
});

test('a long id keeps its digits, and a ticket without values can be shown', () => {
  const json = parseJson('{"workOrderId":1738166040733889207,"status":"2"}') as object;
  expect(WorkOrderDetail.fromJson(json as never)).toMatchObject({ workOrderId: '1738166040733889207', status: 2 });
  expect(WorkOrderDetail.fromJson({})).toMatchObject({ workOrderId: '0', status: 0, images: [], reply: '' });
});
