import type { ComponentProps } from 'react';
import styles from './button.module.css';
import { Spinner } from './spinner';

interface Look {
  /**
   * "primary" is the page's main action, "accent" costs money, "grey" leads back, "plain" has no box. "dark" is a
   * "secondary" one with dark words, for a journey's footer.
   */
  look?: 'primary' | 'accent' | 'secondary' | 'dark' | 'outline' | 'grey' | 'danger' | 'plain';
  /** 28, 38 or 44 pixels high; the finger always has 44. */
  size?: 's' | 'm' | 'l';
}
interface Props extends Look, ComponentProps<'button'> {
  /** It keeps its width, turns a spinner and takes no taps. */
  isBusy?: boolean;
}

/** As wide as its label and icon. In a column, a `ButtonRow` or a `FooterBar` it fills its place. */
export const Button = ({
  look = 'primary',
  size = 'm',
  isBusy = false,
  disabled,
  className = '',
  children,
  ...rest
}: Props) => (
  <button
    type="button"
    {...rest}
    className={`${styles.button} ${styles[look]} ${styles[size]} ${isBusy ? styles.busy : ''} ${className}`}
    disabled={disabled || isBusy}
  >
    {children}
    {isBusy && (
      <span className={styles.spinner}>
        <Spinner size={20} />
      </span>
    )}
  </button>
);

/** Only looks like a button. A tap goes to the element around it. */
export const ButtonFace = ({
  look = 'primary',
  size = 's',
  className = '',
  ...rest
}: Look & ComponentProps<'span'>) => (
  <span {...rest} className={`${styles.button} ${styles[look]} ${styles[size]} ${className}`} />
);

/** Buttons side by side that share the width. */
export const ButtonRow = ({ className = '', ...rest }: ComponentProps<'div'>) => (
  <div {...rest} className={`${styles.row} ${className}`} />
);

/** Buttons that stay at the lower edge of a page or sheet, above the safe area. */
export const FooterBar = (props: ComponentProps<'div'>) => (
  <footer className={styles.footer}>
    <ButtonRow {...props} />
  </footer>
);

interface IconButtonProps extends ComponentProps<'button'> {
  /** What it does, for those who cannot see it. */
  label: string;
}

/** An icon in a place as large as a finger. */
export const IconButton = ({ label, className = '', ...rest }: IconButtonProps) => (
  <button type="button" {...rest} className={`${styles.icon} ${className}`} aria-label={label} />
);
