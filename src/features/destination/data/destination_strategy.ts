import { LatestWork } from '../../../utils/latest_work';
import { family, Notifier } from '../../../utils/notifier';
import { type DestinationApi, destinationApiProvider } from './destination_api';
import type { DestinationStrategy, DestinationStrategyResponse } from './strategy_models';

interface DestinationStrategyState {
  /** A guide that shows stays "loaded" while it is renewed, and after that failed. */
  status: 'loading' | 'loaded' | 'failed';
  strategyList: readonly DestinationStrategy[];
}

/** The guide of one destination. It stays for the run of the app. */
export class DestinationStrategyNotifier extends Notifier<DestinationStrategyState> {
  private readonly latest = new LatestWork();

  constructor(
    private readonly api: Pick<DestinationApi, 'getCountryArticleList' | 'loadCachedCountryArticleList'>,
    private readonly countryUid: string,
  ) {
    super({ status: 'loaded', strategyList: [] });
  }

  /** What is stored shows until the server answers. */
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
      } catch {
        if (!this.state.strategyList.length) this.set({ status: 'failed' });
      }
    });
  }
}

/** Only sections in which there is something to read. */
const filled = (guide?: DestinationStrategyResponse) =>
  guide?.strategyInfo.filter(({ tipList, articleList }) => tipList.length || articleList.length) ?? [];

export const destinationStrategyProvider = family(
  (countryUid: string) => new DestinationStrategyNotifier(destinationApiProvider(), countryUid),
);

/** Where the words are found first: in the names of a section, or in the title of one of its articles. */
export const findSection = (sections: readonly DestinationStrategy[], words: string) =>
  sections.findIndex(({ cnName, enName = '', articleList }) =>
    [cnName, enName, ...articleList.map(({ name }) => name)].some(name => name.includes(words)),
  );
