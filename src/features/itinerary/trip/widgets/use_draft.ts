import { useEffect, useEffectEvent, useState } from 'react';

export type ChangeDraft<T> = (change: (draft: T) => Partial<T>) => void;

/** The values entered so far. `onChange` gets each change, but not the initial values. */
export function useDraft<T extends object>(initial: T, onChange?: (draft: T) => void): [T, ChangeDraft<T>] {
  const [first] = useState(initial);
  const [draft, setDraft] = useState(first);
  const tell = useEffectEvent(() => onChange?.(draft));
  useEffect(() => {
    if (draft !== first) tell();
  }, [draft, first]);
  return [draft, change => setDraft(last => ({ ...last, ...change(last) }))];
}
