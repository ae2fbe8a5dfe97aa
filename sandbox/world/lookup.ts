/** The record that a reference names; a reference to nothing is a fault of the sample data. */
export function found<Item>(items: ReadonlyMap<string, Item>, uid: string): Item {
  const item = items.get(uid);
  if (item === undefined) throw new Error(`the sample world has no record ${uid}`);
  return item;
}

/** Whether a text of a record holds what the user typed. */
export function matches(keyword: string, ...texts: (string | undefined)[]): boolean {
  const wanted = keyword.trim().toLowerCase();
  return texts.some(text => text?.toLowerCase().includes(wanted));
}
