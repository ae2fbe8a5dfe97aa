import { unsavedInput } from '../../../../services/unsaved_input';
import { record } from '../../../../utils/record';
import { NotePlace, Remark } from './trip_notes';

/** The remark that the user is writing about a trip, and the place that it is about. */
export const UnsavedRemark = unsavedInput('remark', record({ ...Remark.fields, ...NotePlace.fields }));
