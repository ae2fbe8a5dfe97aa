import type { CouponSelectResult } from '../../../../navigation/route_types';
import { isLoginRefused, isRefused, refusalIn } from '../../../../network/api_exception';
import type { WeChatPayment } from '../../../../platform/wechat_types';
import { hasLogin } from '../../../../services/stored_login';
import { unsavedInput } from '../../../../services/unsaved_input';
import { LatestWork } from '../../../../utils/latest_work';
import { cancelled, family, type Loadable, Notifier } from '../../../../utils/notifier';
import { isValidInternationalPhone } from '../../../../utils/phone_input_util';
import { attempt } from '../../../../utils/promises';
import { limitText, textLength } from '../../../../utils/text_length';
import { onUserGone } from '../../../auth/data/user_session';
import { type CouponApi, couponApiProvider } from '../../../coupon/data/coupon_api';
import { type OrderApi, orderApiProvider } from '../../../order/data/order_api';
import { isPayInfoValid } from '../../../order/data/order_models';
import { type ItineraryApi, itineraryApiProvider } from '../../trip/data/itinerary_api';
import type { TripGalleryImage } from '../../trip/data/trip_gallery';
import { type ItineraryPaperApi, itineraryPaperApiProvider } from './paper_api';
import { PaperForm, TripPaperPaymentInfo } from './paper_models';
import { PaperOrder } from './paper_order';

export interface TripPaperState {
  /** Whether the price and the proposals for the book are loaded. */
  status: Loadable<never>['status'];
  goodsInfo: TripPaperPaymentInfo;
  form: PaperForm;
  /** The coupons that can be used for the book. */
  coupons: Loadable<readonly CouponSelectResult[]>;
  errorMessage?: string;
  error?: unknown;
}

const nothingYet = {
  status: 'loading',
  goodsInfo: TripPaperPaymentInfo.fromJson({}),
  form: PaperForm.fromJson({}),
  coupons: { status: 'loaded' },
} as const;

const unsaved = unsavedInput('paper', PaperForm);

/** The order of a trip's printed book, from the design to the payment. */
export class ItineraryPaperNotifier extends Notifier<TripPaperState> {
  private readonly loading = new LatestWork();
  private readonly loadingCoupons = new LatestWork();
  /** What the user has changed. Proposals do not replace it. */
  private changed: Partial<PaperForm>;
  private readonly order: PaperOrder;

  constructor(
    private readonly tripUid: string,
    private readonly api: ItineraryPaperApi,
    private readonly trips: Pick<ItineraryApi, 'getTripImage'>,
    private readonly couponApi: Pick<CouponApi, 'getGoodsCouponListByLimit'>,
    private readonly orders: Pick<OrderApi, 'getOrderPage' | 'getOrderDetail' | 'cancelOrder' | 'payOrder'>,
  ) {
    const form = unsaved.of(tripUid) ?? nothingYet.form;
    super({ ...nothingYet, form });
    this.changed = Object.fromEntries(Object.entries(form).filter(([, text]) => text));
    this.order = new PaperOrder(tripUid, api, orders);
    onUserGone(() => {
      this.loading.end();
      this.loadingCoupons.end();
      this.changed = {};
      this.set(nothingYet);
    });
  }

  /** Call this when the page opens. It fills in proposals for everything that the user has not changed. */
  async init() {
    if (!this.tripUid) return;
    this.set({ status: 'loading', errorMessage: undefined });
    await this.loading.run(async step => {
      try {
        const { data: goodsInfo } = await step(this.api.getTripPaperPaymentInfo(this.tripUid));
        if (!goodsInfo.name.trim() || goodsInfo.price <= 0) throw new Error('The answer holds no book');
        const form = { ...this.state.form, ...proposalFor(goodsInfo), ...this.changed };
        this.set({ status: 'loaded', goodsInfo, form });
      } catch (error) {
        console.debug(`A book has no price: ${error}`);
        return this.set({ status: 'failed', error });
      }
      await this.loadCoupons();
    });
  }
  /** If the coupons cannot be loaded, the book can be ordered without one. */
  loadCoupons() {
    const { status, goodsInfo } = this.state;
    return this.loadingCoupons.run(async step => {
      if (status !== 'loaded' || !hasLogin()) return this.set({ coupons: cancelled(this.state.coupons) });
      this.set({ coupons: { status: 'loading' } });
      const ask = () => this.couponApi.getGoodsCouponListByLimit(goodsInfo.price, 'trip_paper');
      const value = (await step(attempt('Coupons did not come', ask)))?.availableList ?? [];
      this.set({ coupons: { status: 'loaded', value } });
      if (this.state.form.couponCode && !chosenCoupon(this.state)) this.change({ couponCode: '' });
    });
  }
  selectCoupon(coupon: CouponSelectResult) {
    const others = this.state.coupons.value?.filter(({ code }) => code !== coupon.code) ?? [];
    this.set({ coupons: { status: 'loaded', value: [coupon, ...others] } });
    this.change({ couponCode: coupon.code });
  }

  change(change: Partial<PaperForm>) {
    this.changed = { ...this.changed, ...change };
    this.set({ form: { ...this.state.form, ...change }, errorMessage: undefined });
    unsaved.keep(this.tripUid, this.state.form);
  }
  /** Call this when the user closes the page. The next time a new book is proposed, with the same address. */
  close() {
    this.changed = {};
    if (unsaved.of(this.tripUid)) unsaved.forget(this.tripUid);
  }

  /** The pictures of the trip that can be printed on the book. Returns nothing if they cannot be loaded. */
  async loadSysCoverList(): Promise<readonly TripGalleryImage[] | undefined> {
    this.set({ errorMessage: undefined });
    const answer = await attempt('Pictures did not come', () => this.trips.getTripImage(this.tripUid));
    if (!answer) this.set({ errorMessage: '加载封面素材失败' });
    return answer?.data.scenicImage;
  }
  /** Returns the address of the uploaded picture, or nothing after a failure. */
  async uploadCover(path: string): Promise<string | undefined> {
    return (await attempt('A cover was not sent', () => this.api.uploadTripPaperCover(path))) || undefined;
  }

  /** Whether this book is paid. Another payment is then for another copy. */
  get isPaid() {
    return this.order.isPaid;
  }
  orderAnother() {
    return this.order.forget();
  }
  /** Returns the data for the payment in WeChat. After a failure it returns nothing, and the user gets a message. */
  async prepayOrder(): Promise<WeChatPayment | undefined> {
    this.set({ errorMessage: undefined });
    const { form } = this.state;
    const orderUid = await this.findOrder(form);
    if (!orderUid) return undefined;
    if (form !== this.state.form) return this.refuse('内容已修改，请重新支付');
    try {
      const payment = await this.orders.payOrder(orderUid);
      return isPayInfoValid(payment) ? payment : this.refuse('拉起支付失败');
    } catch (error) {
      return this.refuse((!isLoginRefused(error) && refusalIn(error)) || '拉起支付失败');
    }
  }
  private async findOrder(form: PaperForm): Promise<string | undefined> {
    try {
      return await this.order.uidFor(form);
    } catch (error) {
      console.debug(`No order: ${error}`);
      if (this.isPaid || isRefused(error)) this.loadCoupons(); // the chosen coupon may have been used already
      return this.refuse(this.isPaid ? '订单已支付' : '创建订单失败');
    }
  }
  private refuse(errorMessage: string) {
    this.set({ errorMessage });
    return undefined;
  }
  /** Call this when WeChat has the money. The coupon is used then. */
  finishOrder() {
    this.order.markPaid();
    this.change({ couponCode: '' });
    this.loadCoupons();
  }
}

export const chosenCoupon = ({ coupons, form }: TripPaperState) =>
  form.couponCode ? coupons.value?.find(({ code }) => code === form.couponCode) : undefined;

function proposalFor({ name, place, coverImage }: TripPaperPaymentInfo): Partial<PaperForm> {
  const year = `${new Date().getFullYear()}`;
  const onSpine = [...place.split(','), year];
  while (textLength(onSpine.join(' ')) > spineLimit) onSpine.splice(-2, 1); // removes the last place
  const spineText = onSpine.join(' ').trim();
  return { tripName: limitText(name, titleLimit), year, spineText, coverImage, backImage: coverImage, couponCode: '' };
}
export const titleLimit = 18;
export const spineLimit = 15;

/** The reason why the book cannot be ordered yet. */
export function mistakeIn(form: PaperForm): string | undefined {
  const isMissing = (name: keyof PaperForm) => !form[name].trim();
  const checks: [isWrong: boolean, message: string][] = [
    [isMissing('tripName'), '请填写路书标题'],
    [isMissing('year'), '请填写正确的年份'],
    [isMissing('coverImage'), '请选择封面图片'],
    [isMissing('spineText'), '请填写书脊文字'],
    [isMissing('backImage'), '请选择书背图片'],
    [isMissing('consigneeName'), '请填写收货人姓名'],
    [isMissing('consigneePhone'), '请填写联系电话'],
    [!isValidInternationalPhone(form.consigneePhone), '请填写正确的联系电话'],
    [isMissing('consigneeAddressPath'), '请填写详细地址'],
  ];
  return checks.find(([isWrong]) => isWrong)?.[1];
}

export const itineraryPaperProvider = family(
  (tripUid: string) =>
    new ItineraryPaperNotifier(
      tripUid,
      itineraryPaperApiProvider(),
      itineraryApiProvider(),
      couponApiProvider(),
      orderApiProvider(),
    ),
);
