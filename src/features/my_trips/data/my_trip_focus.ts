import { Notifier, provider } from '../../../utils/notifier';

/** The trip that the list of the user's trips is to bring into view; none when there is no such wish. */
export interface RoutebookMyTripFocusTarget {
  readonly tripUid?: string;
}

class MyTripFocusNotifier extends Notifier<RoutebookMyTripFocusTarget> {
  constructor() {
    super({});
  }
  /** Each call is a new wish, also for the same trip. */
  focus(tripUid: string) {
    if (tripUid.trim()) this.set({ tripUid: tripUid.trim() });
  }
  clear() {
    this.set({ tripUid: undefined });
  }
}

export const routebookMyTripFocusTargetProvider = provider(() => new MyTripFocusNotifier());
