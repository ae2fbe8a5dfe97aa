import { Star } from 'lucide-react';
import styles from './stars.module.css';

const five = [1, 2, 3, 4, 5];

/** The rating that somebody gave the place. */
export const Stars = ({ rating }: { rating: number }) => (
  <span className={styles.stars} role="img" aria-label={`${Math.min(Math.max(0, rating), 5)}星`}>
    {five.map(star => (
      <Star key={star} size={14} fill="currentColor" strokeWidth={0} data-is-lit={star <= rating} />
    ))}
  </span>
);

/** Lets the user give a rating. */
export const StarChoice = ({ rating, onRate }: { rating: number; onRate: (rating: number) => void }) => (
  <span className={styles.stars}>
    {five.map(star => (
      <button
        key={star}
        type="button"
        aria-label={`${star}星`}
        aria-pressed={star === rating}
        onClick={() => onRate(star)}
      >
        <Star size={26} fill="currentColor" strokeWidth={0} data-is-lit={star <= rating} />
      </button>
    ))}
  </span>
);
