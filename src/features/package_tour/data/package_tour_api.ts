import { type ApiResponse, recordParser } from '../../../network/api_response';
import { type ApiService, apiServiceProvider } from '../../../services/api_service';
import { isObject, type Json, objectOf, objectsOf, textsOf, truncatedNumber } from '../../../utils/json';
import { provider } from '../../../utils/notifier';
import { PackageTourDetail, PackageTourItem } from './package_tour_models';

/** The operator's small self-drive groups. */
export class PackageTourApi {
  constructor(private readonly api: ApiService) {}

  /** Ten tours of a category, or of all of them; the total is 0 when the server tells none. */
  async getIndexList(pageNum: number, categorize = ''): Promise<ApiResponse<PackageTourItem[]>> {
    const query = { pageNum, pageSize: 10, ...(categorize && { categorize }) };
    const answer = await this.api.get('/app/index/getIndexList', { query, parse: parseItems });
    return { ...answer, total: answer.total ?? truncatedNumber(objectOf(objectOf(answer.raw)['data'])['total']) ?? 0 };
  }
  getCategorize(): Promise<ApiResponse<string[]>> {
    return this.api.get('/app/index/getCategorize', { parse: textsOf });
  }
  getRouteDetail(routeUid: string): Promise<ApiResponse<PackageTourDetail>> {
    return this.api.get('/app/route/getRouteDetail', { query: { routeUid }, parse: recordParser(PackageTourDetail) });
  }
}

/** The rows come as a list, or within an object beside their total. */
const parseItems = (payload: Json | undefined) =>
  objectsOf(isObject(payload) ? payload['rows'] : payload).map(PackageTourItem.fromJson);

export const packageTourApiProvider = provider(() => new PackageTourApi(apiServiceProvider()));
