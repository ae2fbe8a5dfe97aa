import { objectOf, tryParseJson, writeJson } from '../../../../utils/json';
import { record, text } from '../../../../utils/record';
import { StorageUtil } from '../../../../utils/storage_util';

const key = 'itinerary_unsaved_message';

const KeptMessage = record({ tripUid: text(''), content: text('') });

/** The message that is being written: it comes back on its trip when the app ends before it is sent. */
export const UnsentMessage = {
  of: (tripUid: string): string => {
    const kept = KeptMessage.fromJson(objectOf(tryParseJson(StorageUtil.getString(key))));
    return kept.tripUid === tripUid ? kept.content : '';
  },
  keep: (tripUid: string, content: string) =>
    content ? StorageUtil.setString(key, writeJson({ tripUid, content })) : StorageUtil.remove(key),
};
