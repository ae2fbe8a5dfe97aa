import { unsavedInput } from '../../../services/unsaved_input';
import { record, text } from '../../../utils/record';

/** The reply that the user is writing. If the app ends before it is sent, it is restored at the same comment. */
export const UnsentReply = unsavedInput('reply', record({ content: text('') }));
