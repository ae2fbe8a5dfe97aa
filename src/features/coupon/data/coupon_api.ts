import { recordParser } from '../../../network/api_response';
import { type ApiService, apiServiceProvider } from '../../../services/api_service';
import { isNumber, textOf } from '../../../utils/json';
import { provider } from '../../../utils/notifier';
import { CouponListResult } from './coupon_models';

const parse = recordParser(CouponListResult);

/** The calls about the user's coupons. */
export class CouponApi {
  constructor(private readonly api: ApiService) {}

  async getMyList() {
    return (await this.api.get('/app/coupon/getMyList', { parse })).data;
  }
  /** The user's coupons, divided into those that can be used for a purchase and the others. The price is in fen. */
  async getGoodsCouponListByLimit(goodsPrice: number, orderType: string) {
    const query = { goodsPrice, orderType };
    return (await this.api.get('/app/coupon/getGoodsCouponListByLimit', { query, parse })).data;
  }
  /** Exchanges a code for a coupon. Returns whether the user has the coupon now. */
  async receiveByCode(code: string): Promise<boolean> {
    const { data } = await this.api.post('/app/coupon/receiveByCode', { query: { code } });
    if (data === undefined || data === null) return true;
    return isNumber(data) ? Number(data) !== 0 : ['true', '1'].includes(textOf(data) ?? '');
  }
}

export const couponApiProvider = provider(() => new CouponApi(apiServiceProvider()));
