import { unsavedInput } from '../../../../services/unsaved_input';
import { record, text, texts } from '../../../../utils/record';

/** The remark that is being written. */
export const UnsavedRemark = unsavedInput('remark', record({ content: text(''), imageList: texts() }));
