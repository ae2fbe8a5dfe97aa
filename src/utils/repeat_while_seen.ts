/** Repeats the work while the user can see a part of the element. While it is hidden, no timer wakes the phone. */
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
