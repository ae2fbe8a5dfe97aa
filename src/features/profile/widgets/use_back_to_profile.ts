import { nav } from '../../../navigation/navigator';
import { useClose, useEntry } from '../../../navigation/page_hooks';

/** Returns a function that closes the calling page, if it is still open. If no page lies below, the profile opens. */
export function useBackToProfile() {
  const entry = useEntry();
  const close = useClose();
  return () => {
    if (nav.entries.length > 1) close();
    else if (nav.top === entry) nav.go('/profile');
  };
}
