import { Trash2 } from 'lucide-react';
import { useEffect, useRef } from 'react';
import { useErrorToasts } from '../../../navigation/error_toasts';
import { withLoadingToast } from '../../../navigation/loading_toast';
import { nav } from '../../../navigation/navigator';
import { useEntry } from '../../../navigation/page_hooks';
import type { AiChatPageArgs } from '../../../navigation/route_types';
import { useValue } from '../../../utils/notifier';
import { Button, ButtonFace } from '../../../widgets/button';
import { showConfirm } from '../../../widgets/dialog';
import { PageNav } from '../../../widgets/page_nav';
import { Spinner } from '../../../widgets/spinner';
import { userSessionProvider } from '../../auth/data/user_session';
import { logIn } from '../../auth/widgets/log_in_first';
import { type AiChatNotifier, aiChatProvider, isBusy } from '../data/ai_chat';
import { type AiChatMessage, isReply, signatureOf } from '../data/ai_chat_models';
import { AiChatStorage } from '../data/ai_chat_storage';
import { timeLabels } from '../data/time_labels';
import { BubbleSkeletons, Question, Reply, Thinking, Welcome } from '../widgets/bubbles';
import { QuestionWriter } from '../widgets/question_writer';
import { useTalkScroll } from '../widgets/talk_scroll';
import styles from './ai_chat_page.module.css';

/** The chat with a destination's travel assistant. */
export default function AiChatPage({ destUid, destName, presetPrompt, draft }: AiChatPageArgs) {
  const chat = aiChatProvider(destUid);
  const state = useValue(chat);
  const { items, question, total, hasMore, status, loadingTips } = state;
  const { loggedIn } = useValue(userSessionProvider());
  const { list, isLoadingOlder, loadOlder } = useTalkScroll(chat);
  useErrorToasts(chat);
  useEffect(() => {
    chat.init();
  }, [chat]);
  usePresetPrompt(chat, { destUid, destName, presetPrompt });

  const isOpening = !items.length && status === 'opening' && loggedIn;
  const hasFailed = total < 0 && !state.loading;
  return (
    <>
      <PageNav title="路书小助手" rightItem={items.length > 0 && <ClearButton />} onRightTap={() => clear(chat)} />
      <div className={styles.body}>
        <div ref={list} className={styles.list}>
          {(hasMore || hasFailed) && (
            <Button look="plain" size="s" className={styles.older} onClick={loadOlder}>
              查看历史记录
            </Button>
          )}
          {!hasMore && <Welcome destName={destName} />}
          {isOpening && AiChatStorage.getConversationId(destUid) && <BubbleSkeletons />}
          <Messages items={question ? [question, ...items] : items} />
          {isBusy(state) && <Thinking tips={loadingTips} />}
          {status === 'failed' && <Hint text="出错了！请重试" action="重新发送" onAction={() => chat.retry()} />}
          {!loggedIn && <Hint text="登录后即可向小助手提问" action="去登录" onAction={logIn} />}
        </div>
        <QuestionWriter chat={chat} destUid={destUid} draft={draft} />
        {isLoadingOlder && (
          <div className={styles.veil}>
            <Spinner />
          </div>
        )}
      </div>
    </>
  );
}

const ClearButton = () => (
  <ButtonFace look="secondary" className={styles.clear} data-text-scale="fixed">
    <Trash2 size={12} />
    清空对话
  </ButtonFace>
);

async function clear(chat: AiChatNotifier) {
  const isSure = await showConfirm({ title: '确认清空', message: '确定要清空本次对话吗？', hasButtons: true });
  if (isSure) await withLoadingToast(chat.clearChat());
}

/** The newest message is the first item and is shown at the end. */
function Messages({ items }: { items: readonly AiChatMessage[] }) {
  const messages = items.toReversed();
  const labels = timeLabels(messages);
  return messages.map((message, i) =>
    isReply(message) ? (
      <Reply key={signatureOf(message)} message={message} />
    ) : (
      <Question key={signatureOf(message)} text={message.text} timeLabel={labels[i]} />
    ),
  );
}

/** Asks the question that the page was opened with, once the chat is idle. A reload does not ask it again. */
function usePresetPrompt(chat: AiChatNotifier, { destUid, destName, presetPrompt = '' }: AiChatPageArgs) {
  const entry = useEntry();
  const isIdle = useValue(chat, ({ status }) => status === 'idle');
  const question = useRef(presetPrompt.trim());
  useEffect(() => {
    if (!isIdle || !question.current) return;
    chat.sendMessage(question.current);
    question.current = '';
    nav.keepArgs<'/ai-chat'>(entry, { destUid, destName });
  }, [isIdle]);
}

interface HintProps {
  text: string;
  action: string;
  onAction: () => void;
}
const Hint = ({ text, action, onAction }: HintProps) => (
  <div className={styles.hint}>
    {text}
    <Button look="outline" size="s" onClick={onAction}>
      {action}
    </Button>
  </div>
);
