import { UserRound } from 'lucide-react';
import styles from './avatar.module.css';
import { AppCachedNetworkImage } from './cached_image';

interface Props {
  url?: string;
  className?: string;
}

/** A round picture of somebody, from the web alone; without one there is a sign. Its size comes from its class. */
export function Avatar({ url = '', className = '' }: Props) {
  const nobody = <UserRound className={styles.nobody} fill="currentColor" />;
  return (
    <span className={`${styles.avatar} ${className}`}>
      {/^https?:/i.test(url) ? <AppCachedNetworkImage imageUrl={url} height="100%" errorView={nobody} /> : nobody}
    </span>
  );
}
