import { useDeferredValue } from 'react';

/** So many rows at most are seen at first. */
const firstScreen = 6;

/** The rows of a list that may have hundreds: the first screen comes at once, the others as soon as there is time. */
export const useLongList = <T>(rows: readonly T[]): readonly T[] => useDeferredValue(rows, rows.slice(0, firstScreen));
