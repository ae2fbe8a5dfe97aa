import { nav } from '../../../navigation/navigator';
import { useValue } from '../../../utils/notifier';
import { thumbnailUrl } from '../../../utils/thumbnail_url';
import { AppCachedNetworkImage } from '../../../widgets/cached_image';
import { MoreButton, SectionCard } from '../../../widgets/section_card';
import type { DestinationCity } from '../data/destination_models';
import { destinationProvider } from '../data/destination_notifier';
import { openCity } from './destination_links';
import styles from './hot_cities.module.css';

/** The cities that most travellers visit: a large card, then two above each other. */
export function HotCities() {
  const { countryUid, dest } = useValue(destinationProvider(), ({ countryUid, dest }) => ({ countryUid, dest }));
  const openAll = () => nav.push('/destination/city-list', { countryUid, destName: dest.cnName });
  return (
    <SectionCard title="热门城市" trailing={<MoreButton label={`查看全部${dest.cityCount}个`} onTap={openAll} />}>
      <div className={styles.cities} data-text-scale="fixed">
        {dest.hotCityList.map((city, i) => (
          <CityCard key={city.cityUid || i} city={city} />
        ))}
      </div>
    </SectionCard>
  );
}

function CityCard({ city: { cityUid, cnName, enName, coverImage } }: { city: DestinationCity }) {
  const cover = thumbnailUrl(coverImage, 300);
  return (
    <button type="button" className={styles.city} onClick={() => openCity(cityUid)}>
      {cover && <AppCachedNetworkImage imageUrl={cover} className={styles.cover} />}
      <span className={styles.names}>
        <strong>{cnName}</strong>
        <br />
        {enName}
      </span>
    </button>
  );
}
