import { type ComponentType, lazy, useState } from 'react';

/**
 * A page whose code is fetched together with the app's. A lazy page leaves its place blank for a third of a second
 * even when its code is there; this one shows at once.
 */
export function preloadedPage(load: () => Promise<{ default: ComponentType }>): ComponentType {
  let Ready: ComponentType = lazy(load);
  load().then(
    page => {
      Ready = page.default;
    },
    () => {}, // the lazy page tries again, and tells
  );
  return () => {
    const [Page] = useState(() => Ready);
    return <Page />;
  };
}
