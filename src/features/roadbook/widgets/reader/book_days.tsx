/*
 * Turns the overview's days into cards, with wordsOf preparing the texts of each. The section
 * carries daysAnchor so that scrollToAnchor can find it, and a card opens the tab with its own
 * index, counted from 0.
 */
import { monthDayCn } from '../../../../utils/date_texts';
import { DayCard, DayCards } from '../../../../widgets/day_cards';
import { SectionTitle } from '../../../../widgets/section_title';
import { temperatureRange } from '../../data/book_texts';
import type { RoadbookOverviewDay } from '../../data/roadbook_models';
import { daysAnchor, useReader } from './reader';

/** The journey day by day, in short. */
export function BookDays() {
  const { state, openTab } = useReader();
  return (
    <section data-anchor={daysAnchor}>
      <SectionTitle>行程安排</SectionTitle>
      <DayCards>
        {state.detail.overviewDayList.map((day, i) => (
          <DayCard key={i} dayIndex={i} title={day.dayName} {...wordsOf(day)} onOpen={() => openTab(i)} hasOpenBar />
        ))}
      </DayCards>
    </section>
  );
}

function wordsOf(day: RoadbookOverviewDay) {
  const { dayDate, dayWeek, sunrise, sunset, duration, distance = '--', allPoiCnName } = day;
  const icon = day.iconDay?.trim();
  // Weather needs an icon: without one the temperature is left out too. The way needs a duration:
  // '2h' without a distance gives '交通时距：--｜2h', but a distance alone gives no text.
  return {
    facts: [monthDayCn(dayDate), dayWeek, sunrise && `日出 ${sunrise}`, sunset && `日落 ${sunset}`],
    weather: icon ? { icon, temperature: temperatureRange(day) } : undefined,
    way: duration && `交通时距：${distance}｜${duration}`,
    places: allPoiCnName,
  };
}
