import { PagedList, pagesIn } from '../../../services/paged_list';
import { family, Notifier } from '../../../utils/notifier';
import type { DestinationCitySearchItem } from './city_models';
import { type DestinationApi, destinationApiProvider } from './destination_api';

interface DestinationCityListState {
  status: 'loading' | 'loaded' | 'failed';
  gettingMore: boolean;
  /** As it is typed; the list answers what was searched for. */
  keyword: string;
  pageNum: number;
  /** -1 while the server has not told. */
  total: number;
  list: readonly DestinationCitySearchItem[];
  errorMessage?: string;
}

/** The cities and places of a destination, and a search among them. */
export class DestinationCityListNotifier extends Notifier<DestinationCityListState> {
  private countryUid = '';
  /** What the list answers, or will. */
  private searched = '';
  private readonly items = new PagedList<DestinationCitySearchItem, string>({
    ...pagesIn<DestinationCityListState, DestinationCitySearchItem>(
      { read: () => this.state, write: change => this.set(change) },
      { items: 'list', total: 'total', pageNum: 'pageNum', loadingMore: 'gettingMore' },
    ),
    query: '',
    keyOf: ({ cityUid, poiUid }) => poiUid || cityUid,
    ask: async (pageNum, keyword) => {
      const answer = await this.api.searchDestCityList(this.countryUid, keyword, pageNum);
      return { ...answer, total: answer.total ?? -1 };
    },
  });

  constructor(private readonly api: Pick<DestinationApi, 'searchDestCityList'>) {
    super({ status: 'loaded', gettingMore: false, keyword: '', pageNum: 1, total: 0, list: [] });
  }

  async init(countryUid: string) {
    if (!countryUid || countryUid === this.countryUid) return;
    this.countryUid = countryUid;
    await this.getList();
  }
  updateKeyword(keyword: string) {
    this.set({ keyword });
  }
  async clearKeyword() {
    this.updateKeyword('');
    if (this.searched) await this.getList();
  }

  /** Searches for what is typed, or brings the list up to date. After a failure only the same search keeps it. */
  async getList() {
    if (!this.countryUid) return;
    const { keyword } = this.state;
    const isNew = keyword !== this.searched;
    if (!isNew && this.state.status === 'loading') return;
    this.searched = keyword;
    this.set({ status: 'loading', errorMessage: undefined });
    try {
      if (await this.items.load(keyword)) this.set({ status: 'loaded' });
    } catch {
      this.set({ status: 'failed', errorMessage: '加载目的地失败', ...(isNew && { list: [] }) });
    }
  }
  async getMore() {
    if (this.state.status === 'loading') return;
    this.set({ errorMessage: undefined });
    try {
      await this.items.next();
    } catch {
      this.set({ errorMessage: '加载目的地失败' });
    }
  }
}

/** One for each open page, by the id of its entry. */
export const destinationCityListProvider = family(
  (_page: number) => new DestinationCityListNotifier(destinationApiProvider()),
  'drop',
);

export const isCity = ({ destType }: DestinationCitySearchItem) => destType === 'city';
