import { LockKeyhole } from 'lucide-react';
import { Button } from '../../../../widgets/button';
import { ensureLoggedIn } from '../../../auth/widgets/log_in_first';
import styles from './login_mask.module.css';

/** Covers the part of an article that only logged-in users may read. */
export const LoginMask = () => (
  <div className={styles.mask}>
    <Button look="secondary" size="m" className={styles.button} onClick={ensureLoggedIn}>
      <LockKeyhole size={16} />
      登录查看
    </Button>
  </div>
);
