import { beforeEach, expect, test, vi } from 'vitest';
import { PagedList, type Pages, pagesIn } from './paged_list';

interface Comments {
  commentList: readonly string[];
  total: number;
  pageNum: number;
  loading: boolean;
  loadingMore: boolean;
}

let state: Comments;
let list: PagedList<string, string>;
/** 25 comments to each keyword, 10 a page: "a1" to "a25". */
const page = (keyword: string, pageNum: number, total = 25) => ({
  data: Array.from({ length: Math.min(10, 25 - 10 * (pageNum - 1)) }, (_, i) => `${keyword}${10 * pageNum - 9 + i}`),
  total,
});
const ask = vi.fn(
  async (pageNum: number, keyword: string): Promise<{ data: string[]; total?: number; code?: number }> =>
    page(keyword, pageNum),
);
const shown = () => [state.commentList.length, state.commentList[0], state.commentList.at(-1), state.pageNum];

beforeEach(() => {
  ask.mockReset().mockImplementation(async (pageNum, keyword) => page(keyword, pageNum));
  state = { commentList: [], total: 0, pageNum: 1, loading: false, loadingMore: false };
  const record = {
    read: () => state,
    write: (change: Partial<Comments>) => {
      state = { ...state, ...change };
    },
  };
  list = new PagedList({
    ...pagesIn<Comments, string>(record, {
      items: 'commentList',
      total: 'total',
      pageNum: 'pageNum',
      loading: 'loading',
      loadingMore: 'loadingMore',
    }),
    ask,
    query: 'a',
  });
});

test('pages follow each other until all items are there', async () => {
  const first = list.load();
  expect(state).toMatchObject({ loading: true });
  expect(await Promise.all([first, list.load(), list.next()])).toEqual([true, true, undefined]);
  expect(shown()).toEqual([10, 'a1', 'a10', 1]);
  const second = list.next();
  expect(state).toMatchObject({ loading: false, loadingMore: true });
  expect(await Promise.all([second, list.next()])).toEqual([true, undefined]);
  for (let i = 0; i < 2; i++) await list.next();
  expect([...shown(), state.loadingMore]).toEqual([25, 'a1', 'a25', 3, false]);
  expect(ask).toHaveBeenCalledTimes(3);
});

test.each([
  ['counts too many', 60, 10],
  ['tells no number', -1, 10],
  ['counts none where there are some', 0, 10],
])('an empty page ends the list of a server that %s', async (_, total, length) => {
  ask.mockResolvedValueOnce(page('a', 1, total)).mockResolvedValueOnce({ data: [], total });
  await list.load();
  for (let i = 0; i < 2; i++) await list.next();
  expect(state).toMatchObject({ total: length, pageNum: 2 });
  expect(ask).toHaveBeenCalledTimes(2);
});

test('an item that a new one has moved to the next page shows only once', async () => {
  await list.load();
  ask.mockResolvedValueOnce({ data: ['a10', 'a11'], total: 12 });
  await list.next();
  expect(state.commentList.slice(8)).toEqual(['a9', 'a10', 'a11']);
});

test('after a deletion no item is missing, although the server has moved the next ones up', async () => {
  await list.load();
  await list.next();
  list.remove(item => item === 'a5');
  const all = Array.from({ length: 25 }, (_, i) => `a${i + 1}`).filter(item => item !== 'a5');
  ask.mockImplementation(async pageNum => ({ data: all.slice((pageNum - 1) * 10, pageNum * 10), total: 24 }));
  for (let i = 0; i < 3; i++) await list.next();
  expect(state.commentList).toEqual(all);
  expect(ask.mock.calls.map(([pageNum]) => pageNum)).toEqual([1, 2, 2, 3]);
});

test.each([
  ['fails', () => ask.mockRejectedValueOnce(new Error('500'))],
  ['comes from a stored copy', () => ask.mockResolvedValueOnce({ ...page('old', 2), code: -1 })],
])('a page that %s changes nothing, and is asked for again', async (_, fail) => {
  await list.load();
  for (const load of [() => list.next(), () => list.load(), () => list.renew()]) {
    fail();
    await expect(load()).rejects.toThrow();
    expect([...shown(), state.loading, state.loadingMore]).toEqual([10, 'a1', 'a10', 1, false, false]);
  }
  await list.next();
  expect(shown()).toEqual([20, 'a1', 'a20', 2]);
});

test('a stored copy is better than nothing', async () => {
  ask.mockResolvedValueOnce({ ...page('old', 1), code: -1 });
  await expect(list.load()).rejects.toThrow();
  expect([...shown(), state.loading]).toEqual([10, 'old1', 'old10', 1, false]);
});

test('an answer is ignored if a newer load or another query has begun meanwhile', async () => {
  await list.load();
  const late = [list.next(), list.load('b'), list.load('c')];
  expect(await Promise.all(late)).toEqual([undefined, undefined, true]);
  expect([...shown(), state.loadingMore]).toEqual([10, 'c1', 'c10', 1, false]);
  const left = list.next();
  list.reset('d');
  expect([await left, ...shown(), state.loadingMore]).toEqual([undefined, 10, 'c1', 'c10', 1, false]);
});

test('pages of two queries never mix', async () => {
  await list.load();
  ask.mockRejectedValueOnce(new Error('500'));
  await expect(list.load('b')).rejects.toThrow();
  expect(shown()).toEqual([10, 'a1', 'a10', 1]);
  await list.next();
  expect(shown()).toEqual([10, 'b1', 'b10', 1]);
});

test.each([
  ['keeps the later pages', 25, ['new', 'a2', 20, 'a20', 2]],
  ['starts anew when the number of items has changed', 26, ['new', 'a2', 10, 'a10', 1]],
])('a quiet renewal %s', async (_, total, expected) => {
  await list.load();
  await list.next();
  ask.mockResolvedValueOnce({ data: ['new', ...page('a', 1).data.slice(1)], total });
  const renewal = list.renew();
  expect(state.loading).toBe(false);
  await renewal;
  const { commentList, pageNum } = state;
  expect([...commentList.slice(0, 2), commentList.length, commentList.at(-1), pageNum]).toEqual(expected);
});

test('a record that has `hasMore` keeps the total of the server', async () => {
  let pages: Pages<string> = {
    ...page('a', 1, 60),
    items: ['a1'],
    pageNum: 1,
    loading: false,
    loadingMore: false,
    hasMore: true,
  };
  const plain = new PagedList<string>({
    read: () => pages,
    write: change => {
      pages = { ...pages, ...change };
    },
    ask: async () => ({ data: [] }),
  });
  await plain.next();
  expect(pages).toMatchObject({ items: ['a1'], total: 60, hasMore: false });
});
