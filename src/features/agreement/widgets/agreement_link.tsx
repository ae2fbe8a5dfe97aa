import { nav } from '../../../routes/navigator';
import styles from './agreement_link.module.css';

interface Props {
  target: 'service' | 'privacy';
  children: string;
}

/** Opens one of the two agreement texts above whatever shows the link. */
export const AgreementLink = ({ target, children }: Props) => (
  <button type="button" className={styles.link} onClick={() => nav.push('/service-privacy', { target })}>
    {children}
  </button>
);
