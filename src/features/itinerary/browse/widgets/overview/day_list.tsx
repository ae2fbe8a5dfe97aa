/*
 * Turns the trip's days into cards, under a heading whose button leads to the paper order. DayList
 * works out the sun times and passes them down, while Day takes the weather and openTab from the
 * page. The day's index ties these together: it picks the weather entry, numbers the card and
 * names the tab that the card opens.
 */
import { BookOpenText } from 'lucide-react';
import { nav } from '../../../../../navigation/navigator';
import { longWeekday, monthDayCn } from '../../../../../utils/date_texts';
import { toast } from '../../../../../utils/toast';
import { longDistance, longDuration } from '../../../../../utils/way_texts';
import { Button } from '../../../../../widgets/button';
import { DayCard, DayCards } from '../../../../../widgets/day_cards';
import { SectionTitle } from '../../../../../widgets/section_title';
import { type TripDayItem, tempText } from '../../../trip/data/trip_models';
import { dayTitle } from '../../data/day_header_texts';
import { stopChain } from '../../data/overview_texts';
import { type SunPlan, sunPlan } from '../../data/sun_plan';
import { useTripPage } from '../trip_page';
import { useZones } from '../use_zones';

/** A card for each day, and the button that orders a printed book of the trip. */
export function DayList() {
  const { trip } = useTripPage();
  const { tripUid, dayList } = trip;
  const zoneAt = useZones(trip);
  // Comes after the hooks, because React needs them to run in the same order on each render, even
  // when the trip has no days.
  if (!dayList.length) return null;
  const openPrintPage = () => {
    if (tripUid) nav.push('/trip/paper-order', { tripUid });
    else toast.text('行程不存在');
  };
  return (
    <section>
      <SectionTitle
        trailing={
          <Button look="secondary" size="s" onClick={openPrintPage}>
            <BookOpenText size={14} />
            打印路书
          </Button>
        }
      >
        每日行程
      </SectionTitle>
      <DayCards>
        {dayList.map((day, i) => (
          <Day key={i} day={day} dayIndex={i} sun={sunPlan(trip, day, zoneAt)} />
        ))}
      </DayCards>
    </section>
  );
}

interface DayProps {
  day: TripDayItem;
  dayIndex: number;
  sun: SunPlan;
}

function Day({ day, dayIndex, sun }: DayProps) {
  const { state, openTab } = useTripPage();
  // Matched by position, so weatherList must follow the order of dayList. A day past its end gets
  // undefined, and the card then has no weather.
  const weather = state.weatherList[dayIndex];
  const icon = weather?.iconDay?.trim();
  const { dayDate, dayWeek, dayDistance, dayDuration = 0 } = day;
  // An undefined distance reads '--', while 0 is formatted by longDistance like other numbers.
  const distance = dayDistance === undefined ? '--' : longDistance(dayDistance);
  // One of the two figures is enough: a duration of 30 without a distance still gives the line,
  // with '--' in front. Distance 0 with duration 0 leaves it out.
  const hasWay = (dayDistance ?? 0) > 0 || dayDuration >= 1;
  return (
    <DayCard
      dayIndex={dayIndex}
      title={dayTitle(day)}
      facts={[
        monthDayCn(dayDate),
        longWeekday(dayWeek),
        sun.sunrise && `日出 ${sun.sunrise}`,
        sun.sunset && `日落 ${sun.sunset}`,
      ]}
      weather={weather && icon ? { icon, temperature: tempText(weather) } : undefined}
      way={hasWay ? `交通时距：${distance}｜${longDuration(dayDuration) || '--'}` : undefined}
      places={stopChain(day)}
      onOpen={() => openTab(dayIndex)}
    />
  );
}
