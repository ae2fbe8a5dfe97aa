import { useEffect, useEffectEvent, useRef, useState } from 'react';

/** Draws what is wanted, each key once for the life of the view, and answers what is done so far. */
export function useDrawings<T>(
  wanted: ReadonlyMap<string, () => Promise<T>>,
  onFailed: (error: unknown) => void,
): ReadonlyMap<string, T> {
  const [done, setDone] = useState<ReadonlyMap<string, T>>(new Map());
  const underWay = useRef(new Set<string>());
  const failed = useEffectEvent(onFailed);

  useEffect(() => {
    for (const [key, draw] of wanted) {
      if (done.has(key) || underWay.current.has(key)) continue;
      underWay.current.add(key);
      draw()
        .then(drawing => setDone(known => new Map(known).set(key, drawing)), failed)
        .finally(() => underWay.current.delete(key));
    }
  });
  return done;
}
