import type { ReactNode } from 'react';
import { nav } from '../../../../navigation/navigator';
import { KeyboardInsetPadding } from '../../../../widgets/keyboard_aware';
import { AppTextScaleScope } from '../../../../widgets/text_scale_scope';
import styles from './writing_sheet.module.css';

interface Props {
  heading: string;
  icon?: ReactNode;
  /** The button at the end of the heading's line. */
  action: ReactNode;
  /** A tap beside the sheet. */
  onTapOutside: () => void;
  /** Blocks all input. */
  isInert?: boolean;
  className?: string;
  /** The content below the heading. */
  children: ReactNode;
}

/** A sheet with text fields. It stays above the keyboard. */
export const WritingSheet = ({ heading, icon, action, onTapOutside, isInert, className = '', children }: Props) => (
  <div className={styles.stage}>
    <KeyboardInsetPadding>
      <div className={styles.column}>
        <button type="button" className={styles.outside} aria-label="完成并关闭" onClick={onTapOutside} />
        <AppTextScaleScope>
          <section className={`${styles.sheet} ${className}`} role="dialog" aria-label={heading} inert={isInert}>
            <header className={styles.header}>
              {icon}
              <h2>{heading}</h2>
              {action}
            </header>
            {children}
          </section>
        </AppTextScaleScope>
      </div>
    </KeyboardInsetPadding>
  </div>
);

/** Opens a `WritingSheet`. The sheet handles the back button itself. */
export const showWritingSheet = <R,>(sheet: (close: (result?: R) => void) => ReactNode) =>
  nav.show<R>(sheet, { transition: 'sheet', dismissible: false, duration: 220 });
