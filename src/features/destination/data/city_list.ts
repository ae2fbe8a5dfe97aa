import { PagedList, pagesIn } from '../../../services/paged_list';
import { family, Notifier } from '../../../utils/notifier';
import type { DestinationCitySearchItem } from './city_models';
import { type DestinationApi, destinationApiProvider } from './destination_api';

interface DestinationCityListState {
  status: 'loading' | 'loaded' | 'failed';
  gettingMore: boolean;
  /** The text as it was typed. The list belongs to the last search. */
  keyword: string;
  pageNum: number;
  /** -1 until the server has told it. */
  total: number;
  list: readonly DestinationCitySearchItem[];
  errorMessage?: string;
  error?: unknown;
}

/** The cities and places of a destination, and a search among them. */
export class DestinationCityListNotifier extends Notifier<DestinationCityListState> {
  private countryUid = '';
  /** The keyword that the list belongs to. */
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

  /** Searches for the typed text, or updates the list. After a failure the old items stay only for the same text. */
  async getList() {
    if (!this.countryUid) return;
    const { keyword } = this.state;
    const isNew = keyword !== this.searched;
    if (!isNew && this.state.status === 'loading') return;
    this.searched = keyword;
    this.set({ status: 'loading', errorMessage: undefined });
    try {
      if (await this.items.load(keyword)) this.set({ status: 'loaded' });
    } catch (error) {
      this.set({ status: 'failed', errorMessage: '加载目的地失败', error, ...(isNew && { list: [] }) });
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

/** One per open page. The key is the id of the page's entry. */
export const destinationCityListProvider = family(
  (_page: number) => new DestinationCityListNotifier(destinationApiProvider()),
  'drop',
);

export const isCity = ({ destType }: DestinationCitySearchItem) => destType === 'city';
