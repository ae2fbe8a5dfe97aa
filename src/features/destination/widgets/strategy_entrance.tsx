import { nav } from '../../../navigation/navigator';
import { useValue } from '../../../utils/notifier';
import { ListRow } from '../../../widgets/list_row';
import { MoreButton, SectionCard } from '../../../widgets/section_card';
import { destinationProvider } from '../data/destination_notifier';
import { openArticle } from './destination_links';
import styles from './strategy_entrance.module.css';

/** The button that opens the destination's strategy, and its most read articles. */
export function StrategyEntrance() {
  const { countryUid, dest } = useValue(destinationProvider(), ({ countryUid, dest }) => ({ countryUid, dest }));
  const openStrategy = () => nav.push('/destination/strategy', { countryUid, destName: dest.cnName });
  return (
    <SectionCard title="旅行攻略" trailing={<MoreButton label="查看全部" onTap={openStrategy} />}>
      <p className={styles.count}>
        <strong>{dest.articleCount}条</strong> 城市/景点/美食/住宿攻略
      </p>
      <ol className={styles.articles}>
        {dest.articleList.map(({ uid, name }, i) => (
          <ListRow
            key={uid || i}
            icon={<span className={styles.rank}>{i + 1}</span>}
            title={name}
            isOneLine
            onTap={() => openArticle(uid)}
          />
        ))}
      </ol>
    </SectionCard>
  );
}
