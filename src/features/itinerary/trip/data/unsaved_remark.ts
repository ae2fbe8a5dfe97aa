import { unsavedKey } from '../../../../services/stored_login';
import { objectOf, tryParseJson, writeJson } from '../../../../utils/json';
import { type RecordOf, record, text } from '../../../../utils/record';
import { StorageUtil } from '../../../../utils/storage_util';
import { NotePlace, Remark } from './trip_notes';

/** A remark that the user is writing, and its place. */
const UnsavedRemark = record({ tripUid: text(''), ...Remark.fields, ...NotePlace.fields });
interface UnsavedRemark extends RecordOf<typeof UnsavedRemark> {}

const beginning = `${unsavedKey}remark`;

/** Keeps remarks until they are saved or thrown away. Each has its own key, so that none replaces another. */
export const UnsavedRemarks = {
  newKey: () => `${beginning}_${Date.now()}`,
  of: (tripUid: string) =>
    StorageUtil.keysFrom(beginning)
      .map(key => ({ ...UnsavedRemark.fromJson(objectOf(tryParseJson(StorageUtil.getString(key)))), key }))
      .filter(remark => remark.tripUid === tripUid),
  keep: (key: string, remark: UnsavedRemark) => StorageUtil.setString(key, writeJson(UnsavedRemark.toJson(remark))),
  forget: (key: string) => StorageUtil.remove(key),
};
