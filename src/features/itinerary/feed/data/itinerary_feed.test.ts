/*
 * Checks the loading of the latest messages against a mocked API: which messages are kept, where
 * the total comes from, and when a request is made. Both tests share one mock, so its calls add up
 * unless they are cleared.
 */
import { expect, test, vi } from 'vitest';
import { ItineraryFeedNotifier } from './itinerary_feed';
import type { TripFeedItem } from './trip_feed_models';

/**
 * Without `total` the notifier has to count the messages itself.
 */
const answer = (contents: string[], total?: number) => ({
  data: contents.map((content): TripFeedItem => ({ content, avatar: '' })),
  total,
  raw: undefined,
});
const getTripFeedScrollList = vi.fn(async () => answer([]));

test('the feed shows only messages with a text, and keeps them if a later load fails', async () => {
  const feed = new ItineraryFeedNotifier({ getTripFeedScrollList }, '7');
  // A blank text and the word "null" do not count as texts, so one message of three is left and
  // the total is 1.
  getTripFeedScrollList.mockResolvedValueOnce(answer(['雪山太美了', ' ', 'null']));
  await feed.refresh();
  expect(feed.state).toMatchObject({ status: 'loaded', value: { feedList: [{ content: '雪山太美了' }], total: 1 } });

  getTripFeedScrollList.mockResolvedValueOnce(answer(['一', '二'], 12));
  await feed.refresh();
  expect(feed.state.value?.total).toBe(12);

  getTripFeedScrollList.mockRejectedValueOnce(new Error('offline'));
  await feed.refresh();
  expect(feed.state).toMatchObject({ status: 'failed', value: { feedList: [{}, {}], total: 12 } });
});

test('one load at a time, and none without a trip', async () => {
  // The first test has already called the mock three times.
  getTripFeedScrollList.mockClear();
  // This load must not reach the API, so the single call below belongs to the other feed.
  await new ItineraryFeedNotifier({ getTripFeedScrollList }, '').refresh();
  const feed = new ItineraryFeedNotifier({ getTripFeedScrollList }, '7');
  await Promise.all([feed.refresh(), feed.refresh()]);
  expect(getTripFeedScrollList).toHaveBeenCalledTimes(1);
});
