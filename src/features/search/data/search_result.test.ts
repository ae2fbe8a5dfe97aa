import { expect, test } from 'vitest';
import { splitByKeyword } from './highlight';
import { hasFuzzyContent, SearchResult } from './search_result';

test('an answer is read whatever it lacks', () => {
  const result = SearchResult.fromJson({
    resultType: 'fuzzy',
    cityList: [{ cityuid: '1' }, { cityUid: 2, cityuid: '3', cnName: '维克' }],
    poiList: [{ poiType: 3.9 }, { poiType: '3' }, { poiType: null }],
    tripList: ['环岛', { tripUid: '5' }],
    articleList: {},
  });
  expect(result.cityList.map(city => city.cityUid)).toEqual(['1', '2']);
  expect(result.poiList.map(poi => poi.poiType)).toEqual([3, 0, 0]);
  expect(result.tripList).toEqual([{ tripUid: '5', name: '' }]);
  expect(hasFuzzyContent(result)).toBe(true);
});

test('an empty answer', () => {
  const result = SearchResult.fromJson({});
  expect(result.resultType).toBe('');
  expect(hasFuzzyContent(result)).toBe(false);
});

test.each([
  ['湖上的湖', '湖', '[湖]上的[湖]'],
  ['aaa', 'aa', '[aa]a'],
  ['U型公路', 'u型', 'U型公路'],
  ['3.5日 (南岸)', '.5', '3[.5]日 (南岸)'],
  ['黑沙滩', '', '黑沙滩'],
])('in %s the keyword %s stands out', (text, keyword, expected) => {
  const pieces = splitByKeyword(text, keyword).map(piece => (piece.isKeyword ? `[${piece.text}]` : piece.text));
  expect(pieces.join('')).toBe(expected);
});
