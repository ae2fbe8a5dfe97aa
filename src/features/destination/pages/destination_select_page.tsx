import { useEffect } from 'react';
import { useErrorToasts } from '../../../navigation/error_toasts';
import { useClose } from '../../../navigation/page_hooks';
import type { DestinationSelectArgs } from '../../../navigation/route_types';
import { useValue } from '../../../utils/notifier';
import { thumbnailUrl } from '../../../utils/thumbnail_url';
import { NetworkImageBox } from '../../../widgets/cached_image';
import { OfflineNoCacheView } from '../../../widgets/network_state';
import { PageNav } from '../../../widgets/page_nav';
import { Spinner } from '../../../widgets/spinner';
import { StateView } from '../../../widgets/state_view';
import type { DestinationSelectItem } from '../data/destination_models';
import { destinationProvider } from '../data/destination_notifier';
import { destinationClasses, destinationSelectProvider, isOpen } from '../data/destination_select';
import styles from './destination_select_page.module.css';

/** Lets the user choose the current destination. Closes with true after the choice. */
export default function DestinationSelectPage({ countryClass }: DestinationSelectArgs) {
  const chooser = destinationSelectProvider();
  const { status, countryClass: shownClass, destList, error } = useValue(chooser);
  const close = useClose<'/destination/select'>();
  useErrorToasts(chooser);
  useEffect(() => {
    chooser.init(countryClass);
  }, [chooser, countryClass]);

  const choose = ({ countryUid }: DestinationSelectItem) => {
    destinationProvider().switchDestination(countryUid);
    close(true);
  };
  return (
    <div className={styles.page}>
      <PageNav title="切换目的地" />
      <div className={styles.body}>
        <div role="tablist" className={styles.classes}>
          {destinationClasses.map(({ value, label }) => (
            <button
              key={value}
              type="button"
              role="tab"
              aria-selected={value === shownClass}
              onClick={() => chooser.selectCountryClass(value)}
            >
              {label}
            </button>
          ))}
        </div>
        <div className={styles.content}>
          {destList.length > 0 && (
            <div key={shownClass} className={styles.destinations}>
              {destList.map((item, i) => (
                <Destination key={item.countryUid || i} item={item} onTap={() => choose(item)} />
              ))}
            </div>
          )}
          {!destList.length && status === 'loaded' && <StateView text="暂无目的地，敬请期待" />}
          {!destList.length && status === 'failed' && (
            <OfflineNoCacheView error={error} onRefresh={() => chooser.init()} />
          )}
          {status === 'loading' && (
            <div className={styles.loading}>
              <Spinner size={28} />
            </div>
          )}
        </div>
      </div>
    </div>
  );
}

const Destination = ({ item, onTap }: { item: DestinationSelectItem; onTap: () => void }) => (
  <button type="button" className={styles.destination} disabled={!isOpen(item)} onClick={onTap}>
    <span className={styles.cover}>
      <NetworkImageBox imageUrl={thumbnailUrl(item.coverImage, 300)} width="100%" height="100%" />
      {!isOpen(item) && <span className={styles.closed}>维护中</span>}
    </span>
    <span className={styles.name}>{item.cnName}</span>
  </button>
);
