import { nav } from './navigator';
import { useBackGuard } from './page_hooks';

/** Until the work has ended, taps and the back button do nothing. */
export async function whileBlocked<T>(work: Promise<T>): Promise<T> {
  let unblock = () => {};
  nav.show<void>(
    close => {
      unblock = close;
      return <Block />;
    },
    { barrier: 'transparent', dismissible: false },
  );
  try {
    return await work;
  } finally {
    unblock();
  }
}

function Block() {
  useBackGuard(true, () => {});
  return <div />;
}
