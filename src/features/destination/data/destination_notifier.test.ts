/*
 * Drives a DestinationNotifier through starts, switches, refreshes and filter changes, and checks
 * its state against a fake server. The names of the server's trips hold the destination, the upper
 * day bound (0 if there is none), the page and the place on it, so 'A-6-2-1' tells which request
 * it came from. Answers made with `later` are released in an order the test chooses, and `offline`
 * plays a dead network for one call or for the rest of a test. Each test gets a new notifier and
 * the server's default answers.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { ApiException } from '../../../network/api_exception';
import { answer, later, offline } from '../../../testing/answers';
import { freshDevice } from '../../../testing/device';
import { StorageUtil } from '../../../utils/storage_util';
import { toast } from '../../../utils/toast';
import type { DestinationApi, DestinationItineraryQuery } from './destination_api';
import { DestinationDetail, DestinationItinerary, ItineraryLabelTags } from './destination_models';
import { DestinationNotifier } from './destination_notifier';

/**
 * The article of its own tells the detail's articles from the top articles, which the server names
 * after the uid. An empty `own` gives a detail without articles.
 */
const detailOf = (countryUid: string, own = '自带攻略') =>
  DestinationDetail.fromJson({ countryUid, cnName: `目的地${countryUid}`, articleList: own ? [{ name: own }] : [] });
/**
 * Numbers start at 1, so 'stored' with a count of 2 gives 'stored1' and 'stored2'.
 */
const tripsOf = (name: string, count = 10) =>
  Array.from({ length: count }, (_, i) => {
    const uid = `${name}${i + 1}`;
    return DestinationItinerary.fromJson({ tripUid: uid, name: uid });
  });
const noTags = ItineraryLabelTags.fromJson({});

/** A server with 25 trips for every destination. Their names contain the filter and the page. */
const server = {
  loadCachedSnapshot: vi.fn<DestinationApi['loadCachedSnapshot']>(),
  getDestInfo: vi.fn(async (uid: string) => answer(detailOf(uid))),
  getDestTopArticles: vi.fn(async (uid: string) => answer([{ uid, name: `${uid}攻略` }])),
  searchItinerary: vi.fn(async ({ countryUid, pageNum, maxDay = 0 }: DestinationItineraryQuery) =>
    answer(tripsOf(`${countryUid}-${maxDay}-${pageNum}-`, pageNum < 3 ? 10 : 5), { total: 25 }),
  ),
  getItineraryLabelList: vi.fn(async () => answer(noTags)),
  getDestGroupChatNumbers: vi.fn(async () => answer(3)),
  getDestGroupChatRecords: vi.fn(async () => answer([{ content: '路况很好' }, { content: ' null ' }, {}])),
  getDestGroupList: vi.fn(async () => answer([{ wxGroupName: '1群' }])),
};

/**
 * An answer to `getDestInfo` that stays open until the test calls `give`.
 */
const detailAnswer = () => later<Awaited<ReturnType<typeof server.getDestInfo>>>();

let destination: DestinationNotifier;
const names = () => destination.state.itineraryList.map(trip => trip.name);
/**
 * Taken before any test changes a mock, so that the defaults can be put back after each reset.
 * `loadCachedSnapshot` has none and returns undefined, which means that nothing is stored.
 */
const defaults = new Map(Object.entries(server).map(([name, mock]) => [name, mock.getMockImplementation()]));

beforeEach(async () => {
  // The reset also clears one-time answers that an earlier test queued but did not use up.
  for (const [name, mock] of Object.entries(server)) mock.mockReset().mockImplementation(defaults.get(name) as never);
  await freshDevice();
  destination = new DestinationNotifier(server as unknown as DestinationApi);
});

describe('the first destination', () => {
  test('is that of the address, else the one chosen last, else the user must choose', async () => {
    // Asked for before there is a destination, and still waiting in the state after `init` has
    // found none.
    destination.requestScrollToItinerary();
    expect(await destination.init('  ')).toBe('requiresSelection');
    expect(destination.state).toMatchObject({ requiresSelection: true, countryUid: '', scrollToItinerary: true });

    await StorageUtil.setString('selected_dest', 'A');
    const loaded = destination.init(' ');
    // This call comes while the first is still loading. It joins that one instead of loading 'B',
    // so both end as ready and the server is asked for 'A' alone.
    expect(await destination.init('B')).toBe('ready');
    expect(await loaded).toBe('ready');
    expect(destination.state).toMatchObject({ countryUid: 'A', requiresSelection: false, status: 'loaded' });
    expect(server.getDestInfo.mock.calls).toEqual([['A']]);
  });
});

describe('another destination', () => {
  test('shows all that belongs to it, and is remembered', async () => {
    server.getItineraryLabelList.mockResolvedValue(answer({ ...noTags, labelPlay: ['环线'] }));
    await destination.switchDestination('A');
    // The top article replaces the one the detail brought. Of three chat records, the one with '
    // null ' and the one without content are dropped. Each group of tags gets 全部 in front, even an
    // empty one, so real tags start at index 1.
    expect(destination.state).toMatchObject({
      dest: { cnName: '目的地A', articleList: [{ name: 'A攻略' }] },
      chatGroupClientCount: 3,
      chatGroupFeedList: [{ content: '路况很好' }],
      itineraryTotal: 25,
      itineraryFilterTag: { labelCity: ['全部'], labelArea: ['全部'], labelPlay: ['全部', '环线'] },
      status: 'loaded',
      isNetworkPoor: false,
    });
    expect(StorageUtil.getString('selected_dest')).toBe('A');

    // Neither the destination already shown nor an empty uid starts a request.
    await destination.switchDestination('A');
    await destination.switchDestination('');
    expect(server.getDestInfo).toHaveBeenCalledTimes(1);
  });

  test('shows at once what is stored of it', async () => {
    await destination.switchDestination('A');
    server.loadCachedSnapshot.mockReturnValue({
      detail: detailOf('B'),
      topArticles: [],
      itineraryList: tripsOf('stored', 2),
      itineraryTotal: 2,
      itineraryTags: noTags,
    });
    // Detail and trips both fail, so what shows of them in the end can only come from the
    // snapshot.
    server.getDestInfo.mockImplementation(offline);
    server.searchItinerary.mockImplementation(offline);
    // Not awaited, so that the state can be checked before any answer is in.
    const loaded = destination.switchDestination('B');
    const stored = {
      countryUid: 'B',
      dest: { cnName: '目的地B', articleList: [{ name: '自带攻略' }] },
      itineraryTotal: 2,
    };
    // The chat count is back at 0: the 3 of the destination before must not show under the new
    // one.
    expect(destination.state).toMatchObject({ ...stored, status: 'loading', chatGroupClientCount: 0 });
    await loaded;
    // With something stored to show, a failed load ends as loaded with the network hint, not as
    // failed.
    expect(destination.state).toMatchObject({ ...stored, status: 'loaded', isNetworkPoor: true });
    expect(names()).toEqual(['stored1', 'stored2']);
  });

  test('ignores late answers to earlier visits, even when the user returns to the first one', async () => {
    // The third visit is answered first, then the first, then the second. The first and third
    // share the uid 'A', so comparing uids could not tell them apart; `enName` reveals whose
    // answer won.
    const late = [detailAnswer(), detailAnswer(), detailAnswer()] as const;
    for (const { promise } of late) server.getDestInfo.mockReturnValueOnce(promise);
    const visits = ['A', 'B', 'A'].map(uid => destination.switchDestination(uid));
    late[2].give(answer({ ...detailOf('A'), enName: 'new' }));
    await visits[2];
    late[0].give(answer({ ...detailOf('A'), enName: 'old' }));
    late[1].give(answer(detailOf('B')));
    await Promise.all(visits);
    expect(destination.state).toMatchObject({ countryUid: 'A', dest: { enName: 'new' }, status: 'loaded' });
    // The trips were asked for once, so the two outdated visits did not go on to load theirs.
    expect(server.searchItinerary).toHaveBeenCalledTimes(1);
  });
});

describe('a destination that the server does not give out', () => {
  // A normal answer whose detail has an empty uid: the server replied, but knows no such
  // destination.
  const nothing = answer(DestinationDetail.fromJson({}));
  // The first case resolves with an empty detail and gets the app's own text. The second rejects
  // with a code from the server, whose message is shown as it is.
  test.each([
    ['has no such destination', async () => nothing, '没有找到这个目的地'],
    ['refuses it', () => Promise.reject(new ApiException('目的地已下线', { code: 500 })), '目的地已下线'],
  ])('leaves the one chosen before when the server %s', async (_, ask, reason) => {
    await destination.switchDestination('A');
    // Fails once only, so that the way back to 'A' meets a server that answers normally.
    server.getDestInfo.mockImplementationOnce(ask);
    await destination.switchDestination('B');
    expect(toast.state.shown?.text).toBe(reason);
    expect(destination.state).toMatchObject({ countryUid: 'A', dest: { cnName: '目的地A' }, status: 'loaded' });
    expect(StorageUtil.getString('selected_dest')).toBe('A');
  });

  test('makes the user choose another when it was the chosen one itself', async () => {
    await destination.switchDestination('A');
    // Stays in force for the whole test. The refused destination is the current one, so there is
    // none to go back to.
    server.getDestInfo.mockResolvedValue(nothing);
    await destination.refreshCurrent();
    expect(destination.state).toMatchObject({ countryUid: '', requiresSelection: true });
  });
});

describe('with a poor network', () => {
  test('a destination is chosen for the next start only once it has come', async () => {
    await destination.switchDestination('A');
    server.getDestInfo.mockImplementationOnce(offline);
    await destination.switchDestination('B');
    // Unlike a refusal, a dead network does not lead back to 'A': the user stays on 'B' and can
    // try again. The remembered uid changes only after the refresh has brought the detail.
    expect(destination.state).toMatchObject({ countryUid: 'B', status: 'failed' });
    expect(StorageUtil.getString('selected_dest')).toBe('A');
    await destination.refreshCurrent();
    expect(StorageUtil.getString('selected_dest')).toBe('B');
  });

  test('if the top articles fail, the destination shows its own articles, and the network hint stays', async () => {
    // The detail itself arrives, so the hint must come from the failed articles and must not be
    // cleared by the requests that succeed.
    server.getDestTopArticles.mockImplementation(offline);
    await destination.switchDestination('A');
    expect(destination.state).toMatchObject({
      dest: { cnName: '目的地A', articleList: [{ name: '自带攻略' }] },
      isNetworkPoor: true,
    });
  });

  test('a refresh keeps what shows, and asks for the chat only when there was none', async () => {
    await destination.switchDestination('A');
    const before = destination.state;
    // An empty detail with code -1 comes from the device, not the server. It must neither replace
    // what shows nor pass for a destination that does not exist, as the same detail with a normal
    // code would.
    server.getDestInfo.mockResolvedValue(answer(detailOf('', ''), { code: -1 }));
    server.getDestTopArticles.mockResolvedValue(answer([], { code: -1 }));
    server.searchItinerary.mockImplementation(offline);
    const refreshed = destination.refreshCurrent();
    // The status does not fall back to loading, since there is content that would otherwise give
    // way to a loading view.
    expect(destination.state.status).toBe('loaded');
    await refreshed;
    expect(destination.state).toEqual({ ...before, isNetworkPoor: true, itineraryError: expect.any(Error) });
    // The one call is from the first load. It brought a count of 3, so the refresh has no need to
    // ask again.
    expect(server.getDestGroupChatNumbers).toHaveBeenCalledTimes(1);
  });

  test('a refresh after a failed first load shows that it loads', async () => {
    server.getDestInfo.mockImplementationOnce(offline);
    await destination.switchDestination('A');
    const refreshed = destination.refreshCurrent();
    expect(destination.state.status).toBe('loading');
    await refreshed;
    expect(destination.state).toMatchObject({ dest: { cnName: '目的地A' }, status: 'loaded' });
  });
});

describe('the trips', () => {
  // A filter takes two steps: choosing a number of days only marks it, and `execItineraryFilter`
  // applies it. Choice 1 is sent with `maxDay` 6, choice 4 with `minDay` 16 and no upper bound.
  const confirm = (dayFilter: number) => {
    destination.selectItineraryFilterDayNum(dayFilter);
    return destination.execItineraryFilter();
  };
  // Every test here starts with the first page of 'A' loaded: 10 of 25 trips, after one call of
  // `searchItinerary`.
  beforeEach(() => destination.switchDestination('A'));

  test('come page by page until all are there; a failed page is asked for again', async () => {
    server.searchItinerary.mockImplementationOnce(offline);
    await destination.getMoreItinerary();
    // The page number stays at 1, so the next call asks for page 2 again instead of skipping it.
    expect(destination.state).toMatchObject({ itineraryPageNum: 1, itineraryGettingMore: false });
    // Two of the four calls load pages 2 and 3; the others find all 25 trips there and send
    // nothing. With the first page and the failed attempt that makes four requests.
    for (let i = 0; i < 4; i++) await destination.getMoreItinerary();
    expect([names().length, new Set(names()).size, names()[24]]).toEqual([25, 25, 'A-0-3-5']);
    expect(server.searchItinerary).toHaveBeenCalledTimes(4);
  });

  test('are filtered by days and by tags in the order in which they were chosen', async () => {
    server.getItineraryLabelList.mockResolvedValue(
      answer({ labelCity: ['伊宁'], labelArea: ['北疆', '南疆'], labelPlay: ['环线'] }),
    );
    // The notifier got its tags with the first load, so it needs a refresh to see the new ones.
    await destination.refreshCurrent();
    // Indexes count 全部 as 0, so 2 in the areas is 南疆 and 1 is 北疆. Choosing the city a second time
    // takes it back. The request lists areas before play although play was chosen first; within
    // the areas, the order of choice holds.
    destination.selectItineraryTag(1, 'play');
    destination.selectItineraryTag(2, 'area');
    destination.selectItineraryTag(1, 'area');
    destination.selectItineraryTag(1, 'city');
    destination.selectItineraryTag(1, 'city');
    await confirm(4);
    expect(server.searchItinerary.mock.lastCall?.[0]).toEqual({
      countryUid: 'A',
      pageNum: 1,
      pageSize: 10,
      minDay: 16,
      maxDay: undefined,
      labelList: ['南疆', '北疆', '环线'],
    });
    // Index 0 is 全部 and empties the choice of its group.
    destination.selectItineraryTag(0, 'area');
    expect(destination.state.itineraryFilterArea).toEqual([]);
  });

  test('follow a filter that was confirmed while they were loading', async () => {
    // Left running on purpose, so that the filter is confirmed while this request is open. If its
    // answer won, the names would begin with 'A-0-'.
    const first = destination.getItinerary();
    await confirm(1);
    await first;
    expect([names()[0], destination.state.itineraryLoading]).toEqual(['A-6-1-1', false]);
  });

  test('of two filters never mix', async () => {
    server.searchItinerary.mockImplementationOnce(offline);
    await confirm(1);
    // The new filter is confirmed but its request failed, so the old trips still show.
    expect(names()[0]).toBe('A-0-1-1');
    // Must start the new filter at page 1 and replace the old trips. Page 2 added below them would
    // mix the two filters.
    await destination.getMoreItinerary();
    expect([names().length, names()[0]]).toEqual([10, 'A-6-1-1']);

    destination.selectItineraryFilterDayNum(2); // chosen, but not confirmed
    // Goes on with the confirmed filter, so page 2 also has 6 as its upper bound. The refresh does
    // not pick up the mere choice either.
    await destination.getMoreItinerary();
    await destination.refreshCurrent();
    expect([names().length, names()[0], names()[10]]).toEqual([20, 'A-6-1-1', 'A-6-2-1']);
  });

  test('go on where they were after a failed refresh', async () => {
    // Two pages are there before the reload fails. The next page must then be 3: starting again
    // from 2 would show trips twice.
    await destination.getMoreItinerary();
    server.searchItinerary.mockImplementationOnce(offline);
    await destination.getItinerary();
    await destination.getMoreItinerary();
    expect([names().length, names()[20]]).toEqual([25, 'A-0-3-1']);
  });

  test('drop a further page that comes after they were loaded anew, or for another destination', async () => {
    // The second move starts where the first ended, with the first page of 'A'.
    const moves = [() => destination.getItinerary(), () => destination.switchDestination('B')];
    for (const move of moves) {
      const late = later<Awaited<ReturnType<typeof server.searchItinerary>>>();
      // Holds back the further page only; the requests of `move` get the normal answers.
      server.searchItinerary.mockReturnValueOnce(late.promise);
      const more = destination.getMoreItinerary();
      await move();
      late.give(answer(tripsOf('late'), { total: 25 }));
      await more;
      // Ten trips of page 1 and no more: the late page, whose names begin with 'late', was
      // dropped.
      expect([names().length, names()[9]]).toEqual([10, `${destination.state.countryUid}-0-1-10`]);
    }
  });
});

test('the prompt to join a chat group comes after the guide was read, until it is refused for good', async () => {
  await destination.switchDestination('A');
  expect(destination.state.joinWxGroupPrompt).toBe(false);
  // Set after the first check and picked up when the next destination loads.
  await StorageUtil.setBool('dest_user_guide_read', true);
  await destination.switchDestination('B');
  expect(destination.state).toMatchObject({ joinWxGroupPrompt: true, chatGroupList: [{ wxGroupName: '1群' }] });
  // True refuses the prompt for good. Doing so twice must not store the destination twice, and the
  // list holds 'B' alone because the refusal counts per destination.
  for (let i = 0; i < 2; i++) await destination.closeWxGroupPrompt(true);
  await destination.refreshCurrent();
  expect(destination.state.joinWxGroupPrompt).toBe(false);
  expect(StorageUtil.getStringList('hide_join_wx_group_prompt')).toEqual(['B']);
});
