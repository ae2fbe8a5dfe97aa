import { objectOf, tryParseJson, writeJson } from '../../../../utils/json';
import { type RecordOf, record, text, texts } from '../../../../utils/record';
import { StorageUtil } from '../../../../utils/storage_util';

const key = 'itinerary_unsaved_remark';

const KeptRemark = record({ place: text(''), content: text(''), imageList: texts() });
type Remark = Omit<RecordOf<typeof KeptRemark>, 'place'>;

/** The remark that is being written: it comes back at its place when the app ends before it is saved. */
export const UnsavedRemark = {
  of: (place: string): Remark | undefined => {
    const kept = KeptRemark.fromJson(objectOf(tryParseJson(StorageUtil.getString(key))));
    return kept.place === place ? kept : undefined;
  },
  keep: (place: string, { content, imageList }: Remark) =>
    StorageUtil.setString(key, writeJson({ place, content, imageList })),
  forget: () => StorageUtil.remove(key),
};
