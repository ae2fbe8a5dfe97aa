import { PagedList, type Pages } from '../../../services/paged_list';
import { Notifier, provider } from '../../../utils/notifier';
import type { AppUpdateLog } from './app_update_log';
import { type ProfileApi, profileApiProvider } from './profile_api';

interface AppUpdateLogListState extends Pages<AppUpdateLog> {
  errorMessage?: string;
}

/** The loaded notes about the releases of the app. */
export class AppUpdateLogListNotifier extends Notifier<AppUpdateLogListState> {
  private readonly releases = new PagedList<AppUpdateLog>({
    read: () => this.state,
    write: change => this.set(change),
    keyOf: ({ id }) => id,
    ask: async pageNum => {
      const { items, total } = await this.api.getAppUpdatePage(pageNum, 'android');
      return { data: items, total };
    },
  });

  constructor(private readonly api: Pick<ProfileApi, 'getAppUpdatePage'>) {
    super({ loading: true, loadingMore: false, items: [], total: 0, pageNum: 1 });
  }

  refresh = () => this.load('获取更新记录失败', () => this.releases.load());
  loadMore = () => this.load('加载更多更新记录失败', () => this.releases.next());

  private async load(failure: string, work: () => Promise<unknown>) {
    this.set({ errorMessage: undefined });
    try {
      await work();
    } catch (error) {
      console.debug(`${failure}: ${error}`);
      this.set({ errorMessage: '加载失败，请稍后重试' });
    }
  }
}

export const appUpdateLogListProvider = provider(() => new AppUpdateLogListNotifier(profileApiProvider()));
