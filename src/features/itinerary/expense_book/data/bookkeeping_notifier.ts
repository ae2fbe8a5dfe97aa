import type { ItineraryBookkeepingArgs } from '../../../../navigation/route_types';
import { messageFor } from '../../../../network/api_exception';
import { ArrivedBefore, sendOnce, unlessDone } from '../../../../services/send_once';
import { hasLogin } from '../../../../services/stored_login';
import { today } from '../../../../utils/calendar_day';
import { LatestWork, type Step } from '../../../../utils/latest_work';
import { family, type Loadable, Notifier } from '../../../../utils/notifier';
import { attempt, insist, oneAtATime } from '../../../../utils/promises';
import { loginOwner, onUserGone } from '../../../auth/data/user_session';
import { isWithoutBook } from '../../edit/data/edit_entry';
import { type ItineraryApi, itineraryApiProvider } from '../../trip/data/itinerary_api';
import {
  amountAfter,
  knownRate,
  noAmount,
  type RateEntry,
  rateAfter,
  rateOf,
  typedRate,
  unknownRate,
} from './amount_keypad';
import { BillForm, billOf, contentOf, followed, formOf, isBegun, UnsavedBill } from './bill_form';
import { type BookkeepingApi, bookkeepingApiProvider } from './bookkeeping_api';
import type { BookkeepingCurrency, BookkeepingDetail, BookkeepingItem } from './bookkeeping_models';
import { collectNonSettlementCurrencies } from './spending';

export type BookkeepingTab = ItineraryBookkeepingArgs['initialTab'];
type Source = Omit<ItineraryBookkeepingArgs, 'initialTab'>;

export interface BookkeepingState {
  /** Whether the book is loaded. Bills can be entered before that. */
  status: Loadable<never>['status'];
  /** Why the last load that failed did so. */
  error?: unknown;
  /** The trip or roadbook that the book belongs to. After somebody else's trip was copied, this is the copy. */
  source: Source;
  currencyList: readonly BookkeepingCurrency[];
  /** The currency of the book's total; '' until the book is loaded. */
  settlementCurrency: string;
  bookkeepingList: readonly BookkeepingItem[];

  /** Missing until the user chooses a tab. Then the tab from the page's arguments is shown. */
  activeTab?: BookkeepingTab;
  /** The user has not chosen the tab: it shows because a bill was saved. */
  isAfterSave?: boolean;
  breakdownExpand: boolean;
  form: BillForm;
  /** The field that the keypad changes. */
  activeKeyboardField: 'amount' | 'rate';
  isRateLoading: boolean;
  submitting: boolean;
  errorMessage?: string;
}

const noBook = { status: 'loading', settlementCurrency: '', bookkeepingList: [] } as const;

/** The exchange rate of one of the book's currencies, for the user to change. */
export interface BookkeepingExchangeRateDraft {
  sourceCurrency: string;
  targetCurrency: string;
  rate: RateEntry;
}

/** An open expense book, and the bill that is being entered. */
export class BookkeepingNotifier extends Notifier<BookkeepingState> {
  private readonly reading = new LatestWork();
  private isRead?: Promise<boolean>;
  /** The book was changed and has not been loaded since. If that fails, the old content is no longer shown. */
  private isOutdated = false;
  private readonly rateSearch = new LatestWork();
  private isRateFound?: Promise<boolean | undefined>;
  /** Somebody else's trip was opened without a login. After a login it may turn out to be the user's own. */
  private isOwnerOpen = false;
  private readonly place: string;
  private readonly stopListening: (() => void)[];

  constructor(
    private readonly source: Source,
    private readonly books: BookkeepingApi,
    private readonly trips: Pick<ItineraryApi, 'copyToMyTrip' | 'getTripMainDetail'>,
  ) {
    const place = `${source.sourceType} ${source.sourceUid}`;
    const left = UnsavedBill.of(place);
    const unsaved = left && isBegun(left) ? left : undefined;
    super({
      ...noBook,
      source,
      currencyList: [],
      activeTab: unsaved && 'add',
      breakdownExpand: false,
      form: unsaved ?? BillForm.fromJson({}),
      activeKeyboardField: 'amount',
      isRateLoading: false,
      submitting: false,
    });
    this.place = place;
    if (!unsaved) this.forgetUnsaved();
    this.stopListening = [
      onUserGone(() => this.resetForm()),
      loginOwner.subscribe(() => {
        this.reading.end();
        this.isOwnerOpen = this.state.source.notMine;
        this.set(noBook);
        if (hasLogin() || this.isOwnerOpen) this.load();
        else this.set({ status: 'failed' }); // without a login the server would refuse anyway
      }),
    ];
  }
  override dispose() {
    for (const stop of this.stopListening) stop();
    this.reading.end();
    this.rateSearch.end();
    const unsaved = UnsavedBill.of(this.place);
    if (!unsaved?.draftId || !isBegun(unsaved)) this.forgetUnsaved();
  }

  /** Loads the book. After a failure the old content stays, unless it is outdated. Resolves with whether it worked. */
  load(): Promise<boolean> {
    const { status } = this.state;
    if (!this.state.source.sourceUid) {
      this.set({ status: 'failed', errorMessage: '记账来源缺失' });
      return Promise.resolve(false);
    }
    this.set({ status: status === 'loaded' ? status : 'loading', errorMessage: undefined });
    const reading = this.reading.run(async step => {
      try {
        if (this.isOwnerOpen && hasLogin()) await this.findOwner(step);
        const { source, currencyList: known } = this.state;
        const currencies = known.length ? { data: known } : this.books.getBookkeepingCurrencyList();
        const book = source.notMine ? undefined : this.books.getBookkeepingDetail(source);
        const [{ data: currencyList }, detail] = await step(Promise.all([currencies, book]));
        this.show(currencyList, detail?.data);
        return true;
      } catch (error) {
        const isShown = this.state.status === 'loaded' && !this.isOutdated;
        this.set({ status: isShown ? 'loaded' : 'failed', error, errorMessage: messageFor(error, '账单加载失败') });
        if (isShown && this.lacksUid) this.renewQuietly();
        return false;
      }
    });
    this.isRead = reading.then(isRead => isRead === true);
    return this.isRead;
  }
  private async findOwner(step: Step) {
    const { source } = this.state;
    const { data: trip } = await step(this.trips.getTripMainDetail(source.sourceUid));
    this.set({ source: { ...source, notMine: isWithoutBook(trip) } });
    this.isOwnerOpen = false;
  }
  /** Shows a saved change at once. A new bill has no uid until the server's list comes. */
  private showSaved(bookkeepingList: readonly BookkeepingItem[]) {
    this.set({ bookkeepingList });
    this.renewQuietly();
  }
  /** Loads the book. The list already shows what is saved, so nobody has to hear of a failure. */
  private renewQuietly() {
    this.reading.run(step => {
      const load = async () => {
        const { source, currencyList } = this.state;
        this.show(currencyList, (await step(this.books.getBookkeepingDetail(source))).data);
      };
      return this.lacksUid ? insist(load) : attempt('The bills did not come', load);
    });
  }
  private get lacksUid() {
    return this.state.bookkeepingList.some(({ uid }) => !uid);
  }
  private show(currencyList: readonly BookkeepingCurrency[], book?: BookkeepingDetail) {
    this.isOutdated = false;
    const { settlementCurrency: before } = this.state;
    const settlementCurrency = book?.settlementCurrency || before || currencyList[0]?.val || 'CNY';
    const bookkeepingList = book?.bookkeepingList ?? [];
    const bill = bookkeepingList.find(({ uid }) => uid === this.state.form.uid);
    const form = bill ? followed(this.state.form, bill, settlementCurrency) : this.state.form;
    this.set({ status: 'loaded', currencyList, settlementCurrency, bookkeepingList, form });
    const isSeen = before !== '' && form.amount !== noAmount; // the user saw the currency while typing the amount
    if (!form.isCurrencyChosen && !isSeen)
      this.set({ form: { ...form, currency: settlementCurrency, rateTarget: settlementCurrency } });
    else if (before !== settlementCurrency && form.rateTarget !== settlementCurrency) this.findRate();
  }

  /**
   * A tap on a tab empties the form. But a swipe may be a mistake, so a new bill is still there on the way back. An old one
   * is there only after a swipe back, and only if it was changed: the next new bill could be written over it.
   */
  switchTab(activeTab: BookkeepingTab, { isSwipe = false } = {}) {
    const { form, activeTab: before } = this.state;
    const isReturn = activeTab === 'add' && before === 'bills' && !form.uid;
    const isSlip = isSwipe && UnsavedBill.of(this.place)?.uid === form.uid;
    if (!isReturn && !isSlip) this.resetForm();
    this.set({ activeTab, isAfterSave: false });
  }
  private resetForm() {
    const { settlementCurrency } = this.state;
    this.fill(BillForm.fromJson({ currency: settlementCurrency, rateTarget: settlementCurrency }));
    this.forgetUnsaved();
  }
  private forgetUnsaved() {
    if (UnsavedBill.of(this.place)) UnsavedBill.forget(this.place);
  }
  private fill(form: BillForm) {
    this.rateSearch.end();
    this.set({ form, activeKeyboardField: 'amount', isRateLoading: false });
  }
  toggleBreakdownExpand() {
    this.set({ breakdownExpand: !this.state.breakdownExpand });
  }

  /** Opens a bill in the form. */
  editItem(uid: string) {
    const { bookkeepingList, settlementCurrency } = this.state;
    const bill = bookkeepingList.find(each => each.uid === uid);
    if (!bill) return;
    this.fill(formOf(bill, settlementCurrency));
    this.set({ activeTab: 'add' });
  }
  changeForm(change: Partial<BillForm>) {
    const form = { ...this.state.form, ...change };
    this.set({ form });
    UnsavedBill.keep(this.place, form);
  }
  focusKeyboardField(activeKeyboardField: BookkeepingState['activeKeyboardField']) {
    this.set({ activeKeyboardField });
  }
  keyboardTap(key: string) {
    const { activeKeyboardField, form, settlementCurrency } = this.state;
    if (activeKeyboardField === 'amount') {
      const amount = amountAfter(form.amount, key);
      return this.changeForm({ amount, triedAt: amount === noAmount ? undefined : form.triedAt });
    }
    const text = rateAfter(form.rate.text, key);
    if (text === form.rate.text) return;
    this.rateSearch.end(); // the typed rate is used
    this.set({ isRateLoading: false });
    this.changeForm({ rate: typedRate(text), rateTarget: settlementCurrency });
  }
  updateBillCurrency(currency: string) {
    const { form } = this.state;
    if (currency === form.currency && form.rateTarget) return;
    this.changeForm({ currency, isCurrencyChosen: true });
    this.findRate();
  }
  /** Looks up the exchange rate from the form's currency to the book's. */
  private findRate() {
    const { form, settlementCurrency } = this.state;
    const isSame = form.currency === settlementCurrency;
    this.changeForm({ rate: unknownRate, rateTarget: isSame ? settlementCurrency : '' });
    this.set({ isRateLoading: !isSame, errorMessage: undefined });
    this.isRateFound = this.rateSearch.run(async step => {
      if (isSame) return true;
      const rate = await step(this.rateBetween(form.currency, settlementCurrency).catch(() => 0));
      this.set({ isRateLoading: false, errorMessage: rate > 0 ? undefined : '汇率获取失败' });
      if (rate > 0) this.changeForm({ rate: knownRate(rate), rateTarget: settlementCurrency });
      return rate > 0;
    });
  }
  private async rateBetween(source: string, target: string): Promise<number> {
    return (await this.books.getBookkeepingExchangeRate(source, target)).data.rate;
  }

  /** Checks whether the bill can be saved. If not, a message says why. */
  async checkForm(): Promise<boolean> {
    const { status, source, settlementCurrency, form } = this.state;
    if (!form.uid && form.amount !== noAmount)
      this.changeForm({ draftId: form.draftId ?? String(Math.random()), triedAt: form.triedAt ?? today() });
    if (!settlementCurrency) {
      // The user has not seen the currency of the amount yet.
      if (await (status === 'loading' ? this.isRead : this.load())) this.set({ errorMessage: '请核对币种后保存' });
      return false;
    }
    if (billOf(this.state.form).val < 0) return this.refuse('金额不能为负数');
    if (!this.state.form.type) return this.refuse('请选择分类');
    if (!this.state.form.currency) return this.refuse('请选择币种');
    if (!(await this.hasRate())) return false;
    this.changeForm({ isCurrencyChosen: true }); // the user has seen the currency beside the amount
    // A friend may have deleted the bill, or changed the currency of the book. Then the bill needs another rate.
    return source.notMine || ((await this.load()) && this.isThere() && this.hasRate());
  }
  private isThere() {
    const { form, bookkeepingList } = this.state;
    if (!form.uid || bookkeepingList.some(({ uid }) => uid === form.uid)) return true;
    this.changeForm({ uid: '' }); // another try makes a new bill
    return this.refuse('账单已被删除，再点一次将重新添加');
  }
  private async hasRate(): Promise<boolean> {
    if (this.state.isRateLoading && !(await this.isRateFound)) return false;
    return billOf(this.state.form).rate > 0 || this.refuse('请输入有效汇率');
  }
  private refuse(errorMessage: string) {
    this.set({ errorMessage: undefined }); // so that the user hears the same reason again
    this.set({ errorMessage });
    return false;
  }
  /** Saves the bill in the form. After a failure the form stays as it is. */
  readonly submitForm = oneAtATime(async (): Promise<boolean> => {
    this.set({ submitting: true });
    const { bookkeepingList: seen } = this.state;
    const isSaved = (await this.checkForm()) && (await this.write('保存失败', () => this.sendBill(seen)));
    if (isSaved) this.switchTab('bills');
    this.set({ submitting: false, isAfterSave: isSaved });
    return isSaved;
  });
  private async sendBill(seen: readonly BookkeepingItem[]) {
    const bill = billOf(this.state.form);
    const stored = bill.uid ? this.state.form.stored : await this.makeBill(bill, seen);
    const saved = { ...bill, uid: bill.uid || stored?.uid || '' };
    if (bill.uid || (stored && contentOf(stored) !== contentOf(bill))) await this.changeBill(saved, stored);
    this.showSaved(withBill(this.state.bookkeepingList, saved));
  }
  private async changeBill(bill: BookkeepingItem, stored: BookkeepingItem | undefined) {
    const { source } = this.state;
    const sent = contentOf(bill);
    this.changeForm({ uid: bill.uid, stored, sent }); // another try changes this bill
    const isChanged = async () =>
      (await this.billsOf(source)).some(each => each.uid === bill.uid && contentOf(each) === sent);
    await unlessDone(this.books.editBookkeeping(bill, source), isChanged);
  }
  /** Sends a new bill. If an earlier try had arrived, maybe with other content, returns that bill. */
  private async makeBill(bill: BookkeepingItem, seen: readonly BookkeepingItem[]) {
    const { form, source, bookkeepingList: known } = this.state;
    try {
      const { arrived } = await sendOnce({
        place: `bill ${source.sourceType} ${source.sourceUid}`,
        draftId: form.draftId,
        words: wordsOf(bill),
        wordsOf,
        idOf: ({ uid }) => uid,
        known,
        seen,
        list: () => this.billsOf(source),
        send: () => this.books.editBookkeeping(bill, source),
      });
      return arrived;
    } catch (error) {
      if (error instanceof ArrivedBefore) return error.arrived as BookkeepingItem;
      throw error;
    }
  }
  private async billsOf(source: Source) {
    return (await this.books.getBookkeepingDetail(source)).data.bookkeepingList;
  }
  async deleteBill(uid: string): Promise<boolean> {
    if (!(await this.write('删除失败', () => this.sendDeletion(uid)))) return false;
    if (this.state.form.uid === uid) this.resetForm();
    this.showSaved(this.state.bookkeepingList.filter(bill => bill.uid !== uid));
    return true;
  }
  private sendDeletion(uid: string) {
    const isGone = async () => (await this.load()) && this.state.bookkeepingList.every(bill => bill.uid !== uid);
    return unlessDone(this.books.deleteBookkeeping(uid), isGone);
  }
  /** Returns whether it worked. Otherwise the user sees the server's message, or a general one. */
  private async write(failure: string, send: () => Promise<void>): Promise<boolean> {
    try {
      await send();
      return true;
    } catch (error) {
      return this.refuse(messageFor(error, failure));
    }
  }

  /** The trip was copied to have a book of one's own. */
  get hasCopied() {
    return this.state.source.sourceUid !== this.source.sourceUid;
  }
  /** Copies somebody else's trip. From then on the book belongs to the copy. */
  async copyNotMineToMyTrip(): Promise<boolean> {
    const { source } = this.state;
    if (source.sourceType !== 'trip') return this.refuse('行程信息缺失');
    const isCopied = await this.write('保存失败', async () => {
      const sourceUid = (await this.trips.copyToMyTrip(source.sourceUid)).trim();
      if (!sourceUid) throw new Error('The copy has no uid');
      this.set({ ...noBook, source: { ...source, sourceUid, notMine: false } });
    });
    return isCopied && this.load();
  }

  /** The present exchange rates of the bills' currencies. Returns nothing if they cannot be loaded. */
  async findRates(): Promise<BookkeepingExchangeRateDraft[] | undefined> {
    const { settlementCurrency: targetCurrency, bookkeepingList } = this.state;
    const rates = await attempt('Exchange rates did not come', async () => {
      const found: BookkeepingExchangeRateDraft[] = [];
      for (const sourceCurrency of collectNonSettlementCurrencies(targetCurrency, bookkeepingList)) {
        const rate = knownRate(await this.rateBetween(sourceCurrency, targetCurrency));
        found.push({ sourceCurrency, targetCurrency, rate });
      }
      return found;
    });
    if (!rates) this.refuse('汇率获取失败');
    return rates;
  }
  /** Sets the exchange rates of all bills in these currencies. */
  async updateRates(drafts: readonly BookkeepingExchangeRateDraft[]): Promise<boolean> {
    const rates = drafts.map(draft => ({ ...draft, rate: rateOf(draft.rate) }));
    if (rates.some(({ rate }) => rate <= 0)) return this.refuse('请输入有效汇率');
    if (!(await this.load())) return false;
    const { source, settlementCurrency } = this.state;
    if (rates.some(({ targetCurrency }) => targetCurrency !== settlementCurrency))
      return this.refuse('结算币种已变更，请重新设置汇率');
    const rateIn = (currency: string) => rates.find(({ sourceCurrency }) => sourceCurrency === currency)?.rate;
    return this.writeAndLoad(
      () => this.books.updateBookkeepingExchangeRate(rates, source),
      ({ bookkeepingList }) => bookkeepingList.every(({ currency, rate }) => rate === (rateIn(currency) ?? rate)),
    );
  }
  updateSettlementCurrency(code: string): Promise<boolean> {
    return this.writeAndLoad(
      () => this.books.updateBookkeepingSettlementCurrency(code, this.state.source),
      ({ settlementCurrency }) => settlementCurrency === code,
    );
  }
  private async writeAndLoad(send: () => Promise<void>, isDone: (book: BookkeepingDetail) => boolean) {
    const { source } = this.state;
    const look = async () => isDone((await this.books.getBookkeepingDetail(source)).data);
    if (!(await this.write('更新失败', () => unlessDone(send(), look)))) return false;
    this.isOutdated = true;
    await this.load();
    return true;
  }
}

/** The bills with a new or changed one, the latest day first, as the server lists them. */
function withBill(bills: readonly BookkeepingItem[], bill: BookkeepingItem) {
  const isKnown = bills.some(({ uid }) => uid === bill.uid);
  const all = isKnown ? bills.map(each => (each.uid === bill.uid ? bill : each)) : [bill, ...bills];
  return all.toSorted((a, b) => b.spentAt.localeCompare(a.spentAt));
}

/** The content of a bill without its rate, because others may have changed that. */
const wordsOf = (bill: BookkeepingItem) => contentOf({ ...bill, rate: 1 });

const notifiers = family(
  (source: string) => new BookkeepingNotifier(JSON.parse(source), bookkeepingApiProvider(), itineraryApiProvider()),
  'drop',
);
/** Pages of the same book share one notifier. */
export const itineraryBookkeepingProvider = ({ initialTab, ...source }: ItineraryBookkeepingArgs) =>
  notifiers(JSON.stringify(source));
