import { Search } from 'lucide-react';
import { nav } from '../../../navigation/navigator';
import styles from './home_search_bar.module.css';

/** Stays at the top of the home page. */
export const HomeSearchBar = () => (
  <div className={styles.bar}>
    <button type="button" className={styles.button} onClick={() => nav.push('/home/search', {})}>
      <span className={styles.box}>
        <Search size={17} strokeWidth={2.2} />
        搜索想去的地方
      </span>
    </button>
  </div>
);
