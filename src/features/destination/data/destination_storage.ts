import { StorageUtil } from '../../../utils/storage_util';

const promptKey = 'hide_join_wx_group_prompt';

export const DestinationStorage = {
  /** The last chosen destination. */
  getSelectedDest: () => StorageUtil.getString('selected_dest') ?? '',
  setSelectedDest: (uid: string) => StorageUtil.setString('selected_dest', uid),

  isUserGuideRead: () => StorageUtil.getBool('dest_user_guide_read') ?? false,

  /** Whether the user never wants to see the question about chat groups again for this destination. */
  isJoinWxGroupPromptHidden: (uid: string) => StorageUtil.getStringList(promptKey)?.includes(uid) ?? false,
  addHideJoinWxGroupPrompt: async (uid: string) => {
    const hidden = StorageUtil.getStringList(promptKey) ?? [];
    if (!hidden.includes(uid)) await StorageUtil.setStringList(promptKey, [...hidden, uid]);
  },
};
