import { type RecordOf, record, text, texts } from '../../../utils/record';

/** A message of a destination's chat, for previews. */
export { ChatGroupMessage as DestinationChatMessage } from '../../../services/chat_group';

/** A message in the history of the chat. */
export const DestinationChatRecord = record({
  /** The server needs the id of the oldest message to send the ones before it. */
  msgId: text(''),
  avatar: text().fromFilled('avatar', 'avatarUrl'),
  /** Emojis are written as codes in square brackets. */
  content: text(),
  imageUrl: text(),
  createTime: text(),
});
export interface DestinationChatRecord extends RecordOf<typeof DestinationChatRecord> {}

/** An item that is pinned in a chat group. Its type decides which of the other fields is used to open it. */
export const DestinationChatStickyItem = record({
  /** "article", "trip", "image", "dest_article" or "pdf". "gzh" and "sph" can only be opened in WeChat. */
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

/** The groups that users can join: those with a QR code, without repetitions. */
export function joinableGroups(groups: readonly DestinationGroup[]): DestinationGroup[] {
  const pictures = groups.map(({ wxGroupQrImage }) => wxGroupQrImage?.trim() ?? '');
  return groups.filter((_, i) => {
    const picture = pictures[i] as string;
    return picture && picture.toLowerCase() !== 'null' && pictures.indexOf(picture) === i;
  });
}
