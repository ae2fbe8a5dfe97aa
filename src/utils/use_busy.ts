import { useState } from 'react';

/** Tells whether work of a view is under way: `const answer = await whileBusy(work)`. */
export function useBusy() {
  const [isBusy, setBusy] = useState(false);
  const whileBusy = async <T>(work: T): Promise<Awaited<T>> => {
    setBusy(true);
    try {
      return await work;
    } finally {
      setBusy(false);
    }
  };
  return [isBusy, whileBusy] as const;
}
