/*
 * Asks for a length of stay in two columns, hours and minutes, and reports the outcome in a toast.
 */
import { toast } from '../../src/utils/toast';
import { showPicker } from '../../src/widgets/show_picker';

/**
 * Values start at 0 and end at (count - 1) * step, so 12 rows in steps of 5 run from 0 to 55.
 */
const rows = (count: number, step: number, unit: string) =>
  Array.from({ length: count }, (_, i) => ({ label: `${i * step}${unit}`, value: i * step }));

async function pick() {
  const time = await showPicker({
    title: ([hours, minutes]) => `蓝湖温泉 ${hours}小时${minutes}分钟`,
    columns: [rows(13, 1, '小时'), rows(12, 5, '分钟')],
    value: [2, 15],
  });
  // Numbers are joined without padding: 2 hours and 5 minutes read 2:5.
  toast.text(time ? `选择：${time.join(':')}` : '没有选择');
}

export default function Picker() {
  return (
    <button type="button" style={{ padding: 16 }} onClick={pick}>
      停留时间
    </button>
  );
}
