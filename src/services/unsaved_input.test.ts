import { expect, test } from 'vitest';
import { freshDevice } from '../testing/device';
import { resetProviders } from '../utils/notifier';
import { record, text } from '../utils/record';
import { UnsentForm, unsavedInput } from './unsaved_input';

const Unsent = unsavedInput('message', record({ content: text('') }));

test('a text that is begun at one place leaves those at other places alone', async () => {
  await freshDevice();
  await Unsent.keep('A', { content: '带伞' });
  await Unsent.keep('B', { content: '带茶' });
  expect([Unsent.of('A'), Unsent.of('B')]).toEqual([{ content: '带伞' }, { content: '带茶' }]);
  await Unsent.forget('A');
  expect([Unsent.of('A'), Unsent.of('B')]).toEqual([undefined, { content: '带茶' }]);
});

test('if the app is killed while one form is being sent and another is open, both come back, the open one first', async () => {
  await freshDevice();
  const open = () => new UnsentForm(Unsent, 'A');
  const write = (content: string) => {
    const form = open();
    form.keep({ content });
    return form;
  };
  const sent = write('带伞');
  sent.whileSending(new Promise(() => {}));
  sent.close();
  write('带茶');
  resetProviders();
  const form = open();
  expect(form.input).toEqual({ content: '带茶' });
  form.close();
  expect(open().input).toEqual({ content: '带伞' });
  expect(new UnsentForm(Unsent, 'B').input).toBeUndefined();
});
