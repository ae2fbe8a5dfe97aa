import type { Entry } from './navigator';

/** What the eye sees of a change of the stack. */
export interface Move<E = Entry> {
  entry: E;
  /** Whether it comes or goes. */
  isComing: boolean;
  /** What shows under it meanwhile: the page below, and the dialogs and sheets over that. */
  under: readonly E[];
}

type Seen = Pick<Entry, 'kind' | 'transition'>;

/** Whether a page lies above the entry. */
export const isCovered = <E extends Seen>(entry: E, entries: readonly E[]) =>
  entries.indexOf(entry) < entries.findLastIndex(e => e.kind === 'page');

/** Which entry comes or goes; undefined when the new picture simply takes the place of the old one. */
export function moveBetween<E extends Seen>(before: readonly E[], after: readonly E[]): Move<E> | undefined {
  const [was, is] = [before.at(-1), after.at(-1)];
  if (!was || !is || was === is) return undefined;
  const isComing = after.includes(was);
  if (!isComing && !before.includes(is)) return undefined;

  const gone = before.slice(before.indexOf(is) + 1).filter(e => !after.includes(e));
  const entry = isComing ? is : (gone.findLast(e => e.kind === 'page') ?? was);
  const rest = after.filter(e => e !== entry);
  return entry.transition === 'none' ? undefined : { entry, isComing, under: rest.filter(e => !isCovered(e, rest)) };
}
