import { family, Notifier } from '../../../../utils/notifier';

export type ItineraryTocViewMode = 'simple' | 'detailed';

/** How a trip's contents were last looked at, until the app ends. */
class TocView extends Notifier<{ mode: ItineraryTocViewMode }> {
  scrollTop = 0;

  constructor() {
    super({ mode: 'detailed' });
  }
  show(mode: ItineraryTocViewMode) {
    this.set({ mode });
  }
}
export const itineraryTocViewProvider = family((_tripUid: string) => new TocView());
