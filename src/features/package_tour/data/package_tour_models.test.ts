/*
 * Checks how raw server answers become tours, departures and pages of tours. The first two tests
 * feed plain JSON to PackageTourDetail.fromJson, and the last one sends a body through
 * apiResponseFromJson and the parser that getIndexList hands to a fake get.
 */
import { expect, test, vi } from 'vitest';
import { apiResponseFromJson } from '../../../network/api_response';
import type { ApiService } from '../../../services/api_service';
import type { Json } from '../../../utils/json';
import { PackageTourApi } from './package_tour_api';
import { isFull, PackageTourDetail } from './package_tour_models';

// The two number fields differ: sellPrice accepts the text '199900', while confirmedTotalNum falls
// back to 0 for the text '12'. In dayList the bare text is dropped, but the empty object stays as
// a day with an empty name.
test('a tour reads lists in either form, and numbers also from texts', () => {
  const tour = PackageTourDetail.fromJson({
    topImageList: 'a.jpg,b.jpg',
    label: ['小团', 12],
    dateLabel: '',
    sellPrice: '199900',
    dayList: [{ dayName: ' 赛里木湖 ' }, '那拉提', {}],
    confirmedTotalNum: '12',
  });
  expect(tour).toMatchObject({
    name: '',
    topImageList: ['a.jpg', 'b.jpg'],
    label: ['小团', '12'],
    dateLabel: [],
    sellPrice: 199_900,
    dayList: [{ dayName: '赛里木湖' }, { dayName: '' }],
    costInclude: '',
    confirmedTotalNum: 0,
  });
});

test('a departure tells its days as the calendar has them, wherever the phone is', () => {
  // The second departure has a start date that can't be read, so its text is kept as it is and its
  // weekday is empty. The 7 is no object and is dropped, which leaves two departures.
  const dateList = [
    { startDate: '2025-06-07', endDate: '2025-06-14', label: '小团,,余3席', price: '6980' },
    { startDate: 'soon', state: '已满团' },
    7,
  ];
  // One zone is ahead of UTC and one behind it. A date-only text that is parsed as UTC but read in
  // local time would slip to 06/06 in Los Angeles.
  for (const zone of ['Pacific/Auckland', 'America/Los_Angeles']) {
    vi.stubEnv('TZ', zone);
    const [first, second, ...others] = PackageTourDetail.fromJson({ dateList }).dateList;
    expect(first).toMatchObject({ startDateText: '06/07', weekday: '周六', endDateText: '06/14', price: 6980 });
    expect(first?.labels).toEqual(['小团', '', '余3席']);
    expect(second).toMatchObject({ startDateText: 'soon', weekday: '', endDateText: '', labels: [] });
    expect([first, second].map(date => date && isFull(date))).toEqual([false, true]);
    expect(others).toEqual([]);
  }
  vi.unstubAllEnvs();
});

// Each case must give the one tour 伊犁, without the stray 7. The total counts only if it is a
// number, else it becomes 0.
test.each<[string, Json, number]>([
  ['rows beside their total', { rows: [{ name: '伊犁' }, 7], total: 23 }, 23],
  ['rows within the data', { data: { rows: [{ name: '伊犁' }], total: 23 } }, 23],
  ['a list without a total', { data: [{ name: '伊犁' }] }, 0],
  ['a total written as a text', { data: { rows: [{ name: '伊犁' }], total: '23' } }, 0],
])('a page of tours comes as %s', async (_, body, total) => {
  // The fake runs the parser it is given, so the real reading of rows and total is tested without
  // a network.
  const get = vi.fn(async (_path: string, { parse }: { parse: (payload: Json | undefined) => unknown }) =>
    apiResponseFromJson(body, parse),
  );
  const api = new PackageTourApi({ get } as unknown as ApiService);
  const page = await api.getIndexList(2, '');
  expect([page.data.map(({ name }) => name), page.total]).toEqual([['伊犁'], total]);
  expect(get).toHaveBeenCalledWith('/app/index/getIndexList', {
    query: { pageNum: 2, pageSize: 10 },
    parse: expect.anything(),
  });
});
