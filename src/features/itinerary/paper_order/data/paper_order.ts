import { forUserOfNow } from '../../../../services/same_user';
import { sendOnce, unlessDone } from '../../../../services/send_once';
import { unsavedKey } from '../../../../services/stored_login';
import { objectOf, tryParseJson, writeJson } from '../../../../utils/json';
import { flag, type RecordOf, record, text, texts } from '../../../../utils/record';
import { StorageUtil } from '../../../../utils/storage_util';
import { isOfLastDay } from '../../../../utils/written_time';
import type { OrderApi } from '../../../order/data/order_api';
import type { ItineraryPaperApi } from './paper_api';
import { PaperForm } from './paper_models';

const MadeOrder = record({
  /** Empty until it is known whether the order has arrived. */
  orderUid: text(''),
  /** The content of the book when it was ordered. */
  book: text(''),
  isPaid: flag(),
  /** The uids of orders that were cancelled, or are of another copy. */
  earlier: texts(),
});
interface MadeOrder extends RecordOf<typeof MadeOrder> {}

/**
 * The order of a trip's printed book. It is kept on the device until it is cancelled or the user wants another copy. So
 * a user who has paid is never asked for money again, even if the app ended or an answer was lost.
 */
export class PaperOrder {
  private readonly key: string;

  constructor(
    private readonly tripUid: string,
    private readonly api: Pick<ItineraryPaperApi, 'createTripPaperOrder'>,
    private readonly orders: Pick<OrderApi, 'getOrderPage' | 'getOrderDetail' | 'cancelOrder'>,
  ) {
    this.key = `${unsavedKey}order_${tripUid}`;
  }

  private get made(): MadeOrder {
    return MadeOrder.fromJson(objectOf(tryParseJson(StorageUtil.getString(this.key))));
  }
  private keep(change: Partial<MadeOrder>) {
    return StorageUtil.setString(this.key, writeJson({ ...this.made, ...change }));
  }
  forget() {
    const { orderUid, earlier } = this.made;
    return this.keep({ ...MadeOrder.fromJson({}), earlier: [...earlier, orderUid] });
  }
  get isPaid() {
    return this.made.isPaid;
  }
  markPaid() {
    return this.keep({ isPaid: true });
  }

  /** Returns the uid of an unpaid order of this book. An earlier order is cancelled if the book has changed since. */
  async uidFor(form: PaperForm): Promise<string> {
    const book = writeJson(PaperForm.toJson(form));
    const asSameUser = forUserOfNow();
    const isEarlier = this.made.orderUid !== '' || !(await this.make(form, book));
    if (isEarlier && !(await this.isWaitingFor(book, asSameUser))) {
      asSameUser();
      await this.forget();
      await this.make(form, book);
    }
    return this.made.orderUid;
  }

  /** Returns true if a new order was sent, and false if an earlier order was found on the server. */
  private async make(form: PaperForm, book: string): Promise<boolean> {
    let isMade = false;
    const { arrived } = await sendOnce({
      place: `paper ${this.tripUid}`,
      words: this.tripUid,
      wordsOf: async ({ orderUid }) => {
        const { tripUid, createTime, consigneeAddressPath } = await this.orders.getOrderDetail(orderUid);
        const sent = PaperForm.fromJson(objectOf(tryParseJson(this.made.book))); // `form` may have another address by now
        const isSame = consigneeAddressPath.trim() === sent.consigneeAddressPath.trim();
        return isSame && isOfLastDay(createTime) ? tripUid : '';
      },
      idOf: ({ orderUid }) => orderUid,
      list: async () => {
        const { data } = await this.orders.getOrderPage(1);
        return data.filter(
          ({ orderType, orderUid }) => orderType === 'trip_paper' && !this.made.earlier.includes(orderUid),
        );
      },
      send: async () => {
        isMade = true;
        this.keep({ book }); // without waiting: another user could log in meanwhile
        const orderUid = await this.api.createTripPaperOrder(this.tripUid, form);
        if (!orderUid) throw new Error('The order has no uid');
        await this.keep({ orderUid });
      },
    });
    if (arrived) await this.keep({ orderUid: arrived.orderUid });
    return isMade;
  }

  private async isWaitingFor(book: string, asSameUser: () => void): Promise<boolean> {
    const { orderUid, book: orderedBook } = this.made;
    const stateNow = async () => (await this.orders.getOrderDetail(orderUid)).state;
    const state = await stateNow();
    asSameUser();
    if (state === 'notPay') {
      if (book === orderedBook) return true;
      await unlessDone(this.orders.cancelOrder('其他原因', orderUid), async () => (await stateNow()) === 'cancel');
    } else if (state && state !== 'cancel') {
      await this.markPaid();
      throw new Error('The order is paid');
    }
    return false;
  }
}
