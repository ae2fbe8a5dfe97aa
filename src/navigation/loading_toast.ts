import { toast } from '../utils/toast';
import { nav } from './navigator';

/** Says "请稍候" while the work takes its time and the user stays on the page. */
export async function withLoadingToast<T>(work: Promise<T>): Promise<T> {
  const page = nav.location;
  let close = () => {};
  const timer = setTimeout(() => {
    if (nav.location === page) close = toast.loading('请稍候');
  }, 300); // a quick answer needs none
  const stopWatching = nav.subscribe(() => nav.location !== page && close());
  try {
    return await work;
  } finally {
    clearTimeout(timer);
    stopWatching();
    close();
  }
}
