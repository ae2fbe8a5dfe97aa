import { useEffect, useRef, useState } from 'react';
import { repeatWhileSeen } from '../../../utils/repeat_while_seen';
import styles from './ai_chat_entry_button.module.css';

interface Props {
  /** The lines in the assistant's speech bubble, shown one after the other. */
  prompts: readonly string[];
  className?: string;
  onTap: () => void;
}

/** The button that opens a destination's travel assistant, with a speech bubble above. */
export function AiChatEntryButton({ prompts, className = '', onTap }: Props) {
  const button = useRef<HTMLButtonElement>(null);
  const [turns, setTurns] = useState(0);
  const isTurning = prompts.length > 1;
  useEffect(() => {
    if (!isTurning) return;
    return repeatWhileSeen(button.current as HTMLElement, () => setTurns(done => done + 1), 5000);
  }, [isTurning]);

  const prompt = prompts[turns % prompts.length]?.trim();
  return (
    <button
      ref={button}
      type="button"
      className={`${styles.entry} ${className}`}
      aria-label="AI旅行助手"
      data-text-scale="damped"
      onClick={onTap}
    >
      {prompt && (
        <span key={prompt} className={styles.bubble}>
          <span data-lines="2">{prompt}</span>
        </span>
      )}
      <img src="/images/ai_assistant.svg" alt="" />
    </button>
  );
}
