/*
 * Edits a copy of the exchange rates in a sheet. Typing changes the drafts, and the confirm button
 * hands them all to `onSave` at once. The sheet closes with true if that succeeds; until then
 * nothing outside it changes.
 */
import { useEffect, useState } from 'react';
import { cleanedInputFormatter } from '../../../../utils/phone_input_util';
import { useBusy } from '../../../../utils/use_busy';
import { Button, FooterBar } from '../../../../widgets/button';
import { showSheet } from '../../../../widgets/dialog';
import { FormattedInput } from '../../../../widgets/formatted_input';
import { onUserGone } from '../../../auth/data/user_session';
import { cleanRate } from '../data/amount_keypad';
import type { BookkeepingExchangeRateDraft, BookkeepingState } from '../data/bookkeeping_notifier';
import { RateRow } from './rate_row';
import styles from './rates_sheet.module.css';

type Drafts = readonly BookkeepingExchangeRateDraft[];

interface Props {
  book: Pick<BookkeepingState, 'currencyList' | 'settlementCurrency'>;
  rates: Drafts;
  /** Returns whether the rates were stored. */
  onSave: (rates: Drafts) => Promise<boolean>;
}

/** Lets the user change the exchange rates of the book. Resolves with true once they are stored. */
export const showRates = (props: Props) =>
  showSheet<boolean>(close => <Rates {...props} onClose={close} />, { title: '汇率设置' });

function Rates({ book, rates, onSave, onClose }: Props & { onClose: (isSaved?: boolean) => void }) {
  // `rates` is read on the first render alone. Later changes of the prop do not overwrite what the
  // user has typed.
  const [drafts, setDrafts] = useState(rates);
  const [isBusy, whileBusy] = useBusy();
  // Without the argument, closing does not count as saved. The effect returns what `onUserGone`
  // returns, so that the listener can end with the sheet.
  useEffect(() => onUserGone(() => onClose()), []); // the next user must neither read nor save them
  // Makes a new array and a new draft for the one row. The objects in `rates` still belong to the
  // caller and must not be changed.
  const write = (row: number, text: string) =>
    setDrafts(drafts.map((draft, i) => (i === row ? { ...draft, rate: { text } } : draft)));
  const save = async () => {
    // If the rates were not stored, the sheet stays open with the drafts, and the user can try
    // again.
    if (await whileBusy(onSave(drafts))) onClose(true);
  };
  return (
    <div className={styles.sheet}>
      <ul className={styles.rows}>
        {drafts.map(({ sourceCurrency, rate }, row) => (
          <li key={sourceCurrency}>
            <RateRow currencies={book.currencyList} source={sourceCurrency} target={book.settlementCurrency}>
              <FormattedInput
                className={styles.rate}
                aria-label={`${sourceCurrency}汇率`}
                inputMode="decimal"
                enterKeyHint="done"
                value={rate.text}
                formatter={rateFormatter}
                onChange={text => write(row, text)}
              />
            </RateRow>
          </li>
        ))}
      </ul>
      <FooterBar>
        <Button isBusy={isBusy} onClick={save}>
          确定
        </Button>
      </FooterBar>
    </div>
  );
}

/**
 * Made once for all rows. It may stand below `Rates` because it is first read when a sheet
 * renders, after the module has loaded.
 */
const rateFormatter = cleanedInputFormatter(cleanRate);
