import { firstOf, firstTextOf, type JsonObject, textOf, textsOf } from '../../../utils/json';
import type { ChatGroupMessage } from '../../../widgets/map/chat_group';

/** A line of a destination's chat as previews show it. */
export type DestinationChatMessage = ChatGroupMessage;

/** A line of the chat's history. */
export interface DestinationChatRecord {
  /** The id of the oldest record asks for the ones before it. */
  msgId: string;
  avatar?: string;
  /** Emojis stand in it as codes in square brackets. */
  content?: string;
  imageUrl?: string;
  createTime?: string;
}

/** Something pinned in a chat group. Its kind says which of the other fields leads to it. */
export interface DestinationChatStickyItem {
  /** "article", "trip", "image", "dest_article", "pdf", or "gzh" and "sph" for what only WeChat shows. */
  type: string;
  content: string;
  articleUid?: string;
  tripUid?: string;
  imageList: readonly string[];
  destUid?: string;
  pdfUrl?: string;
}

/** A WeChat group that users can join. */
export interface DestinationGroup {
  wxGroupName?: string;
  wxGroupQrImage?: string;
  image?: string;
}

export function destinationChatMessageFromJson(json: JsonObject): DestinationChatMessage {
  return { avatar: avatarOf(json), content: textOf(json['content']) };
}

export function destinationChatRecordFromJson(json: JsonObject): DestinationChatRecord {
  return {
    msgId: textOf(json['msgId']) ?? '',
    avatar: avatarOf(json),
    content: textOf(json['content']),
    imageUrl: textOf(json['imageUrl']),
    createTime: textOf(json['createTime']),
  };
}
const avatarOf = (json: JsonObject) => firstTextOf(json, 'avatar', 'avatarUrl');

export function destinationChatStickyItemFromJson(json: JsonObject): DestinationChatStickyItem {
  return {
    type: textOf(json['type']) ?? '',
    content: textOf(json['content']) ?? '',
    articleUid: textOf(json['articleUid']),
    tripUid: textOf(json['tripUid']),
    imageList: textsOf(json['imageList']),
    destUid: textOf(json['destUid']),
    pdfUrl: textOf(json['pdfUrl']),
  };
}

export function destinationGroupFromJson(json: JsonObject): DestinationGroup {
  return {
    wxGroupName: textOf(json['wxGroupName']),
    wxGroupQrImage: textOf(firstOf(json, 'wxGroupQrImage', 'WxGroupQrImage')),
    image: textOf(json['image']),
  };
}

/** The groups that can be joined: those with a QR picture, each picture once. */
export function joinableGroups(groups: readonly DestinationGroup[]): DestinationGroup[] {
  const pictures = groups.map(({ wxGroupQrImage }) => wxGroupQrImage?.trim() ?? '');
  return groups.filter((_, i) => {
    const picture = pictures[i] as string;
    return picture && picture.toLowerCase() !== 'null' && pictures.indexOf(picture) === i;
  });
}
