import type { OpenSheet } from '../data/open_sheet';
import type { TripEditor } from './trip_editor';

type Reopen<K extends OpenSheet['kind']> = (editor: TripEditor, sheet: Extract<OpenSheet, { kind: K }>) => unknown;

/** How each sheet opens with what was entered before the app ended. */
const openers: { [K in OpenSheet['kind']]?: Reopen<K> } = {};

/** Opens what `keepSheet` was told last. */
export const reopenSheet = (editor: TripEditor, sheet: OpenSheet) =>
  (openers[sheet.kind] as Reopen<OpenSheet['kind']> | undefined)?.(editor, sheet as never);
