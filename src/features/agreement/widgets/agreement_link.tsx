import { nav } from '../../../navigation/navigator';
import styles from './agreement_link.module.css';

interface Props {
  target: 'service' | 'privacy';
  children: string;
}

/** A link that opens one of the two agreement texts on top of the current page or dialog. */
export function AgreementLink({ target, children }: Props) {
  const address = `/service-privacy?target=${target}`;
  return (
    <a
      className={styles.link}
      href={address}
      onClick={event => {
        event.preventDefault();
        nav.pushLocation(address);
      }}
    >
      {children}
    </a>
  );
}
