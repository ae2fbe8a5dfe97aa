import { recordParser } from '../../../../network/api_response';
import { type ApiService, apiServiceProvider } from '../../../../services/api_service';
import { uploadImage } from '../../../../services/upload_form';
import { isObject, textOf } from '../../../../utils/json';
import { provider } from '../../../../utils/notifier';
import { OrderPlatformUtil } from '../../../../utils/order_platform_util';
import { type PaperForm, TripPaperPaymentInfo } from './paper_models';

/** The calls about printed books. */
export class ItineraryPaperApi {
  constructor(private readonly api: ApiService) {}

  getTripPaperPaymentInfo(tripUid: string) {
    const parse = recordParser(TripPaperPaymentInfo);
    return this.api.get('/app/order/getTripPaperPaymentInfo', { query: { tripUid }, parse });
  }
  /** Orders the book, which also sets the price. Returns the order's uid, or '' if the server gave none. */
  async createTripPaperOrder(tripUid: string, form: PaperForm): Promise<string> {
    const { tripName, coverImage, spineText, backImage, year: placeName, couponCode, ...consignee } = form;
    const platform = await OrderPlatformUtil.resolvePlatform();
    const coupon = couponCode ? { couponCode } : {};
    const order = { tripUid, tripName, coverImage, spineText, backImage, placeName, platform, ...consignee, ...coupon };
    const { data } = await this.api.post('/app/order/createTripPaperOrder', { data: order });
    return textOf(isObject(data) ? data['orderUid'] : data) ?? '';
  }
  /** Returns the address of the uploaded picture, or '' if the server gave none. */
  uploadTripPaperCover(path: string) {
    return uploadImage(this.api, path, '/zdv/trip/paper/');
  }
}

export const itineraryPaperApiProvider = provider(() => new ItineraryPaperApi(apiServiceProvider()));
