import { unsavedInput } from '../../../../services/unsaved_input';
import { part, record, text } from '../../../../utils/record';

/** The message that the user is writing. If the app ends before it is sent, it is restored on the same trip. */
export const UnsentMessage = unsavedInput(
  'message',
  record({
    content: text(''),
    /** Whom it answers. */
    answered: part(record({ messageId: text(''), feedsId: text(''), nickName: text('') })),
  }),
);
