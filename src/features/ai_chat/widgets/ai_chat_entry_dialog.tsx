import { SendHorizontal } from 'lucide-react';
import { Button, ButtonRow, IconButton } from '../../../widgets/button';
import { DialogCard } from '../../../widgets/dialog';
import styles from './ai_chat_entry_dialog.module.css';

interface Props {
  prompts: readonly string[];
  onLater: () => void;
  onPromptTap: (prompt: string) => void;
  onTryNow: () => void;
}

/** Invites the user to try a destination's travel assistant. A tap on one of the questions asks it at once. */
export const AiChatEntryDialog = ({ prompts, onLater, onPromptTap, onTryNow }: Props) => (
  <DialogCard aria-label="AI旅行助手" className={styles.card}>
    <header className={styles.header}>
      <div>
        <h2>AI旅行助手</h2>
        <p>路线、住宿、美食，问我就行</p>
      </div>
      <img src="/images/ai_assistant.svg" alt="" />
    </header>
    <ul className={styles.prompts}>
      {prompts.map((prompt, i) => (
        <li key={i}>
          <span>{prompt}</span>
          <IconButton label={`提问：${prompt}`} onClick={() => onPromptTap(prompt)}>
            <SendHorizontal size={18} />
          </IconButton>
        </li>
      ))}
    </ul>
    <ButtonRow>
      <Button look="grey" onClick={onLater}>
        稍候再试
      </Button>
      <Button onClick={onTryNow}>立即体验</Button>
    </ButtonRow>
  </DialogCard>
);
