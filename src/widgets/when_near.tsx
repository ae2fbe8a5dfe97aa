import { type ReactNode, useEffect, useRef, useState } from 'react';

interface Props {
  /** Gives the place its size also before it is filled. */
  className?: string;
  children: ReactNode;
}

/** Creates expensive content, such as a map, only when the user has scrolled near it. */
export function WhenNear({ className, children }: Props) {
  const [isNear, setNear] = useState(false);
  const place = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const watch = new IntersectionObserver(entries => entries.some(entry => entry.isIntersecting) && setNear(true), {
      rootMargin: '300px',
    });
    watch.observe(place.current as HTMLElement);
    return () => watch.disconnect();
  }, []);
  return (
    <div ref={place} className={className}>
      {isNear && children}
    </div>
  );
}
