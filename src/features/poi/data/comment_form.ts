import { isUnanswered } from '../../../network/api_exception';
import { smallerPicture } from '../../../platform/media_picker';
import { unsavedInput } from '../../../services/unsaved_input';
import { LatestWork } from '../../../utils/latest_work';
import { family, Notifier } from '../../../utils/notifier';
import { integer, record, text, texts } from '../../../utils/record';
import { onUserGone } from '../../auth/data/user_session';
import { type DestinationApi, destinationApiProvider } from '../../destination/data/destination_api';
import { type DestinationPoiCommentNotifier, destinationPoiCommentProvider } from './comments';

export const mostPictures = 9;
export const mostCharacters = 300;

export interface CommentPicture {
  /** Does not change when the user replaces the picture. */
  readonly key: number;
  /** The path on the device. Missing for a picture from an earlier run of the app. */
  readonly path?: string;
  /** The address on the server. */
  readonly url?: string;
  readonly status: 'uploading' | 'uploaded' | 'failed';
}

export interface CommentFormState {
  /** 1 to 5 stars. 0 until the user has given a rating. */
  readonly rating: number;
  readonly content: string;
  readonly pictures: readonly CommentPicture[];
  /** The user has submitted the comment. While pictures are uploading, it can still be taken back. */
  readonly work?: 'uploading' | 'sending';
}

const empty: CommentFormState = { rating: 0, content: '', pictures: [], work: undefined };

const Unsaved = unsavedInput('comment', record({ rating: integer(0), content: text(''), imageList: texts() }));

/** The comment that the user writes on a place. It is kept until it is sent, even if the app ends. */
export class CommentForm extends Notifier<CommentFormState> {
  private lastKey = 0;
  /** A new object for each empty form. Pictures that were picked for an older form are ignored. */
  private sheet = {};
  private readonly uploads = new Set<Promise<unknown>>();
  /** Cancels the upload of a picture. The keys are the pictures' keys. */
  private readonly cancels = new Map<number, AbortController>();
  private readonly waiting = new LatestWork();

  constructor(
    private readonly api: Pick<DestinationApi, 'uploadPoiCommentImage'>,
    private readonly comments: Pick<DestinationPoiCommentNotifier, 'submitComment'>,
    private readonly poiUid: string,
  ) {
    super(empty);
    const { imageList = [], ...words } = Unsaved.of(poiUid) ?? {};
    this.set({ ...words, pictures: imageList.map(url => ({ key: ++this.lastKey, url, status: 'uploaded' })) });
    onUserGone(() => {
      this.waiting.end(); // a comment that still waits for its pictures is not sent for the next user
      this.clear();
    });
  }

  write(words: Partial<Pick<CommentFormState, 'rating' | 'content'>>) {
    this.set(words);
    this.keep();
  }
  /** Adds pictures and uploads them one after the other. If the server does not answer once, the others fail, too. */
  addPictures(paths: readonly string[]) {
    const { sheet } = this;
    return this.follow(async () => {
      let isAnswered = true;
      for (const path of paths) {
        if (this.sheet !== sheet || this.state.pictures.length >= mostPictures) return;
        const picture: CommentPicture = { key: ++this.lastKey, path, status: isAnswered ? 'uploading' : 'failed' };
        this.show([...this.state.pictures, picture]);
        if (isAnswered) isAnswered = await this.upload(picture);
      }
    });
  }
  replacePicture(old: CommentPicture, path: string) {
    const picture: CommentPicture = { key: old.key, path, status: 'uploading' };
    this.cancels.get(old.key)?.abort();
    this.exchange(old.key, picture);
    return this.follow(() => this.upload(picture));
  }
  removePicture({ key }: CommentPicture) {
    this.cancels.get(key)?.abort();
    this.show(this.state.pictures.filter(each => each.key !== key));
  }
  movePicture(from: number, to: number) {
    const { pictures } = this.state;
    this.show(pictures.toSpliced(from, 1).toSpliced(to, 0, ...pictures.slice(from, from + 1)));
  }

  /** Sends the comment after all uploads. Returns '' after a success, nothing if it was taken back, else the reason. */
  async submit(): Promise<string | undefined> {
    const problem = problemOf(this.state);
    if (problem || this.state.work) return problem;
    const failed = new Set(this.state.pictures.filter(({ status }) => status === 'failed'));
    this.set({ work: 'uploading' });
    return this.waiting.run(async step => {
      while (this.uploads.size) await step(Promise.all(this.uploads));
      const { rating, content, pictures } = this.state;
      if (pictures.some(picture => picture.status === 'failed' && !failed.has(picture))) {
        this.set({ work: undefined });
        return '图片上传失败';
      }
      this.set({ work: 'sending' });
      const failure = await this.comments.submitComment(content.trim(), urlsOf(pictures), rating);
      if (failure) this.set({ work: undefined });
      else this.clear();
      return failure;
    });
  }
  /** Call this when the user leaves the form. A comment that still waits for its pictures is then not sent. */
  takeBack() {
    if (this.state.work !== 'uploading') return;
    this.waiting.end();
    this.set({ work: undefined });
  }

  private clear() {
    this.sheet = {};
    this.set(empty);
    if (Unsaved.of(this.poiUid)) Unsaved.forget(this.poiUid);
  }
  private show(pictures: readonly CommentPicture[]) {
    this.set({ pictures });
    this.keep();
  }
  private keep() {
    const { rating, content, pictures } = this.state;
    Unsaved.keep(this.poiUid, { rating, content, imageList: urlsOf(pictures) });
  }
  private exchange(key: number, picture: CommentPicture) {
    this.show(this.state.pictures.map(each => (each.key === key ? picture : each)));
  }
  /** Uploads a picture, which may be moved meanwhile. Returns false if the server does not answer. */
  private async upload(picture: CommentPicture): Promise<boolean> {
    const cancel = new AbortController();
    this.cancels.set(picture.key, cancel);
    let url = '';
    let isAnswered = true;
    try {
      const path = await smallerPicture(picture.path ?? '', { quality: 85 });
      url = (await this.api.uploadPoiCommentImage(path, cancel.signal)).data;
    } catch (error) {
      console.debug(`A picture was not uploaded: ${error}`);
      isAnswered = cancel.signal.aborted || !isUnanswered(error);
    }
    if (this.state.pictures.includes(picture))
      this.exchange(picture.key, url ? { ...picture, url, status: 'uploaded' } : { ...picture, status: 'failed' });
    return isAnswered;
  }
  private async follow(work: () => Promise<unknown>) {
    const upload = work();
    this.uploads.add(upload);
    await upload;
    this.uploads.delete(upload);
  }
}

const urlsOf = (pictures: readonly CommentPicture[]) => pictures.flatMap(({ url }) => url ?? []);

/** The reason why the comment cannot be sent yet. */
export function problemOf({ rating, content }: CommentFormState): string | undefined {
  if (!rating) return '请选择评分';
  if (!content.trim()) return '请输入评论内容';
  if (content.trim().length > mostCharacters) return `评论内容不能超过${mostCharacters}字`;
  return undefined;
}

export const commentFormProvider = family(
  (poiUid: string) => new CommentForm(destinationApiProvider(), destinationPoiCommentProvider(poiUid), poiUid),
);
