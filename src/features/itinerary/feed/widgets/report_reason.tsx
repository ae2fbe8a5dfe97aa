import { useEffect, useRef, useState } from 'react';
import { nav } from '../../../../navigation/navigator';
import { toast } from '../../../../utils/toast';
import { Button, ButtonRow } from '../../../../widgets/button';
import { DialogCard } from '../../../../widgets/dialog';
import { useKeyboardHeight } from '../../../../widgets/keyboard_aware';
import { RadioRow } from '../../../../widgets/radio_row';
import { TextInput } from '../../../../widgets/text_input';
import styles from './report_reason.module.css';

const other = '其他';
const reasons = ['动态内容', '色情低俗', '人身攻击', '垃圾广告', other];

/** Asks what is wrong with a message. Resolves with nothing if the user cancels. */
export const askReportReason = () => nav.show<string>(close => <ReportReason onClose={close} />);

function ReportReason({ onClose }: { onClose: (reason?: string) => void }) {
  const [chosen, choose] = useState(reasons[0]);
  const [text, setText] = useState('');
  const field = useRef<HTMLInputElement>(null);
  const buttons = useRef<HTMLDivElement>(null);
  const keyboard = useKeyboardHeight();
  useEffect(() => {
    field.current?.focus();
  }, [chosen]);
  useEffect(() => {
    if (keyboard) buttons.current?.scrollIntoView({ block: 'end' }); // also keeps the field above them visible
  }, [keyboard]);

  const confirm = () => {
    if (chosen !== other) onClose(chosen);
    else if (text.trim()) onClose(`${other}：${text.trim()}`);
    else toast.text('请输入举报原因');
  };
  return (
    <DialogCard role="alertdialog" title="请选择举报原因">
      {reasons.map(reason => (
        <RadioRow
          key={reason}
          name="reason"
          label={reason}
          isChecked={reason === chosen}
          onSelect={() => choose(reason)}
        />
      ))}
      {chosen === other && (
        <TextInput
          ref={field}
          className={styles.field}
          placeholder="请输入其他原因（100字内）"
          limit={100}
          text={text}
          onChange={setText}
        />
      )}
      <ButtonRow ref={buttons} className={styles.buttons}>
        <Button look="grey" onClick={() => onClose()}>
          取消
        </Button>
        <Button onClick={confirm}>确定</Button>
      </ButtonRow>
    </DialogCard>
  );
}
