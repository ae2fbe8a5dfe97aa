import { provider } from '../../../../utils/notifier';
import { toast } from '../../../../utils/toast';

const ofThisRun = provider(() => ({ owner: undefined as object | undefined }));

/** The one trip editor that may be open at a time. */
export const TripEditActiveSession = {
  isActive: () => ofThisRun().owner !== undefined,
  /** False when another editor is open. */
  activate: (editor: object): boolean => {
    ofThisRun().owner ??= editor;
    return ofThisRun().owner === editor;
  },
  /** False when it is not that editor which is open. */
  clear: (editor: object): boolean => {
    const isOwner = ofThisRun().owner === editor;
    if (isOwner) ofThisRun().owner = undefined;
    return isOwner;
  },
};

/** Asked before a trip is opened or created for editing. While an editor is open it says so to the user, and is true. */
export function blockTripEditEntry(): boolean {
  const isBlocked = TripEditActiveSession.isActive();
  if (isBlocked) toast.text('当前有正在编辑的行程');
  return isBlocked;
}
