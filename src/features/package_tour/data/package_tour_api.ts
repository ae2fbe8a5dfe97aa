import { type ApiResponse, recordParser } from '../../../network/api_response';
import { type ApiService, apiServiceProvider } from '../../../services/api_service';
import { isObject, type Json, objectOf, objectsOf, textsOf, truncatedNumber } from '../../../utils/json';
import { provider } from '../../../utils/notifier';
import { PackageTourDetail, PackageTourItem } from './package_tour_models';

/** The server calls for the operator's small self-drive tours. */
export class PackageTourApi {
  constructor(private readonly api: ApiService) {}

  /** A page of ten tours of a category, or of all. The total is 0 if the server does not send it. */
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

/** The server sends the rows either directly or in an object with their total. */
const parseItems = (payload: Json | undefined) =>
  objectsOf(isObject(payload) ? payload['rows'] : payload).map(PackageTourItem.fromJson);

export const packageTourApiProvider = provider(() => new PackageTourApi(apiServiceProvider()));
