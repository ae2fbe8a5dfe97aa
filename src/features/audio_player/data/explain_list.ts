import { Notifier } from '../../../utils/notifier';
import { oneAtATime } from '../../../utils/promises';
import type { Explain } from './explain_queue';

interface ExplainListState {
  readonly status: 'loading' | 'loaded' | 'failed';
  readonly explainList: readonly Explain[];
  /** The explanations that match the last search. */
  readonly resList: readonly Explain[];
  /** The text as it was typed. */
  readonly keyword: string;
  readonly error?: unknown;
}

/** The explanations of a journey or a destination, and a search by name. */
export class ExplainListNotifier extends Notifier<ExplainListState> {
  constructor(private readonly ask: () => Promise<{ data: readonly Explain[] }>) {
    super({ status: 'loading', explainList: [], resList: [], keyword: '' });
  }

  readonly init = oneAtATime(() => this.load());
  private async load() {
    this.set({ status: 'loading' });
    try {
      const { data } = await this.ask();
      this.set({ status: 'loaded', explainList: data, resList: fitting(data, this.state.keyword) });
    } catch (error) {
      console.debug(`Explanations were not loaded: ${error}`);
      this.set({ status: 'failed', error });
    }
  }

  /** Takes the typed text. The search starts only when the user submits it. */
  updateKeyword(keyword: string) {
    this.set({ keyword });
  }
  search() {
    this.set({ resList: fitting(this.state.explainList, this.state.keyword) });
  }
  clearKeyword() {
    this.set({ keyword: '', resList: this.state.explainList });
  }
}

const fitting = (list: readonly Explain[], keyword: string) => list.filter(({ name }) => name.includes(keyword.trim()));

export const explainFailure = ({ status }: ExplainListState) => (status === 'failed' ? '加载语音讲解失败' : undefined);
