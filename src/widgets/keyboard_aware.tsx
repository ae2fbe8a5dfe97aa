import {
  type CSSProperties,
  type ReactNode,
  type TouchEvent,
  type TransitionEvent,
  useEffect,
  useSyncExternalStore,
} from 'react';
import { hideKeyboard, keyboardHeight, onKeyboardChange } from '../platform/keyboard';
import styles from './keyboard_aware.module.css';

/** The height of the soft keyboard, 0 while it is hidden. The page is already that much lower. */
export const useKeyboardHeight = () => useSyncExternalStore(onKeyboardChange, keyboardHeight);

/** What the user types in stays in sight above the keyboard. */
const showField = () => document.activeElement?.scrollIntoView({ block: 'nearest' });

/** Moves its content smoothly when the soft keyboard comes and goes. */
export function KeyboardInsetPadding({ children }: { children: ReactNode }) {
  const inset = { '--keyboard': `${useKeyboardHeight()}px` };
  const settle = ({ target, currentTarget }: TransitionEvent) => target === currentTarget && showField();
  return (
    <div className={styles.padding} style={inset as CSSProperties} onTransitionEnd={settle}>
      {children}
    </div>
  );
}

interface ScrollProps {
  children: ReactNode;
  /** Carries the space around the content. */
  className?: string;
  /** Keeps the content clear of the device's lower inset while no keyboard covers it. */
  keepBottomInset?: boolean;
}

/** Scrolls a form in the space above the soft keyboard; dragging the form hides the keyboard. */
export function KeyboardAwareScrollView({ children, className = '', keepBottomInset = false }: ScrollProps) {
  const keyboard = useKeyboardHeight();
  const isClear = keyboard > 0 || !keepBottomInset;
  useEffect(() => {
    if (keyboard) showField();
  }, [keyboard]);
  const drag = ({ target }: TouchEvent) => {
    if (target !== document.activeElement) hideKeyboard();
  };
  return (
    <div className={`${styles.scroll} ${className}`} onTouchMove={drag}>
      {children}
      {!isClear && <div className={styles.inset} />}
    </div>
  );
}
