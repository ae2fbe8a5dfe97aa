/** Lets the phone be felt. A device that cannot vibrate, or may not, does nothing. */
const vibrate = (milliseconds: number) => {
  globalThis.navigator?.vibrate?.(milliseconds);
};

export const AppHapticFeedback = {
  /** Something was lifted and now follows the finger. */
  dragStart: async () => vibrate(30),
  /** A wheel or selector passed to its next value. */
  selectionClick: async () => vibrate(8),
};
