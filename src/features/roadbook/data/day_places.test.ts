import { expect, test } from 'vitest';
import type { JsonObject } from '../../../utils/json';
import { actionText, plannedPlaces, plannedTimes, wayText } from './day_places';
import { RoadbookActionInfo, RoadbookDayPoi } from './roadbook_models';

const place = (json: JsonObject) => RoadbookDayPoi.fromJson(json);

/** "A" is a place in city A, "a" a journey there, "A>" a place with a planned way on, "-" a place without a city. */
const dayOf = (plan: string) =>
  plan.split(' ').map(([city = '', way]) =>
    place({
      cityId: city === '-' ? '' : city.toUpperCase(),
      type: city !== '-' && city === city.toLowerCase() ? 8 : 1,
      duration: way && 10,
    }),
  );

test.each([
  ['cities after each other', 'A> A> A> B> B', '+whole whole toSign +whole none'],
  ['no way on from the last place of a city', 'A> A B', '+whole none +none'],
  ['a journey comes first, and the place after it opens the city', 'a A> A', 'whole +whole none'],
  ['journeys within a city and from one to the next', 'A> a A> b B', '+whole whole toSign toSign +none'],
  ['places without a city', '- A> - A', 'none +toSign none +none'],
  ['journeys only', 'a b', 'whole toSign'],
])('the line between the places of a day: %s', (_, plan, expected) => {
  const drawn = plannedPlaces(dayOf(plan)).map(({ opensCity, line }) => (opensCity ? '+' : '') + line);
  expect(drawn.join(' ')).toBe(expected);
});

test.each([
  [{ duration: 45 }, '驾车前往(45min)'],
  [{ duration: 60, travelMode: 2 }, '乘坐公共交通前往(1h)'],
  [{ duration: 75, travelMode: 3 }, '步行前往(1h15m)'],
  [{ duration: 0, travelMode: 9 }, '驾车前往'],
])('the way on with %j is "%s"', (json, text) => {
  expect(wayText(place(json))).toBe(text);
});

test.each([
  ['30', '泡温泉(30min)'],
  [' 1小时 ', '泡温泉(1小时)'],
  ['0', '泡温泉'],
  ['0min', '泡温泉'],
  [undefined, '泡温泉'],
])('an activity of %j is "%s"', (spendTime, text) => {
  expect(actionText(RoadbookActionInfo.fromJson({ action: '泡温泉', spendTime }))).toBe(text);
});

test.each([
  ['09:00-11:30', ['09:00', '11:30']],
  ['09:00', ['09:00']],
  ['08:00-10:00-12:00', ['08:00']],
  [' - ', ['--']],
  [undefined, ['--']],
])('a time of %j shows %j', (time, shown) => {
  expect(plannedTimes(place({ time }))).toEqual(shown);
});
