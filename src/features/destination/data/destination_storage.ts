import { StorageUtil } from '../../../utils/storage_util';

const promptKey = 'hide_join_wx_group_prompt';

export const DestinationStorage = {
  /** The destination chosen last. */
  getSelectedDest: () => StorageUtil.getString('selected_dest') ?? '',
  setSelectedDest: (uid: string) => StorageUtil.setString('selected_dest', uid),

  isUserGuideRead: () => StorageUtil.getBool('dest_user_guide_read') ?? false,

  /** For which destinations the user never wants to be asked into a chat group again. */
  isJoinWxGroupPromptHidden: (uid: string) => StorageUtil.getStringList(promptKey)?.includes(uid) ?? false,
  addHideJoinWxGroupPrompt: async (uid: string) => {
    const hidden = StorageUtil.getStringList(promptKey) ?? [];
    if (!hidden.includes(uid)) await StorageUtil.setStringList(promptKey, [...hidden, uid]);
  },
};
