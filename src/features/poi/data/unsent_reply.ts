import { unsavedInput } from '../../../services/unsaved_input';
import { record, text } from '../../../utils/record';

/** The reply that is being written: it comes back where it was begun when the app ends before it is sent. */
export const UnsentReply = unsavedInput('reply', record({ content: text('') }));
