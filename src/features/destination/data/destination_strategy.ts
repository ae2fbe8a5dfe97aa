import { LatestWork } from '../../../utils/latest_work';
import { family, Notifier } from '../../../utils/notifier';
import { type DestinationApi, destinationApiProvider } from './destination_api';
import type { DestinationStrategy, DestinationStrategyResponse } from './strategy_models';

interface DestinationStrategyState {
  /** Stays "loaded" while a shown strategy is loaded again, even if that fails. */
  status: 'loading' | 'loaded' | 'failed';
  error?: unknown;
  strategyList: readonly DestinationStrategy[];
}

/** The strategy of a destination. Kept until the app ends. */
export class DestinationStrategyNotifier extends Notifier<DestinationStrategyState> {
  private readonly latest = new LatestWork();

  constructor(
    private readonly api: Pick<DestinationApi, 'getCountryArticleList' | 'loadCachedCountryArticleList'>,
    private readonly countryUid: string,
  ) {
    super({ status: 'loaded', strategyList: [] });
  }

  /** Shows the stored copy until the server answers. */
  async init() {
    if (!this.countryUid) return;
    if (!this.state.strategyList.length) {
      const strategyList = filled(this.api.loadCachedCountryArticleList(this.countryUid)?.data);
      this.set({ status: strategyList.length ? 'loaded' : 'loading', strategyList });
    }
    await this.latest.run(async step => {
      try {
        const { data } = await step(this.api.getCountryArticleList(this.countryUid));
        this.set({ status: 'loaded', strategyList: filled(data) });
      } catch (error) {
        if (!this.state.strategyList.length) this.set({ status: 'failed', error });
      }
    });
  }
}

/** The sections that have tips or articles. */
const filled = (guide?: DestinationStrategyResponse) =>
  guide?.strategyInfo.filter(({ tipList, articleList }) => tipList.length || articleList.length) ?? [];

export const destinationStrategyProvider = family(
  (countryUid: string) => new DestinationStrategyNotifier(destinationApiProvider(), countryUid),
);

/** Finds the first section with these words in its names, or in the title of one of its articles. */
export const findSection = (sections: readonly DestinationStrategy[], words: string) =>
  sections.findIndex(({ cnName, enName = '', articleList }) =>
    [cnName, enName, ...articleList.map(({ name }) => name)].some(name => name.includes(words)),
  );
