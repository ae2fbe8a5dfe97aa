import { Button } from '../../../widgets/button';
import { showSheet } from '../../../widgets/dialog';
import { ListRow } from '../../../widgets/list_row';
import { MoreButton, SectionCard } from '../../../widgets/section_card';
import type { OrderDetail } from '../data/order_models';
import styles from './travellers.module.css';

/** The first travellers of an order, and a button that shows all. */
export function Travellers({ order }: { order: OrderDetail }) {
  const [first] = order.clientList;
  return (
    <SectionCard
      title="同行人信息"
      trailing={first && <MoreButton label="查看更多" onTap={() => showTravellers(order)} />}
    >
      <ul>
        <ListRow
          title={first ? '同行人' : '未填写'}
          trailing={<span className={styles.value}>{first ? first.name || '--' : '可联系客服修改'}</span>}
        />
      </ul>
    </SectionCard>
  );
}

const showTravellers = ({ clientList, priceDetailInfo }: OrderDetail) =>
  showSheet<void>(
    close => (
      <div className={styles.travellers}>
        {clientList.map(({ name, phone, orderName }, i) => {
          const facts = [
            ['人员信息', name],
            ['联系方式', phone],
            ...(priceDetailInfo.destPriceDetail.length ? [['目的地', orderName]] : []),
          ];
          return (
            <section key={i}>
              <h3 className={styles.number}>同行人{i + 1}</h3>
              <ul>
                {facts.map(([label, value]) => (
                  <ListRow key={label} title={label} trailing={<span className={styles.value}>{value || '--'}</span>} />
                ))}
              </ul>
            </section>
          );
        })}
        <Button size="l" onClick={() => close()}>
          确认
        </Button>
      </div>
    ),
    { title: '同行人信息' },
  );
