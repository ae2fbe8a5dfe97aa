import { useEffect, useEffectEvent, useState } from 'react';

export type ChangeDraft<T> = (change: (draft: T) => Partial<T>) => void;

/** What is entered so far. Each change is told, but not what it begins with. */
export function useDraft<T extends object>(initial: T, onChange?: (draft: T) => void): [T, ChangeDraft<T>] {
  const [first] = useState(initial);
  const [draft, setDraft] = useState(first);
  const tell = useEffectEvent(() => onChange?.(draft));
  useEffect(() => {
    if (draft !== first) tell();
  }, [draft, first]);
  return [draft, change => setDraft(last => ({ ...last, ...change(last) }))];
}
