import { unsavedInput } from '../../../../services/unsaved_input';
import { record } from '../../../../utils/record';
import { NotePlace, Remark } from './trip_notes';

/** The remark that is being written about a trip, and where it belongs there. */
export const UnsavedRemark = unsavedInput('remark', record({ ...Remark.fields, ...NotePlace.fields }));
