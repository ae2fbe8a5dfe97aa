import { LatestWork } from '../../../utils/latest_work';
import { family, Notifier } from '../../../utils/notifier';
import type { DestinationChatRecord, DestinationChatStickyItem } from './chat_group_models';
import { type DestinationApi, destinationApiProvider } from './destination_api';

interface DestinationChatGroupState {
  stickyList: readonly DestinationChatStickyItem[];
  stickyExpand: 'one' | 'three' | 'all';
  /** Newest first. */
  records: readonly DestinationChatRecord[];
  isLoading: boolean;
  /** There are no older records. */
  end: boolean;
  errorMessage?: string;
  error?: unknown;
}

/** The chat of a destination's travellers. It is loaded from the newest message backwards. */
export class DestinationChatGroupNotifier extends Notifier<DestinationChatGroupState> {
  private readonly latest = new LatestWork();
  private destUid = '';

  constructor(private readonly api: Pick<DestinationApi, 'getDestGroupChatDetail' | 'getDestChatGroupPinList'>) {
    super({ stickyList: [], stickyExpand: 'three', records: [], isLoading: false, end: false });
  }

  async init(destUid: string) {
    this.destUid = destUid;
    if (!destUid) return this.set({ end: true });
    await Promise.all([this.loadStickyList(), this.load(20, '加载聊天记录失败')]);
  }
  /** Loads the messages before the oldest known one. */
  async loadMore() {
    if (!this.state.isLoading && !this.state.end) await this.load(10, '加载更多聊天记录失败');
  }

  toggleStickyExpand() {
    const { stickyExpand, stickyList } = this.state;
    const isOpen = stickyExpand === 'all' || (stickyExpand === 'three' && stickyList.length <= 3);
    this.set({ stickyExpand: isOpen ? 'one' : 'all' });
  }
  collapseStickyList() {
    if (this.state.stickyExpand !== 'one') this.set({ stickyExpand: 'one' });
  }

  private load(limit: number, failure: string) {
    this.set({ isLoading: true, errorMessage: undefined });
    return this.latest.run(async step => {
      try {
        const lastId = this.state.records.at(-1)?.msgId;
        const { data } = await step(this.api.getDestGroupChatDetail(this.destUid, limit, lastId));
        this.set({ isLoading: false, end: !data.length, records: [...this.state.records, ...data] });
      } catch (error) {
        this.set({ isLoading: false, errorMessage: failure, error });
      }
    });
  }
  private async loadStickyList() {
    try {
      this.set({ stickyList: (await this.api.getDestChatGroupPinList(this.destUid)).data });
    } catch {
      this.set({ errorMessage: '加载群聊置顶失败' });
    }
  }
}

/** One per open page. The key is the id of the page's entry. */
export const destinationChatGroupProvider = family(
  (_page: number) => new DestinationChatGroupNotifier(destinationApiProvider()),
  'drop',
);
