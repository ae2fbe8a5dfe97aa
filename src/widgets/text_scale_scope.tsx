import type { CSSProperties, ReactNode } from 'react';

interface Props {
  children: ReactNode;
  /** A fixed scale; without it text grows one level less than the user chose. */
  textScale?: number;
}

/** Keeps text small enough where space is tight. It has no box of its own. */
export function AppTextScaleScope({ children, textScale }: Props) {
  const scale = textScale === undefined ? undefined : { '--text-scale': textScale };
  return (
    <div data-text-scale={scale ? '' : 'damped'} style={{ display: 'contents', ...scale } as CSSProperties}>
      {children}
    </div>
  );
}
