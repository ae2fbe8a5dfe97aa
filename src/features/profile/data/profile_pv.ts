import { Notifier, provider } from '../../../utils/notifier';
import { type ProfilePvApi, type ProfilePvItem, profilePvApiProvider } from './profile_pv_api';

export interface ProfilePvState {
  /** The loaded part of the viewed trips. */
  items: readonly ProfilePvItem[];
  pageNum: number;
  total: number;
}

/** The trips that were viewed on this device, page by page. They are stored here, so loading never fails. */
export class ProfilePvNotifier extends Notifier<ProfilePvState> {
  constructor(private readonly api: ProfilePvApi) {
    super({ items: [], pageNum: 1, total: 0 });
  }

  refresh() {
    this.set({ ...this.api.getPvPage(1), pageNum: 1 });
  }
  loadMore() {
    const { items, total, pageNum } = this.state;
    if (items.length >= total) return;
    const page = this.api.getPvPage(pageNum + 1);
    this.set({ items: [...items, ...page.items], total: page.total, pageNum: pageNum + 1 });
  }
}

export const profilePvProvider = provider(() => new ProfilePvNotifier(profilePvApiProvider()));
