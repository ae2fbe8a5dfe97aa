import { Notifier, provider } from '../../../utils/notifier';

/** The trip that the list must scroll to. Missing if there is none. */
export interface RoutebookMyTripFocusTarget {
  readonly tripUid?: string;
}

class MyTripFocusNotifier extends Notifier<RoutebookMyTripFocusTarget> {
  constructor() {
    super({});
  }
  /** Each call scrolls again, also for the same trip. */
  focus(tripUid: string) {
    if (tripUid.trim()) this.set({ tripUid: tripUid.trim() });
  }
  clear() {
    this.set({ tripUid: undefined });
  }
}

export const routebookMyTripFocusTargetProvider = provider(() => new MyTripFocusNotifier());
