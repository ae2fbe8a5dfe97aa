import type { HomeSearchArgs } from '../../../navigation/route_types';
import { Notifier, provider } from '../../../utils/notifier';
import { type SearchApi, searchApiProvider } from './search_api';
import type { SearchResult } from './search_result';
import { type SearchHistory, SearchStorage, withKeyword } from './search_storage';

export interface HomeSearchState {
  loading: boolean;
  /** The destination that is searched; '' for all. */
  destUid: string;
  /** The text of the search box, as typed. */
  keyword: string;
  /** The answer shown; without one the page offers earlier and hot keywords. */
  result?: SearchResult;
  hotKeywords: readonly string[];
  history: SearchHistory;
  errorMessage?: string;
}

const initial: HomeSearchState = {
  loading: false,
  destUid: '',
  keyword: '',
  result: undefined,
  hotKeywords: [],
  history: new Map(),
  errorMessage: undefined,
};
const nothing = { result: undefined, errorMessage: undefined };

const scopeOf = ({ destUid }: HomeSearchState) => destUid || 'default';
export const currentHistory = (state: HomeSearchState) => state.history.get(scopeOf(state)) ?? [];

/** One for the whole run, so answers to an earlier visit of the page may still arrive. */
export class HomeSearchNotifier extends Notifier<HomeSearchState> {
  private lastVisit = 0;
  /** Counts what makes a running search obsolete: a visit, another search, a clear. */
  private lastTurn = 0;

  constructor(private readonly api: Pick<SearchApi, keyof SearchApi>) {
    super(initial);
  }

  /** Starts a visit of the page. */
  async init({ destUid = '', keyword = '' }: HomeSearchArgs) {
    this.lastVisit++;
    const turn = ++this.lastTurn;
    this.set({ ...initial, destUid, history: SearchStorage.getHistory() });
    await this.refreshHotKeywords();
    if (turn !== this.lastTurn || !keyword.trim()) return;
    this.set({ keyword: keyword.trim(), result: undefined });
    await this.search({ promptValidate: false });
  }

  async refreshHotKeywords() {
    const visit = this.lastVisit;
    try {
      const { data } = await this.api.getHotKeywords(this.state.destUid);
      if (visit === this.lastVisit) this.set({ hotKeywords: data });
    } catch {
      if (visit === this.lastVisit) this.set({ errorMessage: '加载热门推荐失败' });
    }
  }

  async search({ promptValidate = true } = {}) {
    const keyword = this.state.keyword.trim();
    if (!keyword) {
      if (promptValidate) this.set({ errorMessage: '请输入要搜索内容' });
      return;
    }
    const turn = ++this.lastTurn;
    const { destUid } = this.state;
    const history = withKeyword(this.state.history, scopeOf(this.state), keyword);
    this.set({ ...nothing, loading: true, history });
    await SearchStorage.setHistory(history);
    if (turn !== this.lastTurn) return;
    try {
      const { data: result } = await this.api.search({ destUid, keyword });
      if (turn === this.lastTurn) this.set({ result, loading: false });
    } catch {
      if (turn === this.lastTurn) this.set({ errorMessage: '搜索失败，请稍候重试', loading: false });
    }
  }
  async searchByKeyword(keyword: string) {
    this.set({ ...nothing, keyword });
    await this.search();
  }

  /** Searches nothing while the user types. */
  updateKeyword(keyword: string) {
    this.set({ keyword });
  }
  clearKeyword() {
    const { keyword, result, loading } = this.state;
    if (!keyword && !result && !loading) return;
    this.lastTurn++;
    this.set({ ...nothing, keyword: '', loading: false });
  }
  async clearHistory() {
    const history = new Map(this.state.history).set(scopeOf(this.state), []);
    this.set({ history, errorMessage: undefined });
    await SearchStorage.setHistory(history);
  }
}

export const homeSearchProvider = provider(() => new HomeSearchNotifier(searchApiProvider()));
