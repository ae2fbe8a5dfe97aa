import { CalendarClock } from 'lucide-react';
import { nav } from '../../../navigation/navigator';
import type { RoadbookPreOrderOverviewArgs } from '../../../navigation/route_types';
import { ListRow } from '../../../widgets/list_row';
import { PageNav } from '../../../widgets/page_nav';
import { preOrderDays } from '../data/pre_order';
import { NoPreOrders } from '../widgets/no_pre_orders';
import styles from './roadbook_pre_order_overview_page.module.css';

/** All booking documents of a roadbook, day by day. */
export default function RoadbookPreOrderOverviewPage({ groups }: RoadbookPreOrderOverviewArgs) {
  return (
    <>
      <PageNav title="预订单" />
      <div className={styles.page}>
        {groups.length === 0 && <NoPreOrders />}
        {preOrderDays(groups).map(({ title, groups }) => (
          <section key={title} className={styles.day}>
            <h2>
              <CalendarClock size={18} />
              {title}
            </h2>
            <ul>
              {groups.map((group, i) => (
                <ListRow key={i} title={group.name} isOneLine onTap={() => nav.push('/roadbook/pre-order', group)} />
              ))}
            </ul>
          </section>
        ))}
      </div>
    </>
  );
}
