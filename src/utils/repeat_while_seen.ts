/** Runs again and again, but only while the user can see any of the element: no timer wakes the phone for the rest. */
export function repeatWhileSeen(element: Element, run: () => void, milliseconds: number): () => void {
  let timer: ReturnType<typeof setInterval> | undefined;
  const watch = new IntersectionObserver(changes => {
    clearInterval(timer);
    if (changes.at(-1)?.isIntersecting) timer = setInterval(run, milliseconds);
  });
  watch.observe(element);
  return () => {
    watch.disconnect();
    clearInterval(timer);
  };
}
