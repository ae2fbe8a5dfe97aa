import { expect, test } from 'vitest';
import { freshDevice } from '../testing/device';
import { record, text } from '../utils/record';
import { unsavedInput } from './unsaved_input';

const Unsent = unsavedInput('message', record({ content: text('') }));

test('a text that is begun at one place leaves those at other places alone', async () => {
  await freshDevice();
  await Unsent.keep('A', { content: '带伞' });
  await Unsent.keep('B', { content: '带茶' });
  expect([Unsent.of('A'), Unsent.of('B')]).toEqual([{ content: '带伞' }, { content: '带茶' }]);
  await Unsent.forget('A');
  expect([Unsent.of('A'), Unsent.of('B')]).toEqual([undefined, { content: '带茶' }]);
});
