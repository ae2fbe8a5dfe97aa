import { useEffect } from 'react';
import { nav } from '../../../navigation/navigator';
import { useValue } from '../../../utils/notifier';
import { aiChatEntryProvider } from '../../ai_chat/data/ai_chat_entry';
import { AiChatEntryButton } from '../../ai_chat/widgets/ai_chat_entry_button';
import { AiChatEntryDialog } from '../../ai_chat/widgets/ai_chat_entry_dialog';
import { destinationProvider } from '../data/destination_notifier';
import styles from './ai_assistant.module.css';
import { PageLayer } from './page_layer';

/** The destination's travel assistant at the edge of the page, and the invitation to try it. */
export function AiAssistant() {
  const entry = aiChatEntryProvider();
  const { dest, isLoaded, isGroupPromptShown } = useValue(destinationProvider(), state => ({
    dest: state.dest,
    isLoaded: state.status === 'loaded',
    isGroupPromptShown: state.joinWxGroupPrompt,
  }));
  const isInviting = useValue(entry, state => state.showDialog);
  const { countryUid, cnName, enName, aiNoticeList, aiQuestionList } = dest;
  const hasQuestions = aiQuestionList.length > 0;

  // Invites once per destination. The page must know first whether it shows the question about chat groups instead.
  useEffect(() => {
    if (isLoaded && hasQuestions) entry.checkDialog(countryUid, destinationProvider().state.joinWxGroupPrompt);
    return () => entry.dismiss();
  }, [entry, isLoaded, hasQuestions, countryUid]);

  if (!countryUid) return null;
  const openChat = (presetPrompt?: string) => {
    entry.dismiss();
    nav.push('/ai-chat', { destUid: countryUid, destName: cnName || enName, presetPrompt });
  };
  return (
    <>
      <AiChatEntryButton prompts={aiNoticeList} className={styles.entry} onTap={() => openChat()} />
      {isInviting && hasQuestions && !isGroupPromptShown && (
        <PageLayer onBack={() => entry.dismiss()}>
          <AiChatEntryDialog
            prompts={aiQuestionList}
            onLater={() => entry.dismiss()}
            onPromptTap={openChat}
            onTryNow={() => openChat(aiQuestionList[0])}
          />
        </PageLayer>
      )}
    </>
  );
}
