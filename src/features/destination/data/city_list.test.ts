import { beforeEach, expect, test, vi } from 'vitest';
import { answer, later, offline } from '../../../testing/answers';
import { DestinationCityListNotifier } from './city_list';
import { DestinationCitySearchItem } from './city_models';

/** One page of two items. There are five items in all. */
const page = (keyword: string, pageNum: number) =>
  answer(
    [1, 2].map(i => DestinationCitySearchItem.fromJson({ cityUid: `${keyword}${pageNum}${i}` })),
    { total: 5 },
  );
const searchDestCityList = vi.fn();

let cities: DestinationCityListNotifier;
const shown = () => cities.state.list.map(({ cityUid }) => cityUid).join(' ');
const search = (keyword: string) => {
  cities.updateKeyword(keyword);
  return cities.getList();
};

beforeEach(async () => {
  searchDestCityList.mockReset().mockImplementation(async (_uid, keyword, pageNum) => page(keyword, pageNum));
  cities = new DestinationCityListNotifier({ searchDestCityList });
  await cities.init('A');
});

test('further pages answer the search of the first one, not what is being typed; a failed one is asked for again', async () => {
  await search('a');
  cities.updateKeyword('ab');
  searchDestCityList.mockImplementationOnce(offline);
  await cities.getMore();
  expect([shown(), cities.state.errorMessage]).toEqual(['a11 a12', '加载目的地失败']);
  await cities.getMore();
  expect([shown(), cities.state.errorMessage]).toEqual(['a11 a12 a21 a22', undefined]);
});

test('after a failure the same search keeps its list, another one shows nothing of it', async () => {
  await cities.getMore();
  searchDestCityList.mockImplementationOnce(offline);
  await cities.getList();
  await cities.getMore();
  expect(shown()).toBe('11 12 21 22 31 32');
  searchDestCityList.mockImplementationOnce(offline);
  await search('b');
  expect([shown(), cities.state.status]).toEqual(['', 'failed']);
  await cities.getList();
  expect(shown()).toBe('b11 b12');
});

test('a search that is asked for twice and fails leaves nothing of the one before', async () => {
  const late = later<unknown>();
  searchDestCityList.mockReturnValueOnce(late.promise).mockImplementation(offline);
  const searches = [search('a'), search('a')];
  late.fail(new Error('offline'));
  await Promise.all(searches);
  expect([shown(), cities.state.status]).toEqual(['', 'failed']);
});

test('another search starts at once, and drops the answer of the one before', async () => {
  const late = later<unknown>();
  searchDestCityList.mockReturnValueOnce(late.promise);
  const first = search('a');
  await search('b');
  late.give(page('a', 1));
  await cities.clearKeyword();
  expect([shown(), cities.state.status]).toEqual(['11 12', 'loaded']);
  expect(searchDestCityList.mock.calls.map(([, keyword]) => keyword)).toEqual(['', 'a', 'b', '']);
  void first;
});
