import { nav } from './navigator';
import { useBackGuard } from './page_hooks';

/**
 * Until the work has ended, taps do nothing. The back button does what it does without this, and the work goes on: what
 * follows it asks `stillHere` first.
 */
export async function whileBlocked<T>(work: Promise<T>): Promise<T> {
  let unblock = () => {};
  nav.show<void>(
    close => {
      unblock = close;
      return <Block onBack={close} />;
    },
    { barrier: 'transparent', dismissible: false },
  );
  try {
    return await work;
  } finally {
    unblock();
  }
}

function Block({ onBack }: { onBack: () => void }) {
  useBackGuard(true, () => {
    onBack();
    nav.back();
  });
  return <div />;
}
