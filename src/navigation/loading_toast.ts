import { toast } from '../utils/toast';
import { nav } from './navigator';
import { stillHere } from './still_here';

/** Says "请稍候", or something else, while the work takes its time and the user stays on the page. */
export async function withLoadingToast<T>(work: Promise<T>, text = '请稍候'): Promise<T> {
  const isHere = stillHere();
  let close = () => {};
  const timer = setTimeout(() => {
    if (isHere()) close = toast.loading(text);
  }, 300); // a quick answer needs none
  const stopWatching = nav.subscribe(() => !isHere() && close());
  try {
    return await work;
  } finally {
    clearTimeout(timer);
    stopWatching();
    close();
  }
}
