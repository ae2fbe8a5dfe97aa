// The soft keyboard makes the page lower (see the viewport in index.html). So its height is the difference to the
// page's height before the user began to type.
let full = { width: 0, height: 0 };
let height = 0;

function measure() {
  const isTyping = document.activeElement?.matches('input, textarea, [contenteditable]');
  if (!isTyping || innerWidth !== full.width || innerHeight > full.height)
    full = { width: innerWidth, height: innerHeight };
  height = full.height - innerHeight;
}

/** The height that the soft keyboard takes from the page; 0 while it is hidden. */
export const keyboardHeight = () => height;

export function onKeyboardChange(listener: () => void): () => void {
  if (!full.height) measure();
  const changed = () => {
    measure();
    listener();
  };
  addEventListener('resize', changed);
  return () => removeEventListener('resize', changed);
}

export function hideKeyboard() {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
}
