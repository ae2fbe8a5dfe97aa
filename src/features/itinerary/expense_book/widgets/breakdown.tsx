/*
 * Shows the spending by category from one list of items, built out of the book on each render. The
 * ring takes the whole list, while the rows stop at `fewRows` until `breakdownExpand` is set. That
 * flag lives in the book: the button just calls `onToggle`, and the change comes back through
 * `book`. Rows and arcs share `strength`, so a row looks like its arc.
 */
import { ChevronDown } from 'lucide-react';
import type { CSSProperties } from 'react';
import { Button } from '../../../../widgets/button';
import type { BookkeepingState } from '../data/bookkeeping_notifier';
import { displayPrice, symbolOfCurrency } from '../data/money_texts';
import { type BookkeepingBreakdownItem, buildBookkeepingBreakdown } from '../data/spending';
import styles from './breakdown.module.css';

type Items = readonly BookkeepingBreakdownItem[];

/** This many rows fit beside the ring. */
const fewRows = 5;

/** The spending by category: as a ring, and with a row for each category. */
export function Breakdown({ book, onToggle }: { book: BookkeepingState; onToggle: () => void }) {
  const { bookkeepingList, settlementCurrency, currencyList, breakdownExpand } = book;
  const items = buildBookkeepingBreakdown(bookkeepingList, settlementCurrency);
  return (
    <section className={styles.breakdown}>
      <h2>支出结构</h2>
      <Ring items={items} />
      <div className={styles.rows}>
        <ul>
          {items.slice(0, breakdownExpand ? items.length : fewRows).map((item, i) => (
            <li key={i} style={strength(item)}>
              <span>{item.label}</span>
              <small>{item.percent}</small>
              <strong>{symbolOfCurrency(settlementCurrency, currencyList) + displayPrice(item.val)}</strong>
            </li>
          ))}
        </ul>
        {items.length > fewRows && (
          <Button look="plain" size="s" aria-expanded={breakdownExpand} onClick={onToggle}>
            {breakdownExpand ? '收起全部' : '展开全部'}
            <ChevronDown size={14} />
          </Button>
        )}
      </div>
    </section>
  );
}

/**
 * The cast is needed because `CSSProperties` knows no custom properties. An `opacity` of 36
 * becomes `--strength: 36%`.
 */
const strength = ({ opacity }: BookkeepingBreakdownItem) => ({ '--strength': `${opacity}%` }) as CSSProperties;

const size = 145;
const width = 32;
/**
 * Half of a stroke lies outside its circle: 56.5 + 16 = 72.5, so the ring just touches the edge of
 * the view box.
 */
const radius = (size - width) / 2;

/** The categories clockwise from the top. */
function Ring({ items }: { items: Items }) {
  const middle = size / 2;
  // The sum of the ratios so far. Each arc starts where the one before it ends, so the order of
  // the items matters.
  let turned = 0;
  const parts = items.map(item => {
    const start = turned;
    turned += item.ratio;
    // The middle of the arc, less a quarter turn because angle 0 points right and not up. A first
    // item with ratio 0.5 gets 0.25 * 2π - π/2 = 0, so its label stands at the right.
    return { item, start, angle: (start + item.ratio / 2) * 2 * Math.PI - Math.PI / 2 };
  });
  return (
    <svg className={styles.ring} viewBox={`0 0 ${size} ${size}`} role="img" aria-label="支出结构">
      {!items.length && <circle cx={middle} cy={middle} r={radius} strokeWidth={width} />}
      <g transform={`rotate(-90 ${middle} ${middle})`}>
        {parts.map(({ item, start }, i) => (
          <circle
            key={i}
            className={styles.part}
            style={strength(item)}
            cx={middle}
            cy={middle}
            r={radius}
            strokeWidth={width}
            pathLength={1}
            strokeDasharray={`${item.ratio} 1`}
            strokeDashoffset={-start}
          />
        ))}
      </g>
      {parts.map(({ item, angle }, i) => {
        // The labels are outside the rotated group, which keeps their text upright.
        const [x, y] = [middle + Math.cos(angle) * radius, middle + Math.sin(angle) * radius];
        return (
          item.labelFits && (
            <text key={i} x={x} y={y} data-strong={item.opacity > 36 || undefined}>
              {item.percent}
            </text>
          )
        );
      })}
    </svg>
  );
}
