import type { PickerColumn, PickerValue } from 'antd-mobile/es/components/picker-view';
import { lazy, Suspense, useEffect, useRef, useState } from 'react';
import { insist } from '../utils/promises';
import { showSheet } from './dialog';
import styles from './show_picker.module.css';

const PickerView = lazy(() => insist(() => import('antd-mobile/es/components/picker-view')));

interface PickerOptions {
  /** May depend on the values of the wheels. */
  title: string | ((value: PickerValue[]) => string);
  /** The rows of each wheel. They may depend on the other wheels, like the days of a month. */
  columns: PickerColumn[] | ((value: PickerValue[]) => PickerColumn[]);
  /** Where the wheels stand at first. */
  value: PickerValue[];
  onChange?: (value: PickerValue[]) => void;
}

/** A sheet with wheels to turn; resolves with their values, or with nothing when it was left without "确定". */
export function showPicker(options: PickerOptions): Promise<PickerValue[] | undefined> {
  return showSheet<PickerValue[]>(close => <Picker {...options} onClose={close} />);
}

function Picker({
  title,
  columns,
  value: initial,
  onChange,
  onClose,
}: PickerOptions & { onClose: (value?: PickerValue[]) => void }) {
  const [value, setValue] = useState(initial);
  const wheels = useRef<HTMLDivElement>(null);
  // Without this Chromium swallows a tap on "确定" that comes soon after a wheel was flung.
  useEffect(() => {
    const keep = (event: TouchEvent) => event.preventDefault();
    wheels.current?.addEventListener('touchmove', keep, { passive: false });
  }, []);
  return (
    <>
      <div className={styles.header}>
        <button type="button" className={styles.cancel} onClick={() => onClose()}>
          取消
        </button>
        <h2 className={styles.title}>{typeof title === 'string' ? title : title(value)}</h2>
        <button type="button" className={styles.confirm} onClick={() => onClose(value)}>
          确定
        </button>
      </div>
      <div ref={wheels} className={styles.wheels}>
        <Suspense fallback={null}>
          <PickerView
            columns={columns}
            value={value}
            mouseWheel
            onChange={next => {
              setValue(next);
              onChange?.(next);
            }}
          />
        </Suspense>
      </div>
    </>
  );
}
