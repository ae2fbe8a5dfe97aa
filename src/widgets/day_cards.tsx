import { ChevronRight } from 'lucide-react';
import type { ReactNode } from 'react';
import { twoDigits } from '../utils/two_digits';
import styles from './day_cards.module.css';
import { wholeNames } from './line_breaks';
import { WeatherIcon } from './weather_icon';

/** The days of a journey in short, one below the other. */
export const DayCards = ({ children }: { children: ReactNode }) => <ol className={styles.days}>{children}</ol>;

interface Props {
  dayIndex: number;
  title: string;
  /** Dates, sunrise and the like; what is missing is left out. */
  facts: readonly (string | undefined)[];
  weather?: { icon: string; temperature: string };
  /** How far it is, and how long it takes. */
  way?: string;
  /** The names of its places. */
  places?: string;
  onOpen: () => void;
  /** Only the bar at its lower end takes taps. */
  hasOpenBar?: boolean;
}

export function DayCard({ dayIndex, title, facts, weather, way, places, onOpen, hasOpenBar = false }: Props) {
  const words = (
    <>
      <span className={styles.head}>
        <span className={styles.number}>
          {twoDigits(dayIndex + 1)}
          <small>DAY</small>
        </span>
        <span className={styles.words}>
          <strong>{title}</strong>
          <span className={styles.facts}>{facts.map((fact, i) => fact?.trim() && <span key={i}>{fact}</span>)}</span>
        </span>
        {weather && (
          <span className={styles.weather}>
            <WeatherIcon code={weather.icon} size={24} />
            {weather.temperature}
          </span>
        )}
      </span>
      {way && <span className={styles.way}>{way}</span>}
      {places && <span className={styles.stops}>{wholeNames(places)}</span>}
    </>
  );
  const open = (
    <>
      查看
      <ChevronRight size={14} />
    </>
  );
  return (
    <li>
      {hasOpenBar ? (
        <div className={styles.card}>
          {words}
          <button type="button" className={styles.view} onClick={onOpen}>
            {open}
          </button>
        </div>
      ) : (
        <button type="button" className={styles.card} onClick={onOpen}>
          {words}
          <span className={styles.view}>{open}</span>
        </button>
      )}
    </li>
  );
}
