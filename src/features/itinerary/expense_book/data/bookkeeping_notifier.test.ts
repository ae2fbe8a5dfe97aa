import { beforeEach, expect, test, vi } from 'vitest';
import { onNewMessage } from '../../../../navigation/error_toasts';
import { removeLogin } from '../../../../services/stored_login';
import { answer, later, offline } from '../../../../testing/answers';
import { freshDevice, logInAs } from '../../../../testing/device';
import { dayText, today } from '../../../../utils/calendar_day';
import { TripDetail } from '../../trip/data/trip_models';
import type { BookkeepingApi } from './bookkeeping_api';
import { BookkeepingItem } from './bookkeeping_models';
import { BookkeepingNotifier } from './bookkeeping_notifier';

const source = {
  sourceType: 'trip',
  sourceUid: 'A',
  sourceName: '',
  coverImage: '',
  notMine: false,
};
const currencies = ['CNY', 'EUR', 'VND'].map(val => ({ val, label: val, symbol: val }));
const lunch = BookkeepingItem.fromJson({ uid: '1', type: 'food', val: 1250, currency: 'VND', rate: 0.00028 });

/** What the server has. */
let server: { settlementCurrency: string; bookkeepingList: BookkeepingItem[] };
async function store(bill: BookkeepingItem) {
  const others = server.bookkeepingList.filter(({ uid }) => uid !== bill.uid);
  server.bookkeepingList = [{ ...bill, uid: bill.uid || `${others.length + 1}` }, ...others];
}
/** The server stores the bill, but its answer is lost. */
async function storeUnheard(bill: BookkeepingItem) {
  await store(bill);
  throw new Error('no answer');
}

const books = {
  getBookkeepingCurrencyList: vi.fn(async () => answer(currencies)),
  getBookkeepingDetail: vi.fn(async () => answer({ ...server })),
  getBookkeepingExchangeRate: vi.fn(async () => answer({ rate: 0.128 })),
  editBookkeeping: vi.fn(async (bill: BookkeepingItem, _book: { sourceUid: string }) => store(bill)),
  deleteBookkeeping: vi.fn(async () => {}),
  updateBookkeepingExchangeRate: vi.fn(async () => {}),
  updateBookkeepingSettlementCurrency: vi.fn(async () => {}),
};
const copyToMyTrip = vi.fn(async () => 'copy');
const getTripMainDetail = vi.fn(async () => answer(TripDetail.fromJson({ uid: 'A', type: 3, diy: true })));

const opened = (args = source) =>
  new BookkeepingNotifier(args, books as unknown as BookkeepingApi, { copyToMyTrip, getTripMainDetail });
async function loaded(args = source) {
  const book = opened(args);
  await book.load();
  return book;
}
function type(book: BookkeepingNotifier, keys: string) {
  for (const key of keys) book.keyboardTap(key);
}
const saved = () => books.editBookkeeping.mock.calls.map(([{ val, currency, rate }]) => [val, currency, rate]);

beforeEach(async () => {
  vi.resetAllMocks();
  server = { settlementCurrency: 'EUR', bookkeepingList: [lunch] };
  await freshDevice();
  await logInAs(1);
});

test('a bill is saved with the exact rate of its own currency, also if the rate comes late', async () => {
  const book = await loaded();
  type(book, '50');
  const [first, second] = [later<{ data: { rate: number } }>(), later<{ data: { rate: number } }>()];
  books.getBookkeepingExchangeRate.mockReturnValueOnce(first.promise as never);
  books.getBookkeepingExchangeRate.mockReturnValueOnce(second.promise as never);
  book.updateBillCurrency('CNY');
  book.updateBillCurrency('VND');
  const isSaved = book.submitForm();
  first.give({ data: { rate: 0.128 } });
  second.give({ data: { rate: 0.000036 } });
  expect(await isSaved).toBe(true);
  expect(saved()).toEqual([[5000, 'VND', 0.000036]]);
  expect(book.state).toMatchObject({ activeTab: 'bills', form: { amount: '0.00', currency: 'EUR' } });
});

test('without a rate nothing is saved, until one is typed', async () => {
  const book = await loaded();
  type(book, '5');
  books.getBookkeepingExchangeRate.mockImplementation(offline);
  book.updateBillCurrency('CNY');
  expect(await book.submitForm()).toBe(false);
  expect(book.state).toMatchObject({ errorMessage: '汇率获取失败', form: { rate: { text: '0' } } });
  expect(await book.submitForm()).toBe(false);
  expect(book.state.errorMessage).toBe('请输入有效汇率');

  book.updateBillCurrency('CNY'); // asks again
  book.focusKeyboardField('rate');
  type(book, '0.12');
  expect(await book.submitForm()).toBe(true);
  expect(saved()).toEqual([[500, 'CNY', 0.12]]);
});

test('a stored rate stays as it is until its text is edited', async () => {
  const book = await loaded();
  book.editItem('1');
  expect(book.state.form).toMatchObject({ amount: '12.5', rate: { text: '0.0003' } });
  await book.submitForm();
  book.editItem('1');
  book.focusKeyboardField('rate');
  book.keyboardTap('delete');
  type(book, '5');
  await book.submitForm();
  expect(saved()).toEqual([
    [1250, 'VND', 0.00028],
    [1250, 'VND', 0.0005],
  ]);
});

test.each<[string, (book: BookkeepingNotifier) => void, Partial<BookkeepingItem>, Partial<BookkeepingItem>]>([
  ['another note', book => book.changeForm({ desc: '面' }), { val: 62000, type: 'hotel' }, { desc: '面' }],
  [
    'another note, and the friend did so, too',
    book => book.changeForm({ desc: '面' }),
    { desc: '汤', currency: 'EUR', rate: 1 },
    { desc: '面' },
  ],
  ['another amount', book => type(book, '5'), { rate: 0.0003, spentAt: '2027-03-06' }, { val: 1255 }],
  ['another amount, and the friend did so, too', book => type(book, '5'), { val: 900, rate: 0.0003 }, { val: 1255 }],
  [
    'another amount, and the friend chose another currency',
    book => type(book, '5'),
    { currency: 'EUR', rate: 1 },
    { val: 1255, currency: 'VND', rate: lunch.rate },
  ],
  ['another category', book => book.changeForm({ type: 'fuel' }), { type: 'hotel', desc: '汤' }, { type: 'fuel' }],
])(
  'when a friend has changed the same bill, those changes stay if the user enters %s',
  async (_, change, theirs, mine) => {
    const before = { ...lunch, spentAt: '2027-03-05' };
    server.bookkeepingList = [before];
    const book = await loaded();
    book.editItem('1');
    change(book);
    server.bookkeepingList = [{ ...before, ...theirs }];
    await book.submitForm();
    expect(server.bookkeepingList).toEqual([{ ...before, ...theirs, ...mine }]);
  },
);

test('an amount typed before the book is loaded gets the book’s currency, and is saved once the user has seen that', async () => {
  const book = opened();
  books.getBookkeepingDetail.mockImplementationOnce(offline);
  await book.load();
  expect(book.state).toMatchObject({ status: 'failed', errorMessage: '账单加载失败', settlementCurrency: '' });
  type(book, '100');
  expect(await book.submitForm()).toBe(false);
  expect(book.state).toMatchObject({ status: 'loaded', form: { amount: '100', currency: 'EUR' } });
  expect(await book.submitForm()).toBe(true);
  expect(saved()).toEqual([[10000, 'EUR', 1]]);
});

test.each([
  ['a swipe and back by tap', [['bills', true], ['add']], '5'],
  [
    'a swipe and back by swipe',
    [
      ['bills', true],
      ['add', true],
    ],
    '5',
  ],
  ['a swipe, back, and a tap on the same tab', [['bills', true], ['add'], ['add']], '0.00'],
  ['a swipe and a tap on the bills', [['bills', true], ['bills'], ['add']], '0.00'],
  ['a tap and back', [['bills'], ['add']], '0.00'],
] as const)('is the typed amount still there after %s', async (_, moves, amount) => {
  const book = await loaded();
  type(book, '5');
  for (const [tab, isSwipe] of moves) book.switchTab(tab, { isSwipe });
  expect(book.state.form.amount).toBe(amount);
});

test.each([
  ['is gone after a look at the list and back by tap', '', false, '0.00'],
  ['is gone after a look at the list and back by swipe', '', true, '0.00'],
  ['is gone after a change, a look at the list and back by tap', '5', false, '0.00'],
  ['is still there after a change, a look at the list and back by swipe', '5', true, '12.55'],
])('so that no new bill is written over it, an old one %s', async (_, keys, isSwipe, amount) => {
  const book = await loaded();
  book.editItem('1');
  type(book, keys);
  book.switchTab('bills', { isSwipe: true });
  book.switchTab('add', { isSwipe });
  expect(book.state.form.amount).toBe(amount);
});

test('what is typed waits for a login of the same user, and no other user finds it', async () => {
  const book = await loaded();
  type(book, '7');
  await removeLogin();
  expect(book.state.bookkeepingList).toEqual([]);
  await logInAs(1);
  await vi.waitFor(() => expect(book.state.status).toBe('loaded'));
  expect(book.state.form.amount).toBe('7');
  await logInAs(2);
  expect(book.state.form.amount).toBe('0.00');
  expect(opened().state.form.amount).toBe('0.00');
});

test('a half-written bill comes back after the app was killed, but not after the book was closed', async () => {
  const book = await loaded({ ...source, sourceUid: 'B' });
  type(book, '8');
  book.updateBillCurrency('CNY');
  await vi.waitFor(() => expect(book.state.isRateLoading).toBe(false));
  expect(opened().state.form.amount).toBe('0.00'); // not the bill of the other trip
  const again = await loaded({ ...source, sourceUid: 'B' });
  expect(again.state.form).toEqual(book.state.form);
  again.dispose();
  expect(opened({ ...source, sourceUid: 'B' }).state.form.amount).toBe('0.00');
});

test('a bill that could not be saved waits in the book, until the user throws it away', async () => {
  let book = await loaded();
  type(book, '8');
  books.editBookkeeping.mockImplementationOnce(offline);
  expect(await book.submitForm()).toBe(false);
  for (let i = 0; i < 2; i++) {
    book.dispose();
    book = await loaded();
    expect(book.state.form.amount).toBe('8');
  }
  book.switchTab('add');
  book.dispose();
  expect(opened().state.form.amount).toBe('0.00');
});

test('a bill without an amount does not wait, also if it could not be saved', async () => {
  const book = await loaded();
  type(book, '8');
  books.editBookkeeping.mockImplementationOnce(offline);
  await book.submitForm();
  book.keyboardTap('delete');
  book.dispose();
  expect(opened().state.activeTab).toBeUndefined();
});

test.each([
  ['the book was closed', true],
  ['the app was killed', false],
])('a new bill is not written over an old one whose change could not be saved before %s', async (_, isClosed) => {
  let book = await loaded();
  book.editItem('1');
  type(book, '5');
  books.editBookkeeping.mockImplementationOnce(offline);
  expect(await book.submitForm()).toBe(false);
  if (isClosed) book.dispose();
  book = await loaded();
  type(book, '8');
  expect(await book.submitForm()).toBe(true);
  expect(server.bookkeepingList).toMatchObject([{ val: 800 }, { val: 1250 }]);
});

test('the next bill is saved, too, while the book still loads after the last one', async () => {
  const book = await loaded();
  books.editBookkeeping.mockImplementationOnce(async bill => {
    books.getBookkeepingDetail.mockReturnValueOnce(later<never>().promise);
    return store(bill);
  });
  type(book, '7');
  expect(await book.submitForm()).toBe(true);
  type(book, '8');
  expect(await book.submitForm()).toBe(true);
  expect(saved().map(([amount]) => amount)).toEqual([700, 800]);
});

test.each([
  ['works, the book shows', 'loaded'],
  ['fails, the old rates do not show', 'failed'],
])('if another load begins after the book got another currency and %s', async (_, status) => {
  const book = await loaded();
  const first = later<never>();
  books.getBookkeepingDetail.mockReturnValueOnce(first.promise);
  const isChanged = book.updateSettlementCurrency('CNY');
  await vi.waitFor(() => expect(books.getBookkeepingDetail).toHaveBeenCalledTimes(2));
  if (status === 'failed') books.getBookkeepingDetail.mockImplementationOnce(offline);
  await book.load();
  first.fail(new Error('too late'));
  expect([await isChanged, book.state.status]).toEqual([true, status]);
});

/** The bills that were added, as amount, currency and rate. */
const added = () =>
  server.bookkeepingList.filter(({ uid }) => uid !== '1').map(({ val, currency, rate }) => [val, currency, rate]);
/** Types an 8 and tries to save: the bill arrives, but the answer is lost. */
async function saveUnheard(book: BookkeepingNotifier) {
  type(book, '8');
  books.editBookkeeping.mockImplementationOnce(async bill => {
    books.getBookkeepingDetail.mockImplementationOnce(offline);
    return storeUnheard(bill);
  });
  expect(await book.submitForm()).toBe(false);
}

test('a bill whose answer was lost counts as saved if the book has it', async () => {
  const book = await loaded();
  type(book, '8');
  books.editBookkeeping.mockImplementationOnce(storeUnheard);
  expect(await book.submitForm()).toBe(true);
  expect(added()).toEqual([[800, 'EUR', 1]]);
});

test.each([
  ['is in the book once after another try', true, false, '', [800]],
  ['is changed by the next try', true, false, '5', [8500]],
  ['is in the book once if it is typed again before the page shows it', false, true, '8', [800]],
  ['is joined by another one if it is typed again after the page has shown it', true, true, '8', [800, 800]],
  ['does not get in the way of another bill', false, true, '9', [900, 800]],
])('a bill that was saved although its answer was lost %s', async (_, isRestart, isAnew, keys, expected) => {
  let book = await loaded();
  await saveUnheard(book);
  if (isRestart) {
    book.dispose();
    book = await loaded();
  }
  if (isAnew) book.switchTab('add');
  type(book, keys);
  const shown: number[] = [];
  book.subscribe(() => shown.push(book.state.bookkeepingList.length));
  expect(await book.submitForm()).toBe(true);
  expect(added().map(([amount]) => amount)).toEqual(expected);
  expect(Math.max(...shown)).toBe(server.bookkeepingList.length);
});

test('if the change of such a bill fails, it waits for the next time, too', async () => {
  let book = await loaded();
  await saveUnheard(book);
  type(book, '5');
  books.editBookkeeping.mockImplementationOnce(offline);
  expect(await book.submitForm()).toBe(false);
  book = await loaded(); // the app was killed
  expect(await book.submitForm()).toBe(true);
  expect(added().map(([amount]) => amount)).toEqual([8500]);
});

test('a change whose answer was lost can be taken back', async () => {
  const book = await loaded();
  book.editItem('1');
  await saveUnheard(book);
  expect(server.bookkeepingList).toMatchObject([{ val: 1258 }]);
  book.keyboardTap('delete');
  expect(await book.submitForm()).toBe(true);
  expect(server.bookkeepingList).toMatchObject([{ val: 1250 }]);
});

test('if a bill could not be saved, an equal one of a friend does not count as that bill', async () => {
  const book = await loaded();
  type(book, '8');
  books.editBookkeeping.mockImplementationOnce(offline);
  await store({ ...lunch, uid: '', val: 800, currency: 'EUR', rate: 1, spentAt: dayText(today()) });
  expect(await book.submitForm()).toBe(false);
  expect(await book.submitForm()).toBe(true);
  expect(added().map(([amount]) => amount)).toEqual([800, 800]);
});

test('if a friend has deleted the bill that is being changed, the page says so, and the next try adds it again', async () => {
  const book = await loaded();
  book.editItem('1');
  type(book, '5');
  server.bookkeepingList = [];
  expect([await book.submitForm(), book.state.errorMessage]).toEqual([false, '账单已被删除，再点一次将重新添加']);
  expect(saved()).toEqual([]);
  expect(await book.submitForm()).toBe(true);
  expect(server.bookkeepingList).toMatchObject([{ val: 1255, currency: 'VND' }]);
});

test('if a friend has changed the book’s currency, a bill is saved with the rate for the new one', async () => {
  const book = await loaded();
  type(book, '1000');
  server.settlementCurrency = 'CNY';
  expect(await book.submitForm()).toBe(true);
  expect(added()).toEqual([[100000, 'EUR', 0.128]]);

  const rates = (await book.findRates()) ?? [];
  server.settlementCurrency = 'VND';
  expect(await book.updateRates(rates)).toBe(false);
  expect(books.updateBookkeepingExchangeRate).not.toHaveBeenCalled();
});

test.each([
  ['first try to save the amount', '', '2027-03-06'],
  ['last try if the user has typed another amount since', 'x9', '2027-03-07'],
])('a date that nobody chose is the day of the %s', async (_, keys, day) => {
  vi.setSystemTime('2027-03-05T12:00');
  const book = await loaded();
  books.editBookkeeping.mockImplementationOnce(offline).mockImplementationOnce(offline);
  expect(await book.submitForm()).toBe(false); // the form is empty
  vi.setSystemTime('2027-03-06T12:00');
  type(book, '8');
  expect(await book.submitForm()).toBe(false);
  vi.setSystemTime('2027-03-07T12:00');
  for (const key of keys) book.keyboardTap(key === 'x' ? 'delete' : key);
  expect(await book.submitForm()).toBe(true);
  vi.useRealTimers();
  expect(server.bookkeepingList[0]?.spentAt).toBe(day);
});

test('a bill counts as deleted if the book no longer has it, also if the answer was lost', async () => {
  const book = await loaded();
  books.deleteBookkeeping.mockRejectedValue(new Error('no answer'));
  expect([await book.deleteBill('1'), book.state.errorMessage]).toEqual([false, '删除失败']);
  server.bookkeepingList = [];
  expect([await book.deleteBill('1'), book.state.errorMessage]).toEqual([true, undefined]);
});

test('a user who logs in on the expense page of an own trip does not copy the trip', async () => {
  await removeLogin();
  const book = await loaded({ ...source, notMine: true });
  expect(book.state.bookkeepingList).toEqual([]);
  await logInAs(1);
  await vi.waitFor(() => expect(book.state.bookkeepingList).toHaveLength(1));
  expect(book.state.source.notMine).toBe(false);
  expect(book.hasCopied).toBe(false);
});

test('somebody else’s trip is copied once, and the bill keeps the currency that the user saw', async () => {
  const book = await loaded({ ...source, notMine: true });
  type(book, '100');
  expect(book.state.form.currency).toBe('CNY');
  expect(await book.checkForm()).toBe(true);
  expect(copyToMyTrip).not.toHaveBeenCalled();
  await book.copyNotMineToMyTrip();
  books.editBookkeeping.mockImplementationOnce(offline);
  expect(await book.submitForm()).toBe(false);
  expect(await book.submitForm()).toBe(true);
  expect(books.editBookkeeping.mock.lastCall).toMatchObject([
    { val: 10000, currency: 'CNY', rate: 0.128 },
    { sourceUid: 'copy' },
  ]);
  expect(book.hasCopied).toBe(true);
});

test('an amount stays in the currency beside which it was typed when the book gets another one', async () => {
  const book = await loaded();
  type(book, '100');
  book.switchTab('bills', { isSwipe: true });
  server.settlementCurrency = 'CNY';
  await book.updateSettlementCurrency('CNY');
  book.switchTab('add');
  expect(await book.submitForm()).toBe(true);
  expect(saved()).toEqual([[10000, 'EUR', 0.128]]);
});

test('a saved change shows even if the book cannot be loaded afterwards, and no message worries the user', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const book = await loaded();
  type(book, '5');
  books.editBookkeeping.mockImplementationOnce(async bill => {
    books.getBookkeepingDetail.mockImplementationOnce(offline);
    return store(bill);
  });
  expect(await book.submitForm()).toBe(true);
  await vi.advanceTimersByTimeAsync(1000);
  const { status, errorMessage, bookkeepingList } = book.state;
  expect([status, errorMessage, bookkeepingList]).toMatchObject(['loaded', undefined, [{ uid: '', val: 500 }, lunch]]);
  books.getBookkeepingDetail.mockImplementationOnce(offline);
  expect(await book.load()).toBe(false);
  await vi.advanceTimersByTimeAsync(5000);
  expect(book.state.bookkeepingList).toEqual(server.bookkeepingList);
  books.getBookkeepingDetail.mockImplementationOnce(offline);
  expect(await book.deleteBill('1')).toBe(true);
  expect(book.state).toMatchObject({ status: 'loaded', bookkeepingList: [{ val: 500 }] });
  vi.useRealTimers();
});

test('the user is told of every failure, also of the same one again', async () => {
  const book = await loaded();
  const messages: string[] = [];
  onNewMessage(
    book,
    ({ errorMessage }) => errorMessage,
    message => messages.push(message),
  );
  books.getBookkeepingExchangeRate.mockImplementationOnce(offline).mockImplementationOnce(offline);
  expect([await book.findRates(), await book.findRates()]).toEqual([undefined, undefined]);
  const rates = await book.findRates();
  const vnd = { sourceCurrency: 'VND', targetCurrency: 'EUR' };
  expect(rates).toEqual([{ ...vnd, rate: { text: '0.128', exact: 0.128 } }]);
  expect(await book.updateRates([{ ...vnd, rate: { text: '0.' } }])).toBe(false);
  type(book, '5-8');
  expect([await book.submitForm(), await book.submitForm()]).toEqual([false, false]);
  expect(messages).toEqual(['汇率获取失败', '汇率获取失败', '请输入有效汇率', '金额不能为负数', '金额不能为负数']);
  expect(books.updateBookkeepingExchangeRate).not.toHaveBeenCalled();
});
