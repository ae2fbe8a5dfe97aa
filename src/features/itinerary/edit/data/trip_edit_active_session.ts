import { provider } from '../../../../utils/notifier';

const ofThisRun = provider(() => ({ owner: undefined as object | undefined }));

/** The one trip editor that may be open at a time. */
export const TripEditActiveSession = {
  isActive: () => ofThisRun().owner !== undefined,
  activate: (editor: object) => {
    ofThisRun().owner ??= editor;
  },
  clear: (editor: object) => {
    if (ofThisRun().owner === editor) ofThisRun().owner = undefined;
  },
};
