import { whileNoOtherTab } from '../platform/other_tabs';
import { provider } from '../utils/notifier';

/** The last work of each name, until it ends. */
const turns = provider(() => new Map<string, Promise<unknown>>());

/** Runs work with the same name one after the other, in all tabs of a browser together. */
export function inTurn<T>(name: string, work: () => Promise<T>): Promise<T> {
  const before = turns().get(name) ?? Promise.resolve();
  const turn = before.then(() => whileNoOtherTab(name, work));
  const end = () => {
    if (turns().get(name) === ended) turns().delete(name);
  };
  const ended = turn.then(end, end);
  turns().set(name, ended);
  return turn;
}
/** Whether this tab has work with this name that has not ended. */
export const isUnderWay = (name: string) => turns().has(name);
