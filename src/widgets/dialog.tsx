import { X } from 'lucide-react';
import type { ComponentProps, ReactNode } from 'react';
import { nav, type ShowOptions } from '../navigation/navigator';
import { Button, ButtonRow, IconButton } from './button';
import styles from './dialog.module.css';
import { DragToClose } from './drag_to_close';
import { inPhrases } from './line_breaks';

interface CardProps extends ComponentProps<'div'> {
  title?: string;
  /** If it is set, there is a cross in the corner. */
  onClose?: () => void;
}

/** The card of every dialog. The title and the children stand below each other, with buttons as wide as the card. */
export const DialogCard = ({ title, onClose, className = '', children, ...rest }: CardProps) => (
  <div role="dialog" aria-label={title} {...rest} className={`${styles.card} ${className}`}>
    {title && <h2 className={styles.title}>{inPhrases(title)}</h2>}
    {children}
    {onClose && <CloseButton className={styles.close} onTap={onClose} />}
  </div>
);

/** Calls `onTap` without the event, which would else become the dialog's result. */
const CloseButton = ({ className, onTap }: { className?: string; onTap: () => void }) => (
  <IconButton label="关闭" className={className} onClick={() => onTap()}>
    <X size={20} />
  </IconButton>
);

interface Choice<R> {
  label: string;
  value: R;
  isDanger?: boolean;
}

interface DialogOptions<R> extends ShowOptions {
  /** For good news. Without it the dialog is a question, which hasty taps do not answer. */
  role?: 'dialog';
  title?: string;
  message?: ReactNode;
  /** The buttons from left to right. The last one is the usual choice. */
  choices: readonly Choice<R>[];
  /** Filled buttons in place of words with a line between them. */
  hasButtons?: boolean;
  /** A cross in the corner leaves it, too. */
  hasCross?: boolean;
}

/** Asks; resolves with the choice, or with nothing when the dialog was left. */
export function showDialog<R>(options: DialogOptions<R>): Promise<R | undefined> {
  const { role = 'alertdialog', title, message, choices, hasButtons, hasCross, ...show } = options;
  const Choices = hasButtons ? Buttons : Words;
  return nav.show<R>(
    close => (
      <DialogCard role={role} title={title} onClose={hasCross ? () => close() : undefined}>
        {message && <div className={styles.message}>{inPhrases(message)}</div>}
        <Choices choices={choices} onChoose={close} />
      </DialogCard>
    ),
    show,
  );
}

interface ChoicesProps<R> {
  choices: readonly Choice<R>[];
  onChoose: (value: R) => void;
}

const Words = <R,>({ choices, onChoose }: ChoicesProps<R>) => (
  <div className={styles.words}>
    {choices.map(({ label, value, isDanger }) => (
      <button
        key={label}
        type="button"
        className={`${styles.word} ${isDanger ? styles.danger : ''}`}
        onClick={() => onChoose(value)}
      >
        {label}
      </button>
    ))}
  </div>
);

const Buttons = <R,>({ choices, onChoose }: ChoicesProps<R>) => (
  <ButtonRow className={styles.buttons}>
    {choices.map(({ label, value, isDanger }, i) => {
      const look = isDanger ? 'danger' : i < choices.length - 1 ? 'grey' : 'primary';
      return (
        <Button key={label} look={look} className={styles.choice} onClick={() => onChoose(value)}>
          {label}
        </Button>
      );
    })}
  </ButtonRow>
);

interface ConfirmOptions extends Omit<DialogOptions<boolean>, 'choices'> {
  confirm?: string;
  /** Null leaves only the confirming button. */
  cancel?: string | null;
  isDanger?: boolean;
}

/** Asks; true when confirmed, false when refused or left. */
export async function showConfirm(options: ConfirmOptions): Promise<boolean> {
  const { confirm = '确定', cancel = '取消', isDanger = false, ...dialog } = options;
  const refusal = cancel ? [{ label: cancel, value: false }] : [];
  const answer = await showDialog({ ...dialog, choices: [...refusal, { label: confirm, value: true, isDanger }] });
  return answer ?? false;
}

interface SheetOptions extends ShowOptions {
  /** With a title there is a cross beside it. */
  title?: string;
}

/** Opens a panel that rises from the lower edge. Resolves with its result. */
export function showSheet<R>(content: (close: (result?: R) => void) => ReactNode, options: SheetOptions = {}) {
  const { title, ...show } = options;
  return nav.show<R>(
    close => (
      <DragToClose
        className={styles.sheet}
        role="dialog"
        aria-label={title}
        isDraggable={options.dismissible}
        onClose={() => close()}
      >
        {title && <SheetHeader title={title} onClose={() => close()} />}
        {content(close)}
      </DragToClose>
    ),
    { transition: 'sheet', ...show },
  );
}

interface SheetHeaderProps {
  title: string;
  onClose: () => void;
  /** More buttons, between the title and the cross. */
  children?: ReactNode;
}

/** For sheets that draw themselves. */
export const SheetHeader = ({ title, onClose, children }: SheetHeaderProps) => (
  <header className={styles.header}>
    <h2>{title}</h2>
    {children}
    <CloseButton onTap={onClose} />
  </header>
);
