import { nav } from './navigator';
import { useBackGuard } from './page_hooks';

/**
 * Taps do nothing until the work has ended. The back button still works, and so the user may leave meanwhile: what
 * follows the work asks `stillHere` first.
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
