import { DayWeather } from '../reader/day_weather';
import { poiAnchor, useReader } from '../reader/reader';

/** A day of the roadbook, place by place. */
export function DayTab({ dayIndex }: { dayIndex: number }) {
  const day = useReader().days[dayIndex];
  if (!day) return null;
  return (
    <>
      <DayWeather day={day} />
      <ol>
        {day.dayPoiList.map((place, i) => (
          <li key={i} data-anchor={poiAnchor(place, i)}>
            {place.cnName}
          </li>
        ))}
      </ol>
    </>
  );
}
