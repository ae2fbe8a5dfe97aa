/*
 * Checks the destination chooser against a mocked list call: the order of the items, the class the
 * list belongs to, and what stays after a failure. The default answer names its items after the
 * requested class, so the names in the list tell which request filled it.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { answer, later, offline } from '../../../testing/answers';
import type { DestinationApi } from './destination_api';
import { DestinationSelectItem } from './destination_models';
import { DestinationSelectNotifier } from './destination_select';

/**
 * A name that starts with x gets placeState 1, which isOpen rejects, so such an item must move
 * behind the others: x0 a0 b0 becomes a0 b0 x0.
 */
const items = (...names: string[]) =>
  names.map(name => DestinationSelectItem.fromJson({ cnName: name, placeState: name.startsWith('x') ? 1 : 2 }));
const getCountryListByClass = vi.fn();

let chooser: DestinationSelectNotifier;
const names = () => chooser.state.destList.map(({ cnName }) => cnName).join(' ');

beforeEach(() => {
  getCountryListByClass
    .mockReset()
    .mockImplementation(async (kind: number) => answer(items(`x${kind}`, `a${kind}`, `b${kind}`)));
  chooser = new DestinationSelectNotifier({ getCountryListByClass } as unknown as DestinationApi);
});

test('open destinations come first; the chooser opens where it was left, unless a class is asked for', async () => {
  await chooser.init();
  expect(names()).toBe('a0 b0 x0');
  await chooser.selectCountryClass(4);
  // Class 4 is already chosen and loaded, so this call requests nothing. The second 4 in the
  // expected calls comes from init without an argument.
  await chooser.selectCountryClass(4);
  await chooser.init();
  expect(names()).toBe('a4 b4 x4');
  await chooser.init(0);
  expect(getCountryListByClass.mock.calls.flat()).toEqual([0, 4, 4, 0]);
});

test('the list belongs to the class chosen last', async () => {
  const late = later<unknown>();
  getCountryListByClass.mockReturnValueOnce(late.promise);
  const first = chooser.init(1);
  await chooser.selectCountryClass(2);
  // Class 2 has loaded by now, so this answer for class 1 must change neither list nor status.
  late.give(answer(items('late')));
  await first;
  expect([names(), chooser.state.status]).toEqual(['a2 b2 x2', 'loaded']);
});

test('after a failure the same class keeps its list, another shows none and can be asked for again', async () => {
  await chooser.init(1);
  getCountryListByClass.mockImplementationOnce(offline);
  await chooser.init();
  expect([names(), chooser.state.errorMessage]).toEqual(['a1 b1 x1', '加载目的地失败']);
  getCountryListByClass.mockImplementationOnce(offline);
  await chooser.selectCountryClass(3);
  expect(names()).toBe('');
  // Class 3 is already chosen; only the failed status lets this call load again.
  await chooser.selectCountryClass(3);
  expect([names(), chooser.state.errorMessage]).toEqual(['a3 b3 x3', undefined]);
});
