import { expect, test, vi } from 'vitest';
import { ItineraryFeedNotifier } from './itinerary_feed';
import type { TripFeedItem } from './trip_feed_models';

const answer = (contents: string[], total?: number) => ({
  data: contents.map((content): TripFeedItem => ({ content, avatar: '' })),
  total,
  raw: undefined,
});
const getTripFeedScrollList = vi.fn(async () => answer([]));

test('the feed shows what has words, and keeps it when a later load fails', async () => {
  const feed = new ItineraryFeedNotifier({ getTripFeedScrollList }, '7');
  expect(feed.state.total).toBe(-1);
  getTripFeedScrollList.mockResolvedValueOnce(answer(['雪山太美了', ' ', 'null']));
  await feed.refresh();
  expect(feed.state).toMatchObject({ feedList: [{ content: '雪山太美了' }], total: 1, loading: false });

  getTripFeedScrollList.mockResolvedValueOnce(answer(['一', '二'], 12));
  await feed.refresh();
  expect(feed.state.total).toBe(12);

  getTripFeedScrollList.mockRejectedValueOnce(new Error('offline'));
  await feed.refresh();
  expect(feed.state).toMatchObject({ total: 12, loading: false, errorMessage: '加载动态失败' });
  expect(feed.state.feedList).toHaveLength(2);
});

test('one load at a time, and none without a trip', async () => {
  getTripFeedScrollList.mockClear();
  await new ItineraryFeedNotifier({ getTripFeedScrollList }, '').refresh();
  const feed = new ItineraryFeedNotifier({ getTripFeedScrollList }, '7');
  await Promise.all([feed.refresh(), feed.refresh()]);
  expect(getTripFeedScrollList).toHaveBeenCalledTimes(1);
});
