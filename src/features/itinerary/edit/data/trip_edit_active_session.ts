let owner: object | undefined;

/** The one trip editor that may be open at a time. */
export const TripEditActiveSession = {
  isActive: () => owner !== undefined,
  activate: (editor: object) => {
    owner ??= editor;
  },
  clear: (editor: object) => {
    if (owner === editor) owner = undefined;
  },
};
