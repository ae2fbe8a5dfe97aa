import { expect, test, vi } from 'vitest';
import { later } from '../../../testing/answers';
import { ExplainListNotifier, explainFailure } from './explain_list';

const named = (...names: string[]) => ({ data: names.map(name => ({ uid: name, name, url: 'a.mp3' })) });
const ask = vi.fn(async () => named('故宫中轴线', '天坛'));
const shown = (list: ExplainListNotifier) => list.state.resList.map(({ name }) => name);

test('the list is searched when the user says so, and again with each load', async () => {
  const list = new ExplainListNotifier(ask);
  await list.init();
  list.updateKeyword(' 故宫 ');
  expect(shown(list)).toEqual(['故宫中轴线', '天坛']);
  list.search();
  expect(shown(list)).toEqual(['故宫中轴线']);
  ask.mockResolvedValueOnce(named('故宫的猫', '钟楼'));
  await list.init();
  expect(shown(list)).toEqual(['故宫的猫']);
  list.clearKeyword();
  expect([list.state.keyword, shown(list)]).toEqual(['', ['故宫的猫', '钟楼']]);
  list.updateKeyword('  ');
  list.search();
  expect(shown(list)).toHaveLength(2);
});

test('one load at a time; a failed one leaves what was there', async () => {
  const list = new ExplainListNotifier(ask);
  await list.init();
  const { promise, fail } = later<never>();
  ask.mockClear().mockReturnValueOnce(promise);
  const loads = [list.init(), list.init()];
  fail(new Error('offline'));
  await Promise.all(loads);
  expect(ask).toHaveBeenCalledTimes(1);
  expect([explainFailure(list.state), shown(list).length]).toEqual(['加载语音讲解失败', 2]);
});
