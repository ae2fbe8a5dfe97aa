import { ApiException } from '../../../network/api_exception';
import { recordParser, totalOf } from '../../../network/api_response';
import { smallerPicture } from '../../../platform/media_picker';
import { type ApiService, apiServiceProvider } from '../../../services/api_service';
import { uploadForm, uploadImage } from '../../../services/upload_form';
import { Events } from '../../../utils/events';
import { objectsOf, textOf } from '../../../utils/json';
import { provider } from '../../../utils/notifier';
import { type CreateWorkOrderPayload, WorkOrderDetail, WorkOrderItem } from './work_order_models';

const largestVideo = 100 * 1024 * 1024;

/** The server calls for tickets: what users tell the operator. */
export class WorkOrderApi {
  /** Emits when a ticket may have been added or deleted, even if the page that did this is closed. */
  readonly changed = new Events();

  constructor(private readonly api: ApiService) {}

  /** Pages count from 1. */
  async getPage(pageNum: number) {
    const answer = await this.api.get('/app/workOrder/list', { query: { pageNum, pageSize: 20 } });
    return { data: objectsOf(answer.rows).map(WorkOrderItem.fromJson), total: totalOf(answer) };
  }
  async getDetail(workOrderId: string) {
    return (await this.api.get(`/app/workOrder/${workOrderId}`, { parse: recordParser(WorkOrderDetail) })).data;
  }
  async create(ticket: CreateWorkOrderPayload) {
    const source = 1; // the number of this app among all senders of tickets
    await this.api.post('/app/workOrder/create', { data: { ...ticket, source } });
  }
  async delete(workOrderId: string) {
    await this.api.delete(`/app/workOrder/${workOrderId}`);
  }

  /** Returns the address of the uploaded picture, or '' if the server gave none. */
  async uploadImage(path: string): Promise<string> {
    return uploadImage(this.api, await smallerPicture(path, { quality: 88, maxSide: 1600 }), '/zdv/workorder/');
  }
  /** Uploads a video in the same way. */
  async uploadVideo(path: string): Promise<string> {
    const form = await uploadForm('file', path);
    if ((form.get('file') as File).size > largestVideo)
      throw new ApiException('视频上传失败：文件超过100M，请重新选择');
    return textOf((await this.api.post('/app/common/uploadWorkOrderVideo', { data: form })).data)?.trim() ?? '';
  }
}

export const workOrderApiProvider = provider(() => new WorkOrderApi(apiServiceProvider()));
