import { unsavedInput } from '../../../../services/unsaved_input';
import { record, text } from '../../../../utils/record';

/** The message that is being written: it comes back on its trip when the app ends before it is sent. */
export const UnsentMessage = unsavedInput('message', record({ content: text('') }));
