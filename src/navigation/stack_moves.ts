import type { Entry } from './navigator';

/** The visible part of a change of the stack. */
export interface Move<E = Entry> {
  entry: E;
  /** Whether it comes or goes. */
  isComing: boolean;
  /** What shows below the entry meanwhile: a page with its dialogs and sheets. */
  under: readonly E[];
}

type Seen = Pick<Entry, 'kind' | 'transition'>;

/** Whether a page lies above the entry. */
export const isCovered = <E extends Seen>(entry: E, entries: readonly E[]) =>
  entries.indexOf(entry) < entries.findLastIndex(e => e.kind === 'page');

/** Finds the entry that opens or closes. Undefined if the new picture replaces the old one without a transition. */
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
