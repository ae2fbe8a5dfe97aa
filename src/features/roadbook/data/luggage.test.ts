import { expect, test } from 'vitest';
import { freshDevice } from '../../../testing/device';
import { StorageUtil } from '../../../utils/storage_util';
import { RoadbookLuggageCheckoutStorage as storage } from './luggage';

const cases: [string, string[], boolean[]][] = [
  ['stay with their things in another order', ['护照', '雨衣', '驾照'], [true, false, true]],
  ['stay when something is added', ['雨衣', '手电筒', '驾照', '护照'], [false, false, true, true]],
  ['go with what is replaced', ['雨衣', '手电筒', '护照'], [false, false, true]],
];
test.each(cases)('marks of packed things %s', async (_, items, marks) => {
  await freshDevice();
  await storage.save('B1', ['雨衣', '驾照', '护照'], [false, true, true]);
  expect(storage.load('B1', items)).toEqual(marks);
  expect(storage.load('B2', items)).toEqual(items.map(() => false));
});

test('two things of one name are packed one by one', async () => {
  await freshDevice();
  await storage.save('B1', ['电池', '电池'], [false, true]);
  expect(storage.load('B1', ['电池', '电池'])).toEqual([false, true]);
});

test('marks that were stored without names belong to places in the list', async () => {
  await freshDevice({ luggage_checkout_id_B1: ['0', '1', 'true'] });
  expect(storage.load('B1', ['雨衣', '驾照', '护照'])).toEqual([false, true, false]);
  expect(storage.load('B1', ['雨衣', '驾照'])).toEqual([false, false]);
  await storage.save('B1', ['雨衣', '驾照'], [true, false]);
  expect(StorageUtil.getStringList('luggage_checkout_id_B1')).toEqual(['1', '0']);
});
