import { markdownToHtml } from '../../../utils/markdown';
import { RichText } from '../../../widgets/rich_text';
import { Skeleton } from '../../../widgets/skeleton';
import type { AiChatMessage } from '../data/ai_chat_models';
import styles from './bubbles.module.css';
import { ReplyCards } from './reply_cards';

export const Welcome = ({ destName }: { destName: string }) => (
  <p className={`${styles.bubble} ${styles.reply}`}>
    您好～关于{destName}的自驾游相关问题都可以随时问我。您也可以告诉我出行需求，我可以帮您推荐合适的路书。
  </p>
);

export const Reply = ({ message: { text, cardInfo } }: { message: AiChatMessage }) => (
  <article className={styles.answer}>
    <div className={`${styles.bubble} ${styles.reply}`}>
      <RichText html={markdownToHtml(text)} className={styles.markdown} />
      <small>本回答由路书小助手AI生成，仅供参考</small>
    </div>
    <ReplyCards cards={cardInfo} />
  </article>
);

interface QuestionProps {
  text: string;
  timeLabel?: string;
}
export const Question = ({ text, timeLabel }: QuestionProps) => (
  <>
    {timeLabel && <time className={styles.time}>{timeLabel}</time>}
    <p className={`${styles.bubble} ${styles.question}`}>{text}</p>
  </>
);

/** Three dots that become dark one after the other. */
export const Thinking = ({ tips }: { tips: string }) => (
  <div className={styles.thinking} role="status" aria-label="小助手正在回答">
    <span className={styles.dots}>
      <i />
      <i />
      <i />
    </span>
    {tips}
  </div>
);

export const BubbleSkeletons = () => (
  <>
    <Skeleton width="3.6rem" height="0.8rem" radius="var(--radius-l)" className={styles.right} />
    <Skeleton width="6.2rem" height="3.2rem" radius="var(--radius-l)" />
    <Skeleton width="4.4rem" height="0.8rem" radius="var(--radius-l)" className={styles.right} />
    <Skeleton width="6.2rem" height="2.4rem" radius="var(--radius-l)" />
  </>
);
