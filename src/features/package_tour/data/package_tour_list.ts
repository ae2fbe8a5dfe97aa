import { PagedList, pagesIn } from '../../../services/paged_list';
import { Notifier, provider } from '../../../utils/notifier';
import { type PackageTourApi, packageTourApiProvider } from './package_tour_api';
import type { PackageTourItem } from './package_tour_models';

export const allTypes = -1;

export interface PackageTourListState {
  /** The first page is loading. */
  loading: boolean;
  gettingMore: boolean;
  pageNum: number;
  /** -1 until the server has told it. */
  total: number;
  /** The index of the chosen category. -1 means all tours. */
  currentType: number;
  categories: readonly string[];
  list: readonly PackageTourItem[];
  errorMessage?: string;
  error?: unknown;
}

/** The tours of one category, page by page. The chosen category is kept until the app ends. */
export class PackageTourListNotifier extends Notifier<PackageTourListState> {
  private hasCategories = false;
  /** The category that the shown tours belong to. */
  private listedType = allTypes;
  private hasFailed = false;
  private readonly tours = new PagedList<PackageTourItem, string>({
    ...pagesIn<PackageTourListState, PackageTourItem>(
      { read: () => this.state, write: change => this.set(change) },
      { items: 'list', total: 'total', pageNum: 'pageNum', loading: 'loading', loadingMore: 'gettingMore' },
    ),
    query: '',
    keyOf: ({ groupRouteUid }) => groupRouteUid,
    ask: (pageNum, category) => this.api.getIndexList(pageNum, category),
  });

  constructor(private readonly api: Pick<PackageTourApi, 'getCategorize' | 'getIndexList'>) {
    super({
      loading: true,
      gettingMore: false,
      pageNum: 1,
      total: -1,
      currentType: allTypes,
      categories: [],
      list: [],
    });
  }

  /** Call this when the page opens. Loads the categories, if needed, and the first tours of the chosen one. */
  async init() {
    if (!this.hasCategories) await this.loadCategories();
    await this.refresh();
  }
  private async loadCategories() {
    try {
      const { data } = await this.api.getCategorize();
      this.hasCategories = true;
      this.set({ categories: data });
    } catch {
      this.set({ errorMessage: '加载分类失败' });
    }
  }

  /** Loads the first page again. Until then, and after a failure, the old tours of the same category stay. */
  async refresh() {
    const { currentType, categories } = this.state;
    this.set({ errorMessage: undefined });
    try {
      if (!(await this.tours.load(categories[currentType] ?? ''))) return;
      this.listedType = currentType;
      this.hasFailed = false;
    } catch (error) {
      this.hasFailed = true;
      const isOther = this.listedType !== currentType;
      this.set({ errorMessage: failure, error, ...(isOther && { list: [], total: -1 }) });
    }
  }
  async getMore() {
    if (this.state.loading) return;
    if (this.state.total < 0) return this.refresh();
    this.set({ errorMessage: undefined });
    try {
      await this.tours.next();
    } catch {
      this.set({ errorMessage: failure });
    }
  }
  /** Chooses a category. A tap on the present one only loads it again after a failure. */
  async switchType(currentType: number) {
    if (currentType === this.state.currentType && !this.hasFailed) return;
    this.set({ currentType });
    await this.refresh();
  }
}

const failure = '加载自驾小团失败，请稍候重试';

export const packageTourListProvider = provider(() => new PackageTourListNotifier(packageTourApiProvider()));
