import { whileBlocked } from '../../../../navigation/block_taps';
import { withoutToasts } from '../../../../navigation/error_toasts';
import { withLoadingToast } from '../../../../navigation/loading_toast';
import { nav } from '../../../../navigation/navigator';
import { stillHere } from '../../../../navigation/still_here';
import { hasLogin } from '../../../../services/stored_login';
import { toast } from '../../../../utils/toast';
import { AppActionSheet } from '../../../../widgets/action_sheet';
import { showConfirm } from '../../../../widgets/dialog';
import { ShareChannelItem, ShareSheet } from '../../../../widgets/share_sheet';
import { ensureLoggedIn, loginExpired } from '../../../auth/widgets/log_in_first';
import { askToCopy } from '../../browse/widgets/copy_prompt';
import { changedLate } from '../data/bookkeeping_api';
import type { BookkeepingNotifier } from '../data/bookkeeping_notifier';
import { collectNonSettlementCurrencies } from '../data/spending';
import { pickCurrency } from './pickers';
import { showRates } from './rates_sheet';

// Actions for an expense book.

/** Returns false after a new login, too: the book may have changed, so the user must tap again. */
async function isLoggedIn(): Promise<boolean> {
  if (hasLogin()) return true;
  await ensureLoggedIn();
  return false;
}

/**
 * Runs the work, and keeps the book alive. A user who has left is told about a failure. If the login ends meanwhile, the
 * user sees only the question for a new login, and no error.
 */
async function follow(notifier: BookkeepingNotifier, work: () => Promise<boolean>): Promise<boolean> {
  const isHere = stillHere();
  const letGo = notifier.subscribe(() => {});
  const isDone = await withoutToasts(() => !hasLogin(), work);
  letGo();
  if (isDone && !isHere()) changedLate().emit(notifier.state.source.sourceUid);
  if (isDone) return true;
  if (!isHere()) toast.text(hasLogin() ? (notifier.state.errorMessage ?? '保存失败') : loginExpired);
  else await isLoggedIn();
  return false;
}

/** Also blocks taps during the work. */
const waitFor = (notifier: BookkeepingNotifier, text: string, work: () => Promise<boolean>) =>
  follow(notifier, () => whileBlocked(withLoadingToast(work(), text)));

/** The user's own book may have failed to load because the login has ended, so this asks for a login first. */
export async function loadAgain(notifier: BookkeepingNotifier) {
  if (!notifier.state.source.notMine) await ensureLoggedIn();
  await notifier.load();
}

export async function saveBill(notifier: BookkeepingNotifier) {
  if (!(await isLoggedIn())) return;
  const isEdited = notifier.state.form.uid !== '';
  const isSaved = await writeInOwnBook(notifier, '保存中', {
    check: () => notifier.checkForm(),
    write: () => notifier.submitForm(),
  });
  if (isSaved) toast.success(isEdited ? '编辑成功' : '记账成功');
}

interface Writing {
  /** Runs before the trip is copied, so that no copy is made in vain. */
  check?: () => Promise<boolean>;
  write: () => Promise<boolean>;
}

/**
 * Copies somebody else's trip first. After the first bill is stored in the copy's book, the copy opens in place of this
 * book. Returns true only if the caller shall report the success.
 */
async function writeInOwnBook(notifier: BookkeepingNotifier, text: string, { check, write }: Writing) {
  const isHere = stillHere();
  const wait = (work: () => Promise<boolean>) => waitFor(notifier, text, work);
  if (notifier.state.source.notMine) {
    if (check && !(await wait(async () => (await check()) && isHere()))) return false;
    if (!(await confirmCopy()) || !(await wait(() => notifier.copyNotMineToMyTrip()))) return false;
  }
  if (!(await wait(write))) return false;
  if (!notifier.hasCopied) return true;
  if (isHere()) openCopy(notifier.state.source.sourceUid);
  else toast.success('已存入我的路书副本');
  return false;
}

const confirmCopy = () =>
  askToCopy({
    title: '复制路书',
    text: '此路书为系统路书/他人制作的路书，如需使用记账功能，请复制为我的路书。',
    confirm: '复制为我的路书',
    refuse: '取消',
  });

/** Closes the book and opens the copy. The copy also replaces the original trip's page, if that is open below. */
function openCopy(tripUid: string) {
  nav.pop();
  const isTrip = nav.top.path.startsWith('/trip/detail');
  if (isTrip) nav.replace('/trip/detail/browse', { tripUid });
  else nav.push('/trip/detail/browse', { tripUid });
}

export async function deleteBill(notifier: BookkeepingNotifier, uid: string): Promise<boolean> {
  const question = {
    title: '确认删除',
    message: '删除后不可恢复，是否继续？',
    confirm: '删除',
    isDanger: true,
    hasButtons: true,
  };
  if (!(await showConfirm(question)) || !(await isLoggedIn())) return false;
  const isDeleted = await waitFor(notifier, '删除中', () => notifier.deleteBill(uid));
  if (isDeleted) toast.success('删除成功');
  return isDeleted;
}

/** Lets the user choose the currency of the book's total, or change the exchange rates of the other currencies. */
export async function changeCurrencies(notifier: BookkeepingNotifier) {
  const { settlementCurrency, bookkeepingList } = notifier.state;
  const hasOthers = collectNonSettlementCurrencies(settlementCurrency, bookkeepingList).length > 0;
  const choice = hasOthers
    ? await AppActionSheet.show('设置', [
        { label: '汇率设置', value: 'rates' },
        { label: '选择币种', value: 'currency' },
      ])
    : 'currency';
  if (choice === 'currency') await chooseSettlementCurrency(notifier);
  if (choice === 'rates') await changeRates(notifier);
}

async function chooseSettlementCurrency(notifier: BookkeepingNotifier) {
  const { currencyList, settlementCurrency } = notifier.state;
  const code = await pickCurrency(currencyList, settlementCurrency);
  if (!code || code === settlementCurrency || !(await isLoggedIn())) return;
  const isChanged = await writeInOwnBook(notifier, '更新中', { write: () => notifier.updateSettlementCurrency(code) });
  if (isChanged) toast.success('结算币种已更新');
}

async function changeRates(notifier: BookkeepingNotifier) {
  const isHere = stillHere();
  const rates = await whileBlocked(withLoadingToast(notifier.findRates(), '加载中'));
  if (!rates || !isHere()) return;
  const isSaved = await showRates({
    book: notifier.state,
    rates,
    onSave: async changed => (await isLoggedIn()) && follow(notifier, () => notifier.updateRates(changed)),
  });
  if (isSaved) toast.success('汇率已更新');
}

/** Shares the book in a chat or in the user's moments. */
export function shareBook({ state }: BookkeepingNotifier) {
  const { sourceType, sourceUid, sourceName, coverImage } = state.source;
  const query = Object.entries({ sourceType, sourceUid, sourceName, coverImage, fromShare: 'true' })
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    .join('&');
  const card = {
    title: ['我的旅行账单', sourceName].filter(Boolean).join(' | '),
    description: '我的旅行账单',
    webPageUrl: '',
    miniProgramPath: `/subPackage/pages/itinerary/bookkeeping/bookkeeping?${query}`,
    thumbUrl: coverImage || undefined,
  };
  return ShareSheet.show([ShareChannelItem.wechatSession(card), ShareChannelItem.wechatTimeline(card)]);
}
