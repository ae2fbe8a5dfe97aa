/*
 * Lays out two currencies side by side, with a fixed 1 on the left and the rate on the right. The
 * rate comes in as `children`, so the caller decides whether it is a text or an input.
 */
import { ArrowRightLeft } from 'lucide-react';
import type { ReactNode } from 'react';
import type { BookkeepingCurrency } from '../data/bookkeeping_models';
import { labelOfCurrency } from '../data/money_texts';
import styles from './rate_row.module.css';

interface Props {
  currencies: readonly BookkeepingCurrency[];
  source: string;
  target: string;
  /** The keypad currently changes this rate. */
  isActive?: boolean;
  /** The rate. */
  children: ReactNode;
}

/** One unit of a currency, and its value in another currency. */
export const RateRow = ({ currencies, source, target, isActive, children }: Props) => (
  <div className={styles.row}>
    <div className={styles.box}>
      <Currency code={source} label={labelOfCurrency(source, currencies)} />
      <span className={styles.one}>1</span>
    </div>
    <ArrowRightLeft size={16} />
    <div className={`${styles.box} ${styles.rate}`} data-active={isActive || undefined}>
      <Currency code={target} label={labelOfCurrency(target, currencies)} />
      {children}
    </div>
  </div>
);

/**
 * The label is looked up by `RateRow`, so this needs no list of currencies. The code is shown
 * beside it in bold.
 */
const Currency = ({ code, label }: { code: string; label: string }) => (
  <span className={styles.currency}>
    <strong>{code}</strong>
    {label}
  </span>
);
