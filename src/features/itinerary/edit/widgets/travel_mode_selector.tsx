import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { AppHapticFeedback } from '../../../../platform/haptics';
import { rpx } from '../../../../utils/rpx';
import { followDrag } from '../../../../widgets/follow_drag';
import { TravelModeIcon } from '../../trip/widgets/travel_mode_icon';
import styles from './travel_mode_selector.module.css';

const modes = ['驾车', '公交', '步行', '骑行', '飞机', '轮船', '火车', '缆车'].map((label, i) => ({
  label,
  mode: i + 1,
}));
const last = modes.length - 1;

interface Props {
  mode: number;
  onSelect: (mode: number) => void;
}

/** A row of cards that the user drags sideways. When the finger is lifted, the card in the middle is chosen. */
export function TravelModeSelector({ mode, onSelect }: Props) {
  const row = useRef<HTMLDivElement>(null);
  const chosen = Math.max(
    0,
    modes.findIndex(card => card.mode === mode),
  );
  /** While the row is dragged: the card that is in the middle, with fractions. */
  const [pulledTo, setPulledTo] = useState<number>();
  const middle = pulledTo === undefined ? chosen : Math.min(Math.max(0, Math.round(pulledTo)), last);

  const placeAfter = (x: number) => Math.min(Math.max(-0.4, chosen - x / rpx(100)), last + 0.4);
  const pull = useEffectEvent((x: number) => {
    const place = placeAfter(x);
    if (Math.round(place) !== Math.round(pulledTo ?? chosen)) AppHapticFeedback.selectionClick();
    setPulledTo(place);
  });
  const settle = useEffectEvent((x: number) => {
    setPulledTo(undefined);
    const card = modes[Math.round(placeAfter(x))];
    if (card) onSelect(card.mode);
  });
  useEffect(
    () =>
      followDrag(row.current as HTMLElement, 'sideways', { onMove: ({ x }) => pull(x), onEnd: ({ x }) => settle(x) }),
    [],
  );
  return (
    <div ref={row} className={styles.row}>
      <div
        className={styles.cards}
        data-pulled={pulledTo !== undefined || undefined}
        style={{ translate: `${-(pulledTo ?? chosen)}rem` }}
      >
        {modes.map(({ label, mode }, i) => (
          <button
            key={mode}
            type="button"
            className={styles.card}
            aria-pressed={i === middle}
            data-text-scale="fixed"
            onClick={() => onSelect(mode)}
          >
            <TravelModeIcon mode={mode} size={18} />
            {label}
          </button>
        ))}
      </div>
    </div>
  );
}
