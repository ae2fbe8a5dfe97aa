/*
 * Turns presses into calls on the notifier, which holds the form; the keypad keeps no input of its
 * own. Each key sends its label to `keyboardTap`, and the new form comes back through `useValue`.
 * The date key goes through `pickDay` to `changeForm`. The last key is "=" while the amount still
 * holds a sum, and otherwise saves the bill.
 */
import { Delete } from 'lucide-react';
import type { ReactNode } from 'react';
import { useValue } from '../../../../utils/notifier';
import { useToday } from '../../../../widgets/use_today';
import { hasAmountOperator } from '../data/amount_keypad';
import type { BookkeepingNotifier } from '../data/bookkeeping_notifier';
import { formatSpentAtKeyboard } from '../data/money_texts';
import { saveBill } from './book_actions';
import styles from './keypad.module.css';
import { pickDay } from './pickers';

/** The keys for amounts and exchange rates. They can also add and subtract. */
export function Keypad({ notifier }: { notifier: BookkeepingNotifier }) {
  const presentDay = useToday();
  // The day in the form comes first, then `triedAt`. An operator counts just while the amount is
  // being edited, so "=" does not appear for an exchange rate.
  const { spentAt, isSum, submitting } = useValue(notifier, ({ form, activeKeyboardField, submitting }) => ({
    spentAt: form.spentAt ?? form.triedAt,
    isSum: activeKeyboardField === 'amount' && hasAmountOperator(form.amount),
    submitting,
  }));
  // With neither day in the form, today is shown and is also where the picker starts. The form
  // itself is not changed by this.
  const day = spentAt ?? presentDay;
  const chooseDay = async () => {
    const chosen = await pickDay(day);
    // Undefined means that no day was chosen, and the form keeps what it had.
    if (chosen !== undefined) notifier.changeForm({ spentAt: chosen });
  };
  // `label` is what the notifier receives, `face` is what the user sees: the minus key shows "−"
  // but sends "-". Without a face, `children` is undefined and `Key` shows the label.
  const key = (label: string, face?: ReactNode) => (
    <Key label={label} onPress={() => notifier.keyboardTap(label)}>
      {face}
    </Key>
  );
  const dayWords = formatSpentAtKeyboard(day, presentDay);
  return (
    <div className={styles.keypad}>
      {key('7')}
      {key('8')}
      {key('9')}
      <button type="button" className={styles.date} aria-label={`日期 ${dayWords}`} onClick={chooseDay}>
        {dayWords}
      </button>
      {key('4')}
      {key('5')}
      {key('6')}
      {key('+')}
      {key('1')}
      {key('2')}
      {key('3')}
      {key('-', '−')}
      {key('.')}
      {key('0')}
      {key('delete', <Delete size={24} strokeWidth={1.6} />)}
      {isSum ? (
        <Key label="=" isPrimary onPress={() => notifier.keyboardTap('=')} />
      ) : (
        <button type="button" className={`${styles.primary} ${styles.done}`} onClick={() => saveBill(notifier)}>
          {submitting ? '保存中' : '完成'}
        </button>
      )}
    </div>
  );
}

interface KeyProps {
  label: string;
  isPrimary?: boolean;
  /**
   * Runs on pointer down, or on a click with `detail` 0. The click that follows a touch has a
   * higher count, so one touch does not enter a digit twice.
   */
  onPress: () => void;
  /** Shown instead of the label. */
  children?: ReactNode;
}

/** Acts when the finger goes down. When two thumbs overlap, browsers send no click, and a digit would be missing. */
const Key = ({ label, isPrimary, onPress, children = label }: KeyProps) => (
  <button
    type="button"
    className={isPrimary ? styles.primary : styles.key}
    aria-label={label === 'delete' ? '删除' : label}
    onPointerDown={onPress}
    onClick={({ detail }) => detail === 0 && onPress()} // 0: the click came from a keyboard or a screen reader
  >
    {children}
  </button>
);
