import { provider } from '../../../../utils/notifier';
import { toast } from '../../../../utils/toast';

const ofThisRun = provider(() => ({ owner: undefined as object | undefined }));

/** Makes sure that only one trip editor is open in this tab. */
export const TripEditActiveSession = {
  isActive: () => ofThisRun().owner !== undefined,
  /** False when another editor is open. */
  activate: (editor: object): boolean => {
    ofThisRun().owner ??= editor;
    return ofThisRun().owner === editor;
  },
  /** False when this is not the open editor. */
  clear: (editor: object): boolean => {
    const isOwner = ofThisRun().owner === editor;
    if (isOwner) ofThisRun().owner = undefined;
    return isOwner;
  },
};

/** Call this before the editor opens. If another editor is open, it tells the user and returns true. */
export function blockTripEditEntry(): boolean {
  const isBlocked = TripEditActiveSession.isActive();
  if (isBlocked) tellOfOtherEditor();
  return isBlocked;
}
export const tellOfOtherEditor = () => toast.text('当前有正在编辑的行程');
