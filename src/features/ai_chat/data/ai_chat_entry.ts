import { Notifier, provider } from '../../../utils/notifier';
import { AiChatStorage } from './ai_chat_storage';

const day = 86_400_000;

interface AiChatEntryState {
  showDialog: boolean;
  /** The destination that `showDialog` belongs to. */
  destUid: string;
}

/** Decides when a destination invites the user to its travel assistant: once a day, until the user has tried it. */
export class AiChatEntryNotifier extends Notifier<AiChatEntryState> {
  constructor() {
    super({ showDialog: false, destUid: '' });
  }

  /** Never invites while the page shows the question about chat groups. */
  checkDialog(destUid: string, isGroupPromptShown: boolean) {
    const showDialog = Boolean(destUid) && !isGroupPromptShown && !AiChatStorage.isUsed() && isDue(destUid);
    if (showDialog) AiChatStorage.setDialogLastShowAt(destUid, Date.now());
    this.set({ showDialog, destUid });
  }
  dismiss() {
    if (this.state.showDialog) this.set({ showDialog: false });
  }
}

function isDue(destUid: string) {
  const last = AiChatStorage.getDialogLastShowAt(destUid);
  return last === undefined || Date.now() - last >= day;
}

export const aiChatEntryProvider = provider(() => new AiChatEntryNotifier());
