import { nav } from '../../../navigation/navigator';
import { useClose, useEntry } from '../../../navigation/page_hooks';

/** Closes the calling page, unless the user has left it. Without another one below it, the profile follows. */
export function useBackToProfile() {
  const entry = useEntry();
  const close = useClose();
  return () => {
    if (nav.entries.length > 1) close();
    else if (nav.top === entry) nav.go('/profile');
  };
}
