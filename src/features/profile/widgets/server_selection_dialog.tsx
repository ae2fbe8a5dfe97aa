import { useState } from 'react';
import { nav } from '../../../navigation/navigator';
import { Button } from '../../../widgets/button';
import { DialogCard } from '../../../widgets/dialog';
import { RadioRow } from '../../../widgets/radio_row';
import styles from './server_selection_dialog.module.css';

const regions = [
  ['国内', 'default'],
  ['欧洲', 'eur'],
  ['美洲', 'us'],
  ['其他', 'others'],
] as const;

/** Asks in which region the user is. Resolves with nothing if the user closes the dialog. */
export const ServerSelectionDialog = {
  show: (selected: string) => nav.show<string>(close => <Card initial={selected} onConfirm={close} />),
};

function Card({ initial, onConfirm }: { initial: string; onConfirm: (region: string) => void }) {
  const [selected, setSelected] = useState(initial);
  return (
    <DialogCard title="请选择您所在的位置" className={styles.card}>
      {regions.map(([label, region]) => (
        <RadioRow
          key={region}
          name="region"
          label={label}
          isChecked={region === selected}
          onSelect={() => setSelected(region)}
        />
      ))}
      <Button size="l" onClick={() => onConfirm(selected)}>
        确定
      </Button>
    </DialogCard>
  );
}
