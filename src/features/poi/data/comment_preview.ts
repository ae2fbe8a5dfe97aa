import type { CopiedData } from '../../../services/copied_data';
import { family } from '../../../utils/notifier';
import { attempt } from '../../../utils/promises';
import { OwnDataNotifier } from '../../auth/data/own_data_notifier';
import { type DestinationApi, destinationApiProvider } from '../../destination/data/destination_api';
import type { DestinationPoiCommentPreviewItem } from './comment_models';

export interface CommentPreview {
  readonly comments: readonly DestinationPoiCommentPreviewItem[];
  /** The number of people who have visited the place. */
  readonly visitors: number;
  /** The user has already written a comment. */
  readonly hasCommented: boolean;
}

export const noPreview: CommentPreview = { comments: [], visitors: 0, hasCommented: false };

/** The latest comments on a place. Parts that cannot be loaded stay as they are. */
export class CommentPreviewNotifier extends OwnDataNotifier<CommentPreview> {
  constructor(
    private readonly api: Pick<DestinationApi, 'getPoiCommentRecent' | 'getPoiCommentUv' | 'checkHavePoiCommented'>,
    private readonly poiUid: string,
  ) {
    super();
  }

  protected override async fetch(): Promise<CopiedData<CommentPreview>> {
    const { api, poiUid } = this;
    const shown = this.state.value ?? noPreview;
    const get = async <T>(shown: T, ask: () => Promise<{ data: T }>) =>
      (await attempt('A part of the latest comments did not come', ask))?.data ?? shown;
    const value: CommentPreview = {
      comments: await get(shown.comments, () => api.getPoiCommentRecent(poiUid)),
      visitors: await get(shown.visitors, () => api.getPoiCommentUv(poiUid)),
      hasCommented: await get(shown.hasCommented, () => api.checkHavePoiCommented(poiUid)),
    };
    return { status: 'loaded', value, isNetworkPoor: false };
  }
}

export const commentPreviewProvider = family(
  (poiUid: string) => new CommentPreviewNotifier(destinationApiProvider(), poiUid),
  'drop',
);

/** The text below the latest comments. */
export function previewText({ visitors, hasCommented }: CommentPreview): string {
  if (hasCommented) return visitors > 0 ? `您的点评已帮助${visitors}人` : '';
  return visitors > 0 ? `${visitors}人期待你的点评` : '期待你的点评';
}
