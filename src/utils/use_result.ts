import { useEffect, useEffectEvent, useState } from 'react';
import type { Loadable } from './notifier';

/** Starts the work together with the component and gives its result. */
export function useResult<T>(work: () => Promise<T>): Loadable<T> {
  const [result, setResult] = useState<Loadable<T>>({ status: 'loading' });
  const begin = useEffectEvent(async () => {
    try {
      setResult({ status: 'loaded', value: await work() });
    } catch (error) {
      console.debug(`Work for a view failed: ${error}`);
      setResult({ status: 'failed' });
    }
  });
  useEffect(() => {
    begin();
  }, []);
  return result;
}
