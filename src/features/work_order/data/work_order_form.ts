import { ApiException, messageFor } from '../../../network/api_exception';
import { forUserOfNow } from '../../../services/same_user';
import { ArrivedBefore, sendOnce } from '../../../services/send_once';
import { UnsentForm, unsavedInput } from '../../../services/unsaved_input';
import { Notifier } from '../../../utils/notifier';
import { type RecordOf, record, text, texts } from '../../../utils/record';
import { isOfLastDay } from '../../../utils/written_time';
import type { WorkOrderApi } from './work_order_api';
import type { WorkOrderDetail } from './work_order_models';

export const mostCharacters = 300;
export const mostImages = 6;

/** What the user has entered. The attachments are paths on the device. */
const Draft = record({ content: text(''), images: texts(), video: text('') });
interface Draft extends RecordOf<typeof Draft> {}

const Unsaved = unsavedInput('feedback', Draft);
const empty = Draft.fromJson({});

interface WorkOrderFormState extends Draft {
  /** The chosen files are being copied into the app. */
  readonly isAttaching: boolean;
  readonly isSubmitting: boolean;
}

/** The ticket that the user is writing. It is kept until it is sent or its page is closed, even in a killed app. */
export class WorkOrderForm extends Notifier<WorkOrderFormState> {
  readonly sourcePage: string;
  private readonly unsent: UnsentForm<Draft>;

  constructor(
    private readonly api: Omit<WorkOrderApi, 'delete'>,
    source = '',
  ) {
    const sourcePage = source.trim() || '个人中心-意见反馈';
    const unsent = new UnsentForm(Unsaved, sourcePage);
    super({ ...empty, ...unsent.input, isAttaching: false, isSubmitting: false });
    this.sourcePage = sourcePage;
    this.unsent = unsent;
  }

  change(entered: Partial<Draft>) {
    this.set(entered);
    this.unsent.keep(this.state);
  }
  /** Attaches the files from `pick`, which calls `onChosen` after the choice. Returns whether all files had room. */
  async pick(pick: (onChosen: () => void) => Promise<readonly string[]>): Promise<boolean> {
    try {
      return this.attach(await pick(() => this.set({ isAttaching: true })));
    } finally {
      this.set({ isAttaching: false });
    }
  }
  attach(paths: readonly string[]): boolean {
    const { images, video, hasRoom } = withPicked(this.state, paths);
    this.change({ images, video });
    return hasRoom;
  }
  clear() {
    this.set(empty);
  }
  /** Call this when the user closes the page. The text is then not restored, unless it could not be sent. */
  close() {
    this.unsent.close();
  }

  /** Uploads the files one after the other, then sends the ticket. Returns '' after a success, otherwise the reason. */
  async submit(): Promise<string> {
    this.set({ isSubmitting: true });
    try {
      await this.unsent.whileSending(this.send());
      this.api.changed.emit();
      return '';
    } catch (error) {
      if (error instanceof ArrivedBefore) this.api.changed.emit();
      console.debug(`A ticket was not sent: ${error}`);
      return messageFor(error, '提交失败，请稍候重试');
    } finally {
      this.set({ isSubmitting: false });
    }
  }
  private send() {
    const { content, images, video } = this.state;
    return sendOnce({
      place: 'feedback',
      draftId: this.unsent.id,
      words: wordsOf({ content, images, videoUrl: video }),
      wordsOf: async ({ workOrderId }) => wordsOf(await this.api.getDetail(workOrderId)),
      idOf: ({ workOrderId }) => workOrderId,
      list: async () => (await this.api.getPage(1)).data.filter(({ createTime }) => isOfLastDay(createTime)),
      send: () => this.create({ content: content.trim(), images, video }),
    });
  }
  private async create({ content, images, video }: Draft) {
    const asSameUser = forUserOfNow();
    const upload = async (path: string, send: (path: string) => Promise<string>) => {
      asSameUser();
      const address = await send(path);
      if (!address) throw new ApiException('附件上传失败，请重试');
      return address;
    };
    const addresses: string[] = [];
    for (const image of images) addresses.push(await upload(image, path => this.api.uploadImage(path)));
    const videoUrl = video && (await upload(video, path => this.api.uploadVideo(path)));
    asSameUser();
    await this.api.create({ content, images: addresses, videoUrl, sourcePage: this.sourcePage });
  }
}

/** Identifies a ticket. Files are only counted, because they have other addresses on the server. */
const wordsOf = ({ content, images, videoUrl }: Pick<WorkOrderDetail, 'content' | 'images' | 'videoUrl'>) =>
  JSON.stringify([content.trim(), images.length, videoUrl !== '']);

/** The number of files that can still be attached. */
export const freePlaces = ({ images, video }: Draft) => mostImages - images.length + (video ? 0 : 1);

/** The first video and as many pictures as there is room for. */
export function withPicked({ images, video }: Pick<Draft, 'images' | 'video'>, paths: readonly string[]) {
  const videos = [video, ...paths.filter(isVideoPath)].filter(Boolean);
  const pictures = [...images, ...paths.filter(path => !isVideoPath(path))];
  return {
    images: pictures.slice(0, mostImages),
    video: videos[0] ?? '',
    hasRoom: videos.length <= 1 && pictures.length <= mostImages,
  };
}

const isVideoPath = (path: string) => /\/video\/|\.(mp4|mov|m4v|3gp|avi|mkv|webm|mpeg|mpg|wmv|flv|ts)$/i.test(path);
