/*
 * Checks the search page's state against a server whose answers come in the order a test chooses.
 * A test starts searches without awaiting them, releases answers with find, fail or recommend, and
 * then awaits the promises it kept. That way late answers, cleared searches and new visits can be
 * played through exactly. The last tests cover the stored history: its order, its limit, its
 * scopes and damaged data.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { freshDevice } from '../../../testing/device';
import { StorageUtil } from '../../../utils/storage_util';
import { currentHistory, HomeSearchNotifier } from './home_search';
import { SearchResult } from './search_result';
import { SearchStorage } from './search_storage';

/** A server that answers when the test tells it to. */
class SlowServer {
  /**
   * Answers by question. Popular keywords are filed under "hot " and the destination, which keeps
   * them apart from searches. An answer stays, so it also serves questions asked later.
   */
  private readonly answers = new Map<string, unknown>();
  readonly asked: { destUid?: string; keyword: string }[] = [];

  search = (query: { destUid?: string; keyword: string }) => {
    this.asked.push(query);
    return this.answerTo(query.keyword);
  };
  getHotKeywords = (destUid = '') => this.answerTo(`hot ${destUid}`);

  /**
   * A search first stores the history and only then asks the server, so a test must wait for the
   * question before it can say that the request is under way.
   */
  isAsked(keyword: string) {
    return vi.waitUntil(() => this.asked.some(query => query.keyword === keyword), { interval: 1 });
  }
  find(keyword: string) {
    this.answers.set(keyword, SearchResult.fromJson({ cnName: keyword }));
  }
  fail(keyword: string) {
    this.answers.set(keyword, new Error('no network'));
  }
  recommend(destUid: string, ...keywords: string[]) {
    this.answers.set(`hot ${destUid}`, keywords);
  }
  /**
   * Polls until the test has given an answer. A stored Error is thrown, so the notifier sees a
   * failed request.
   */
  private async answerTo(question: string) {
    await vi.waitUntil(() => this.answers.has(question), { interval: 1 });
    const data = this.answers.get(question);
    if (data instanceof Error) throw data;
    return { data };
  }
}

let server: SlowServer;
let search: HomeSearchNotifier;

beforeEach(async () => {
  await freshDevice();
  server = new SlowServer();
  search = new HomeSearchNotifier(server as never);
});

const searchFor = (keyword: string) => {
  search.updateKeyword(keyword);
  return search.search();
};

test('the answer to the latest search stays, whichever comes last', async () => {
  const first = searchFor('冰岛');
  await server.isAsked('冰岛');
  // The first search is still unanswered here. Its answer is released after the second has
  // finished, and must change nothing.
  const second = searchFor('新疆');
  server.find('新疆');
  await second;
  server.find('冰岛');
  await first;
  expect(search.state.result).toMatchObject({ status: 'loaded', value: { cnName: '新疆' } });
});

test('a clear ends a search, and its answer is no longer shown', async () => {
  const running = searchFor('冰岛');
  await server.isAsked('冰岛');
  search.clearKeyword();
  expect(search.state.result).toBeUndefined();
  server.find('冰岛');
  await running;
  expect(search.state).toMatchObject({ keyword: '', result: undefined });
});

test('answers to searches of an earlier visit do not show', async () => {
  // Both belong to the visit of destination 1. Their answers, one of them a failure, are held back
  // until destination 2 is complete, so any trace of them in the state would show.
  const earlier = [search.init({ destUid: '1', keyword: '维克' }), searchFor('冰岛')];
  await server.isAsked('冰岛');
  const visit = search.init({ destUid: '2' });
  server.recommend('2', '洱海');
  await visit;
  server.recommend('1', '黄金圈');
  server.fail('冰岛');
  server.find('维克');
  await Promise.all(earlier);
  expect(search.state).toMatchObject({ destUid: '2', keyword: '', hotKeywords: ['洱海'] });
  expect(search.state).toMatchObject({ result: undefined, errorMessage: undefined });
});

test('a keyword given on opening is searched without its blanks; a blank one is not', async () => {
  const visit = search.init({ keyword: ' 维克 ' });
  server.find('维克');
  // Polled and not awaited through visit, which also waits for the popular keywords that are
  // released further down.
  await vi.waitFor(() =>
    expect(search.state).toMatchObject({ keyword: '维克', result: { value: { cnName: '维克' } } }),
  );
  // Typing changes the box alone; the result for the earlier keyword stays.
  search.updateKeyword('冰岛');
  server.recommend('');
  await visit;
  expect(search.state).toMatchObject({ keyword: '冰岛', result: { value: { cnName: '维克' } } });
  await search.init({ keyword: '  ' });
  expect(search.state).toMatchObject({ keyword: '', result: undefined, errorMessage: undefined });
});

test('each scope keeps its ten latest keywords, also of searches that failed', async () => {
  // After 湖0 to 湖10 the limit of ten has pushed out 湖0. Searching 湖5 again moves it to the front
  // without a second entry, so 湖10 follows it and 湖1 is last.
  const keywords = Array.from({ length: 11 }, (_, i) => `湖${i}`);
  for (const keyword of [...keywords, ' 湖5 ']) {
    server.fail(keyword.trim());
    await searchFor(keyword);
  }
  // The box keeps the blanks as typed, while the history holds the trimmed keyword.
  expect(search.state).toMatchObject({ errorMessage: '搜索失败，请稍候重试', keyword: ' 湖5 ' });
  const expected = ['湖5', '湖10', '湖9', '湖8', '湖7', '湖6', '湖4', '湖3', '湖2', '湖1'];
  expect(SearchStorage.getHistory()).toEqual(new Map([['default', expected]]));

  server.recommend('7');
  await search.init({ destUid: '7' });
  expect(currentHistory(search.state)).toEqual([]);
  server.find('Vík');
  await searchFor('Vík');
  expect(server.asked.at(-1)).toEqual({ destUid: '7', keyword: 'Vík' });
  // Clearing empties the list of destination 7 only; the default scope keeps its ten.
  await search.clearHistory();
  expect(JSON.parse(StorageUtil.getString('search_history') ?? '')).toEqual({ default: expected, 7: [] });
});

test('without a keyword nothing is asked, and the answer stays', async () => {
  server.find('冰岛');
  await searchFor('冰岛');
  // Blanks count as no keyword, so the one question recorded is the one for 冰岛.
  await searchFor('  ');
  expect(search.state).toMatchObject({ errorMessage: '请输入要搜索内容', result: { value: { cnName: '冰岛' } } });
  expect(server.asked).toHaveLength(1);
});

// A list in place of an object and cut-off JSON both give an empty history. In the last row the
// number 2 becomes text, and the entry that is no list is dropped. The brackets around __proto__
// make it an ordinary key; written plainly, it would set the prototype and be missing from the
// expected entries.
test.each([
  ['[["a"]]', {}],
  ['{"default":["冰', {}],
  ['{"1":["a",2],"2":"b","__proto__":["c"]}', { 1: ['a', '2'], ['__proto__']: ['c'] }],
])('a stored history of %s is read as far as it can be', async (stored, expected) => {
  await StorageUtil.setString('search_history', stored);
  expect([...SearchStorage.getHistory()]).toEqual(Object.entries(expected));
});
