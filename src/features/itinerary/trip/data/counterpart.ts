type IsSame<T> = (item: T, other: T) => boolean;

/**
 * Finds an item again in a changed version of its list. If several items are the same, the one with the most equal
 * neighbours wins. Returns nothing if none or several fit equally well, or if the found item fits another one better.
 * `least` is the number of equal neighbours that are required on each side.
 */
export function counterpart<T>(list: readonly T[], index: number, changed: readonly T[], isSame: IsSame<T>, least = 0) {
  const at = bestFit(list, index, changed, isSame, least);
  const back = at === undefined ? undefined : bestFit(changed, at, list, (a, b) => isSame(b, a), least);
  return back === index ? at : undefined;
}

function bestFit<T>(list: readonly T[], index: number, others: readonly T[], isSame: IsSame<T>, least: number) {
  if (!(index in list)) return undefined;
  const all = list.length + others.length;
  /** The number of equal neighbours on one side. If all are equal up to the end of both lists, this counts most. */
  const sameBeside = (at: number, step: 1 | -1) => {
    for (let count = 0; ; count++) {
      const [i, j] = [index + (count + 1) * step, at + (count + 1) * step];
      if (!(i in list) && !(j in others)) return all;
      if (!(i in list) || !(j in others) || !isSame(list[i] as T, others[j] as T)) return count;
    }
  };
  const fits = others.map((other, at) => {
    if (!isSame(list[index] as T, other)) return -1;
    const [less = 0, more = 0] = [sameBeside(at, -1), sameBeside(at, 1)].sort((a, b) => a - b);
    return less < least ? -1 : less * (all + 1) + more;
  });
  const best = Math.max(...fits);
  const at = fits.indexOf(best);
  return best >= 0 && at === fits.lastIndexOf(best) ? at : undefined;
}
