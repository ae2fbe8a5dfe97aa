import { isLoginRefused } from '../../../network/api_exception';
import type { ApiResponse } from '../../../network/api_response';
import { isLikelyNetworkError } from '../../../network/network_error_util';
import { type CopiedData, fromAnswer, withoutAnswer } from '../../../services/copied_data';
import { family, Notifier } from '../../../utils/notifier';
import { oneAtATime } from '../../../utils/promises';
import { type RoadbookArticleApi, roadbookArticleApiProvider } from './article_api';
import type { RoadbookArticleDetail } from './article_models';

type RoadbookArticleState = CopiedData<RoadbookArticleDetail> & {
  /** The article could not be loaded because the server asks for a login. */
  readonly isRefused: boolean;
  /** The reason of a failure, unless it is the network. */
  readonly errorMessage?: string;
};

/** An article. The old version stays while it is loaded again. */
export class RoadbookArticleNotifier extends Notifier<RoadbookArticleState> {
  constructor(
    private readonly api: Pick<RoadbookArticleApi, 'getArticleDetail'>,
    private readonly articleUid: string,
  ) {
    super({ status: 'loading', isNetworkPoor: false, isRefused: false });
  }

  /** Never rejects. */
  readonly init = oneAtATime(() => this.load());
  private async load() {
    const { value } = this.state;
    this.set({ status: 'loading', isNetworkPoor: false, isRefused: false, errorMessage: undefined });
    try {
      const onSlow = (copy: ApiResponse<RoadbookArticleDetail>) =>
        value || this.set({ ...fromAnswer(copy), status: 'loading' });
      const answer = await this.api.getArticleDetail(this.articleUid, { onSlow });
      if (!answer.data.articleUid) throw new Error('The answer holds no article');
      this.set(fromAnswer(answer));
    } catch (error) {
      console.debug(`The article was not loaded: ${error}`);
      const errorMessage = isLikelyNetworkError(error) ? undefined : '加载攻略详情失败，请稍候重试';
      this.set({ ...withoutAnswer(value, error), isRefused: isLoginRefused(error), errorMessage });
    }
  }
}

export const roadbookArticleProvider = family(
  (articleUid: string) => new RoadbookArticleNotifier(roadbookArticleApiProvider(), articleUid.trim()),
  'drop',
);
