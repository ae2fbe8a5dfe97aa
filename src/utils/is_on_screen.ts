/** Whether the user can see any of the element: its page is neither covered nor scrolled away from it. */
export function isOnScreen(element: Element | null | undefined): boolean {
  if (!element?.checkVisibility()) return false;
  const { top, bottom } = element.getBoundingClientRect();
  return bottom > 0 && top < innerHeight;
}
