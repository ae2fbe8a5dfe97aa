import { isRefused } from '../../../network/api_exception';
import { unlessDone } from '../../../services/send_once';
import { family, provider } from '../../../utils/notifier';
import { succeeds } from '../../../utils/promises';
import { OwnAnswerNotifier } from '../../auth/data/own_answer';
import { type CouponApi, couponApiProvider } from './coupon_api';
import type { CouponListResult } from './coupon_models';

const failure = '加载优惠券失败';

/** All of the user's coupons. */
export class CouponListNotifier extends OwnAnswerNotifier<CouponListResult> {
  /** The last code that was sent without an answer. */
  private unheard = '';

  constructor(private readonly api: CouponApi) {
    super(() => api.getMyList(), failure);
  }

  /** Exchanges a code for a coupon and loads the list again. Returns whether it worked. */
  async exchangeByCode(entered: string): Promise<boolean> {
    const code = entered.trim();
    this.set({ errorMessage: undefined });
    const isReceived = code !== '' && (await succeeds('A code was not taken', () => this.receive(code)));
    if (isReceived) this.load();
    else this.set({ errorMessage: code ? '兑换失败' : '券码不能为空' });
    return isReceived;
  }
  /**
   * If the answer is lost, a new coupon in the server's list shows that the code was accepted. After a refusal this proves
   * nothing, unless an earlier answer to the same code was lost.
   */
  private async receive(code: string) {
    const shown = this.state.value?.availableList.map(coupon => coupon.code);
    const isThere = async () =>
      shown !== undefined && (await this.api.getMyList()).availableList.some(coupon => !shown.includes(coupon.code));
    const take = async () => {
      const isTaken = await this.api.receiveByCode(code).catch(error => {
        if (!isRefused(error)) this.unheard = code;
        throw error;
      });
      if (!isTaken) throw new Error('refused');
    };
    await unlessDone(take(), async () => this.unheard === code && (await isThere()));
    this.unheard = '';
  }
}

export const couponListProvider = provider(() => new CouponListNotifier(couponApiProvider()));

/** The coupons for a purchase. The key is "price type". They are loaded again each time the page opens. */
export const couponSelectProvider = family(
  (purchase: string) =>
    new OwnAnswerNotifier(() => {
      const [price, orderType = ''] = purchase.split(' ');
      return couponApiProvider().getGoodsCouponListByLimit(Number(price), orderType);
    }, failure),
  'drop',
);
