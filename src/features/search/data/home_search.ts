import type { HomeSearchArgs } from '../../../navigation/route_types';
import { LatestWork } from '../../../utils/latest_work';
import { family, type Loadable, Notifier } from '../../../utils/notifier';
import { onUserGone } from '../../auth/data/user_session';
import { type SearchApi, searchApiProvider } from './search_api';
import type { SearchResult } from './search_result';
import { type SearchHistory, SearchStorage, withKeyword } from './search_storage';

export interface HomeSearchState {
  /** The destination to search in. '' means all destinations. */
  destUid: string;
  /** The text in the search box, as it was typed. */
  keyword: string;
  /** The latest search. Until it has a value, the page offers earlier and popular keywords. */
  result?: Loadable<SearchResult>;
  /** Missing until the server has answered. */
  hotKeywords?: readonly string[];
  history: SearchHistory;
  errorMessage?: string;
}

const initial: HomeSearchState = {
  destUid: '',
  keyword: '',
  result: undefined,
  hotKeywords: undefined,
  history: new Map(),
  errorMessage: undefined,
};
const nothing = { result: undefined, errorMessage: undefined };

const scopeOf = ({ destUid }: HomeSearchState) => destUid || 'default';
export const currentHistory = (state: HomeSearchState) => state.history.get(scopeOf(state)) ?? [];

/** The state of one open search page. */
export class HomeSearchNotifier extends Notifier<HomeSearchState> {
  private readonly searches = new LatestWork();
  private readonly recommendations = new LatestWork();
  private readonly endListening = onUserGone(() => this.set({ history: SearchStorage.getHistory() }));

  constructor(private readonly api: Pick<SearchApi, keyof SearchApi>) {
    super(initial);
  }
  override dispose() {
    this.endListening();
  }

  async init({ destUid = '', keyword = '' }: HomeSearchArgs) {
    this.searches.end();
    this.set({ ...initial, destUid, keyword: keyword.trim(), history: SearchStorage.getHistory() });
    await Promise.all([this.refreshHotKeywords(), this.search({ promptValidate: false })]);
  }

  refreshHotKeywords() {
    return this.recommendations.run(async step => {
      try {
        const { data: hotKeywords } = await step(this.api.getHotKeywords(this.state.destUid));
        this.set({ hotKeywords });
      } catch {
        this.set({ hotKeywords: this.state.hotKeywords ?? [], errorMessage: '加载热门推荐失败' });
      }
    });
  }

  async search({ promptValidate = true } = {}) {
    const { destUid } = this.state;
    const keyword = this.state.keyword.trim();
    if (!keyword) {
      if (promptValidate) this.set({ errorMessage: '请输入要搜索内容' });
      return;
    }
    const history = withKeyword(this.state.history, scopeOf(this.state), keyword);
    this.set({ result: { status: 'loading' }, errorMessage: undefined, history });
    await this.searches.run(async step => {
      await step(SearchStorage.setHistory(history));
      try {
        const { data: value } = await step(this.api.search({ destUid, keyword }));
        this.set({ result: { status: 'loaded', value } });
      } catch {
        this.set({ result: { status: 'failed' }, errorMessage: '搜索失败，请稍候重试' });
      }
    });
  }
  async searchByKeyword(keyword: string) {
    this.set({ ...nothing, keyword });
    await this.search();
  }

  /** Takes the typed text. The search starts only when the user submits it. */
  updateKeyword(keyword: string) {
    this.set({ keyword });
  }
  clearKeyword() {
    const { keyword, result } = this.state;
    if (!keyword && !result) return;
    this.searches.end();
    this.set({ ...nothing, keyword: '' });
  }
  async clearHistory() {
    const history = new Map(this.state.history).set(scopeOf(this.state), []);
    this.set({ history, errorMessage: undefined });
    await SearchStorage.setHistory(history);
  }
}

/** One per open page, because search pages can be open above each other. The key is the id of the page's entry. */
export const homeSearchProvider = family((_page: number) => new HomeSearchNotifier(searchApiProvider()), 'drop');
