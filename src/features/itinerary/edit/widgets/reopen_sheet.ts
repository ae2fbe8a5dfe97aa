import type { OpenSheet } from '../data/open_sheet';
import type { TripEditor } from './trip_editor';

type Opener<K> = (editor: TripEditor, sheet: Extract<OpenSheet, { kind: K }>) => unknown;

/** How each sheet opens with what was entered before the app ended. Its place may no longer be in the trip. */
const openers: { [K in OpenSheet['kind']]?: Opener<K> } = {};

/** Opens what `keepSheet` was told last. */
export const reopenSheet = (editor: TripEditor, sheet: OpenSheet) =>
  (openers[sheet.kind] as Opener<OpenSheet['kind']> | undefined)?.(editor, sheet);
