import { expect, test } from 'vitest';
import { Notifier } from '../utils/notifier';
import { onNewMessage } from './error_toasts';

class Failing extends Notifier<{ errorMessage?: string }> {
  say(...messages: (string | undefined)[]) {
    for (const errorMessage of messages) this.set({ errorMessage });
  }
}

test('each message is heard once, however short it lives; what was there before is old', () => {
  const source = new Failing({ errorMessage: 'old' });
  const heard: string[] = [];
  const end = onNewMessage(
    source,
    state => state.errorMessage,
    message => {
      heard.push(message);
      source.say(undefined); // as a page that takes the message away
    },
  );
  source.say('old', 'a', 'a', undefined, 'b');
  end();
  source.say('c');
  expect(heard).toEqual(['a', 'a', 'b']);
});
