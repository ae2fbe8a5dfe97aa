import { toast } from '../utils/toast';
import { nav } from './navigator';

/** Pages of one kind have one address, so it is no name for them. */
const shownPage = () => `${nav.topPage?.id} ${nav.tab}`;

/** Says "请稍候", or something else, while the work takes its time and the user stays on the page. */
export async function withLoadingToast<T>(work: Promise<T>, text = '请稍候'): Promise<T> {
  const page = shownPage();
  let close = () => {};
  const timer = setTimeout(() => {
    if (shownPage() === page) close = toast.loading(text);
  }, 300); // a quick answer needs none
  const stopWatching = nav.subscribe(() => shownPage() !== page && close());
  try {
    return await work;
  } finally {
    clearTimeout(timer);
    stopWatching();
    close();
  }
}
