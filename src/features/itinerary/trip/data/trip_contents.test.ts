import { expect, test } from 'vitest';
import { cityArticleBindInfoMap, mergeTripBasicInfo, mergeTripBindInfo, poiBindInfoMap } from './trip_bind_info';
import { withCityGroups } from './trip_cities';
import { TripBasicInfo, TripDetail } from './trip_models';
import { buildTripImageListFromPois, stableTripImageSeed } from './trip_pictures';

const article = (uid: string) => ({ uid, name: uid });
const inCity = (cityUid: string, articles: string[] = []) => ({
  cnName: cityUid,
  cityUid,
  cityName: cityUid && `${cityUid}城`,
  cityArticleList: articles.map(article),
});
const trip = (days: object[][], more: object = {}) =>
  TripDetail.fromJson({ tripUid: 'abc', dayList: days.map(dayPoiList => ({ dayPoiList })), ...more } as never);

test('stops of one city stand together, and each article is offered once', () => {
  const { dayList, planPoiList } = withCityGroups(
    trip(
      [
        [inCity('A', ['x']), inCity('A', ['y']), inCity('', ['z']), inCity('A'), inCity('B'), inCity('A', ['w'])],
        [inCity('A', ['x', 'v'])],
      ],
      {
        planPoiList: [inCity('A', ['x'])],
      },
    ),
  );
  const groups = dayList.map(day =>
    day.dayPoiList.map(stop => [stop.differentCity, stop.cityName, stop.cityArticleList.length]),
  );
  expect(groups).toEqual([
    [
      [true, 'A城', 1],
      [false, 'A城', 0],
      [false, undefined, 0],
      [false, 'A城', 0],
      [true, 'B城', 0],
      [true, 'A城', 1],
    ],
    [[true, 'A城', 1]],
  ]);
  expect(planPoiList[0]?.cityArticleList).toHaveLength(1);
});

test('a trip without header pictures takes the covers of up to six sights, always the same', () => {
  const sight = (i: number, more: object = {}) => ({
    type: 1,
    poiUid: `${i}`,
    cnName: `景点${i}`,
    coverImage: ` /${i}.jpg `,
    ...more,
  });
  const covers = (stops: object[]) => buildTripImageListFromPois(trip([stops])).map(image => image.src);
  expect(covers([sight(1, { type: 2 }), sight(2, { poiUid: ' ' }), sight(3, { coverImage: '' })])).toEqual([]);
  expect(covers([sight(1), sight(2, { coverImage: '/1.jpg' })])).toEqual(['/1.jpg']);
  const eight = [1, 2, 3, 4, 5, 6, 7, 8].map(i => sight(i));
  expect(covers(eight)).toHaveLength(6);
  expect(covers(eight)).toEqual(covers(eight.toReversed()));
  expect(stableTripImageSeed('abc')).toBe(96354);
});

test('articles find their stops by the order of the request if the answer names no place', () => {
  const full = withCityGroups(
    trip([
      [
        { ...inCity('A'), poiUid: ' p1 ' },
        { ...inCity('A'), poiUid: 'p2', articleList: ['旧'] },
      ],
    ]),
  );
  const pois = poiBindInfoMap([null, { articleVoList: ['新'] }], ['p0', 'p1']);
  const cities = cityArticleBindInfoMap([{ cityID: 'A', articleList: ['城'] }], ['B']);
  const [first, second] = mergeTripBindInfo(full, pois, cities).dayList[0]?.dayPoiList ?? [];
  expect([first?.articleList[0]?.name, first?.cityArticleList[0]?.name]).toEqual(['新', '城']);
  expect([second?.articleList[0]?.name, second?.cityArticleList.length]).toEqual(['旧', 0]);
});

test('the featured explanation gets a cover of a sight when it has none', () => {
  const stops = [
    { type: 2, poiUid: 'h', coverImage: '/h.jpg' },
    { type: 4, poiUid: 's', coverImage: '/s.jpg' },
  ];
  const coverOf = (coverImage: string) =>
    mergeTripBasicInfo(
      trip([stops], { likeCount: 7 }),
      TripBasicInfo.fromJson({ pv: 3, randomExplain: { coverImage } }),
    );
  expect(coverOf(' ')).toMatchObject({ likeCount: 7, pv: 3, randomExplain: { coverImage: '/s.jpg' } });
  expect(coverOf('/own.jpg').randomExplain?.coverImage).toBe('/own.jpg');
});
