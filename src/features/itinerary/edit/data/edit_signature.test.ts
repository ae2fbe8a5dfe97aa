import { expect, test } from 'vitest';
import { TripDetail } from '../../trip/data/trip_models';
import { changeDay, moveDay } from './day_changes';
import { editSignature, isSameTrip } from './edit_signature';
import { changeStop, moveStops } from './stop_changes';
import { settled, toPlan } from './trip_plan';

const stop = (name: string, lng: number) => ({
  cnName: name,
  poiUid: name,
  lat: 30,
  lng,
  cityName: '城',
  travelMode: 1,
});
const trip = toPlan(
  TripDetail.fromJson({
    tripUid: 'T',
    name: '环湖',
    startDate: '2027-03-05',
    dayList: [{ cnName: '城', dayPoiList: [stop('甲', 100), stop('乙', 101), stop('丙', 102)] }, { cnName: '老城' }],
    planPoiList: [{ type: 3, cnName: '小店' }],
  } as never),
);
const at = (poiIndex: number, dayIndex = 0) => ({ dayIndex, poiIndex });

test('the signature of a trip has all its fields in a fixed order', () => {
  const { dayList, planPoiList, ...rest } = JSON.parse(editSignature(trip));
  expect(JSON.stringify(rest)).toBe(
    '{"tripUid":"T","name":"环湖","author":null,"place":null,"coverImage":null,"startDate":"2027-03-05","endDate":null,' +
      '"type":0,"diy":false,"inChina":null,"recommendInfo":null,"dayTitleAutoSync":[true,false]}',
  );
  expect(Object.keys(dayList[0])).toEqual(
    'dayDate dayWeek dayDistance dayDuration startTime cnName enName dayTips dayPoiList'.split(' '),
  );
  expect(JSON.stringify(planPoiList)).toBe(
    '[{"cnName":"小店","enName":null,"type":3,"coverImage":null,"sketch":null,"address":null,"poiUid":null,' +
      '"hotelStar":null,"lat":null,"lng":null,"path":[],"travelMode":null,"duration":null,"distance":null,' +
      '"useTime":null,"travelInfoEdited":false,"differentCity":false,"cityName":null,"cityEnName":null,"cityUid":null,' +
      '"tripRemark":{"content":null,"imageList":null},"hasParking":false}]',
  );
});

test.each<[string, boolean, (trip: TripDetail) => TripDetail]>([
  ['a day’s photos', true, t => changeDay(t, 0, { clientImageList: ['a.png'] })],
  ['a title of one’s own', true, t => changeDay(t, 0, { hasAutoTitle: false })],
  ['the days’ order', true, t => moveDay(t, 0, 1)],
  ['the mode of travel', true, t => changeStop(t, at(0), { travelMode: 3 })],
  ['the city of a place of one’s own', true, t => changeStop(t, at(0, -1), { cityUid: '西宁' })],
  ['a time that was typed', true, t => changeStop(t, at(0), { travelInfoEdited: true, duration: 5 })],
  ['a time that was found', false, t => changeStop(t, at(0), { duration: 5, distance: 2, path: [[1, 1]] })],
  ['a stop that was moved away and back', false, t => moveStops(moveStops(t, [at(0)], at(0, -1)), [at(0, -1)], at(0))],
  ['a note that was deleted again', false, t => changeDay(changeDay(t, 1, { dayTips: '带伞' }), 1, { dayTips: '' })],
  ['white space around texts', false, t => changeDay({ ...t, name: `${t.name} ` }, 1, { dayTips: '\n' })],
  ['the start that a save fills in', false, t => changeDay(t, 0, { startTime: '09:00' })],
])('%s is a change: %s', (_, isChange, change) => {
  expect(isSameTrip(settled(change(trip), trip), trip)).toBe(!isChange);
});
