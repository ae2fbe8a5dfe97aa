import { type RecordOf, record, text, texts } from '../../../utils/record';

/** A line of a destination's chat as previews show it. */
export { ChatGroupMessage as DestinationChatMessage } from '../../../services/chat_group';

/** A line of the chat's history. */
export const DestinationChatRecord = record({
  /** The id of the oldest record asks for the ones before it. */
  msgId: text(''),
  avatar: text().fromFilled('avatar', 'avatarUrl'),
  /** Emojis stand in it as codes in square brackets. */
  content: text(),
  imageUrl: text(),
  createTime: text(),
});
export interface DestinationChatRecord extends RecordOf<typeof DestinationChatRecord> {}

/** Something pinned in a chat group. Its kind says which of the other fields leads to it. */
export const DestinationChatStickyItem = record({
  /** "article", "trip", "image", "dest_article", "pdf", or "gzh" and "sph" for what only WeChat shows. */
  type: text(''),
  content: text(''),
  articleUid: text(),
  tripUid: text(),
  imageList: texts(),
  destUid: text(),
  pdfUrl: text(),
});
export interface DestinationChatStickyItem extends RecordOf<typeof DestinationChatStickyItem> {}

/** A WeChat group that users can join. */
export const DestinationGroup = record({
  wxGroupName: text(),
  wxGroupQrImage: text().from('wxGroupQrImage', 'WxGroupQrImage'),
  image: text(),
});
export interface DestinationGroup extends RecordOf<typeof DestinationGroup> {}

/** The groups that can be joined: those with a QR picture, each picture once. */
export function joinableGroups(groups: readonly DestinationGroup[]): DestinationGroup[] {
  const pictures = groups.map(({ wxGroupQrImage }) => wxGroupQrImage?.trim() ?? '');
  return groups.filter((_, i) => {
    const picture = pictures[i] as string;
    return picture && picture.toLowerCase() !== 'null' && pictures.indexOf(picture) === i;
  });
}
