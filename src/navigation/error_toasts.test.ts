import { expect, test } from 'vitest';
import { Notifier } from '../utils/notifier';
import { toast } from '../utils/toast';
import { onNewMessage, toldElsewhere, withoutToasts } from './error_toasts';
import { nav, type RouteTable } from './navigator';

class Failing extends Notifier<{ errorMessage?: string }> {
  say(...messages: (string | undefined)[]) {
    for (const errorMessage of messages) this.set({ errorMessage });
  }
}

test('each new message is reported once, even if it is removed at once; an old message is not reported', () => {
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

test('a failure shows on another page only if the user has left, and if no other code reports it', async () => {
  nav.start({ tabs: ['/home', '/profile'], shell: '', notFound: '', pages: {} } as unknown as RouteTable, '/home');
  const source = new Failing({});
  const failAt = (tab: string, message: string) => {
    const work = Promise.resolve().then(() => {
      nav.go(tab);
      source.say(message);
      return false;
    });
    return toldElsewhere(source, work);
  };
  await failAt('/home', 'a');
  expect(toast.state.shown).toBeUndefined();
  await failAt('/profile', 'b');
  const isTold = () => true;
  await withoutToasts(isTold, () => failAt('/home', 'c'));
  expect(toast.state.shown?.text).toBe('b');
});
