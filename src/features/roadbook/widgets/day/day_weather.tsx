/*
 * Shows one row of weather per city and folds away all but the first. The fold state lives in
 * DayWeather, while each row handles its own tap and opens the city through openCity.
 */
import { ChevronDown, Sunrise, Sunset } from 'lucide-react';
import { useState } from 'react';
import { WeatherIcon } from '../../../../widgets/weather_icon';
import { dayAndNightTemperature } from '../../data/book_texts';
import type { RoadbookDayInfo, RoadbookWeatherItem } from '../../data/roadbook_models';
import { openCity } from './day_links';
import styles from './day_weather.module.css';
import { TwoNames } from './two_names';

/** The weather in the cities of a day. At first all cities are shown; a tap leaves only the first. */
export function DayWeather({ day }: { day: RoadbookDayInfo }) {
  const [isFolded, setIsFolded] = useState(false);
  // The first city stands outside the folding part and so stays visible; without one the whole
  // section is left out.
  const [first, ...others] = day.cityWeatherList;
  if (!first) return null;
  // Folding keeps the other rows mounted and makes them inert, so they take no taps or focus while
  // hidden. The note on the source folds with them. With a single city there is no toggle.
  return (
    <section className={`${styles.weather} ${isFolded ? styles.folded : ''}`}>
      <div className={styles.cities}>
        <City city={first} />
        <div className={styles.fold} inert={isFolded}>
          <div>
            {others.map((city, i) => (
              <City key={i} city={city} />
            ))}
            <p className={styles.source}>* 天气预报仅行程当天有效，数据来源：和风天气</p>
          </div>
        </div>
      </div>
      {others.length > 0 && (
        <button
          type="button"
          className={styles.toggle}
          aria-label={isFolded ? '展开天气' : '收起天气'}
          onClick={() => setIsFolded(!isFolded)}
        >
          <ChevronDown size={18} />
        </button>
      )}
    </section>
  );
}

function City({ city }: { city: RoadbookWeatherItem }) {
  const { cityUid, cnName, enName, iconDay = '100', sunrise = '--', sunset = '--' } = city;
  const content = (
    <>
      <TwoNames cnName={cnName} enName={enName} />
      <span className={styles.facts}>
        <span className={styles.temperature}>
          <WeatherIcon code={iconDay} size={22} />
          {dayAndNightTemperature(city)}
        </span>
        <span className={styles.sun}>
          <Sunrise size={13} className={styles.sunrise} />
          {sunrise}
          <Sunset size={13} className={styles.sunset} />
          {sunset}
        </span>
      </span>
    </>
  );
  // openCity does nothing without a cityUid, so such a row is a plain box instead of a button;
  // both share the same content.
  if (!cityUid) return <div className={styles.city}>{content}</div>;
  return (
    <button type="button" className={styles.city} onClick={() => openCity(city)}>
      {content}
    </button>
  );
}
