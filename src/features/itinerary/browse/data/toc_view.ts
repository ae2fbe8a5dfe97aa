import { family, Notifier } from '../../../../utils/notifier';

export type ItineraryTocViewMode = 'simple' | 'detailed';

/** How the user last looked at a table of contents. Kept until the app ends. */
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
