import { ChevronRight, MapPin } from 'lucide-react';
import { NewsDot } from '../../../../../widgets/news_dot';
import { ArticleRows } from '../../../../../widgets/place_extras';
import { AppTextScaleScope } from '../../../../../widgets/text_scale_scope';
import { WeatherIcon } from '../../../../../widgets/weather_icon';
import type { TripPoiItem } from '../../../trip/data/trip_models';
import { openCity } from '../trip_links';
import { useTripPage } from '../trip_page';
import styles from './city_header.module.css';
import { showWeatherNotice } from './notices';

interface Props {
  stop: TripPoiItem;
  /** The indexes of day and stop: "1:2". */
  place: string;
}

/** Where the trip enters another city: its name, its weather and what can be read about it. */
export function CityHeader({ stop, place }: Props) {
  const { state } = useTripPage();
  const { cityName, cityEnName, cityUid = '', cityArticleList } = stop;
  const name = cityName || cityEnName;
  if (!name) return null;
  const isNew = cityUid !== '' && !state.cityBrowsingHistory.includes(cityUid.trim());
  const weather = state.cityWeatherMap.get(place);
  return (
    <section className={styles.city}>
      <AppTextScaleScope textScale={1}>
        <header className={styles.bar}>
          <button type="button" className={styles.name} onClick={() => openCity(stop)}>
            <MapPin size={17} />
            <span data-lines="1">{name}</span>
          </button>
          {weather && (
            <button type="button" className={styles.weather} onClick={showWeatherNotice}>
              <WeatherIcon code={weather.iconDay?.trim() ?? ''} size={16} />
              {weather.tempMin?.trim()}℃/{weather.tempMax?.trim()}℃
            </button>
          )}
          <button type="button" className={styles.more} onClick={() => openCity(stop)}>
            {isNew && <NewsDot />}
            更多攻略
            <ChevronRight size={14} />
          </button>
        </header>
      </AppTextScaleScope>
      <ArticleRows articles={cityArticleList} className={styles.articles} />
    </section>
  );
}
