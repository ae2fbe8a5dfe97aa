import { whileNoOtherTab } from '../platform/other_tabs';
import { provider } from '../utils/notifier';

/** The last work of each name. */
const turns = provider(() => new Map<string, Promise<unknown>>());

/** Runs work with the same name one after the other, in all tabs of a browser together. */
export function inTurn<T>(name: string, work: () => Promise<T>): Promise<T> {
  const before = turns().get(name) ?? Promise.resolve();
  const turn = before.then(() => whileNoOtherTab(name, work));
  turns().set(
    name,
    turn.catch(() => {}),
  );
  return turn;
}
