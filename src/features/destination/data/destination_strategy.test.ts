/*
 * Checks which guide sections are shown, how stored content and failures affect the status, and
 * which section a search finds. Both server calls are mocks, and without a set value the stored
 * copy is undefined.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { answer, offline } from '../../../testing/answers';
import { DestinationStrategyNotifier, findSection } from './destination_strategy';
import { DestinationStrategyResponse } from './strategy_models';

/**
 * Section 2 has neither tips nor articles, so the list shows uids 1 and 3, joined as "13".
 */
const guide = DestinationStrategyResponse.fromJson({
  strategyInfo: [
    { uid: '1', cnName: '新疆', enName: 'Xinjiang', tipList: ['带上身份证'] },
    { uid: '2', cnName: '空城' },
    { uid: '3', cnName: '伊宁', articleList: [{ uid: 'a', name: '六星街的早晨' }] },
  ],
});
const server = { getCountryArticleList: vi.fn(), loadCachedCountryArticleList: vi.fn() };

let strategy: DestinationStrategyNotifier;
const shown = () => [strategy.state.status, strategy.state.strategyList.map(({ uid }) => uid).join('')];

beforeEach(() => {
  server.getCountryArticleList.mockReset().mockResolvedValue(answer(guide));
  server.loadCachedCountryArticleList.mockReset();
  strategy = new DestinationStrategyNotifier(server, 'A');
});

test('only sections with something to read show, the stored ones at once', async () => {
  const loaded = strategy.init();
  expect(shown()).toEqual(['loading', '']);
  await loaded;
  expect(shown()).toEqual(['loaded', '13']);

  server.loadCachedCountryArticleList.mockReturnValue(answer(guide));
  strategy = new DestinationStrategyNotifier(server, 'B');
  // Not awaited on purpose: the stored sections must be in the state before init first gives up
  // control.
  strategy.init();
  expect(shown()).toEqual(['loaded', '13']);
});

test('a failure shows an error only if there is no older content', async () => {
  server.getCountryArticleList.mockImplementationOnce(offline);
  await strategy.init();
  expect(shown()).toEqual(['failed', '']);
  // This load succeeds and leaves the content that the next failure must keep.
  await strategy.init();
  server.getCountryArticleList.mockImplementationOnce(offline);
  await strategy.init();
  expect(shown()).toEqual(['loaded', '13']);
});

// The result is an index into the full strategyInfo, empty sections included, so 伊宁 gives 2
// although it is shown second. Article names count, tips do not, and case matters.
test.each([
  ['伊宁', 2],
  ['六星街', 2],
  ['Xin', 0],
  ['xin', -1],
  ['身份证', -1],
])('%s is found in section %i', (words, section) => expect(findSection(guide.strategyInfo, words)).toBe(section));
