import { LatestWork } from '../../../utils/latest_work';
import { Notifier, provider } from '../../../utils/notifier';
import { type DestinationApi, destinationApiProvider } from './destination_api';
import type { DestinationSelectItem } from './destination_models';

/** The tabs of the chooser. Class 0 holds the popular destinations of all others. */
export const destinationClasses = [
  { value: 0, label: '热门' },
  { value: 1, label: '中国' },
  { value: 4, label: '大洋洲' },
  { value: 5, label: '北美' },
  { value: 2, label: '欧洲' },
  { value: 3, label: '亚洲' },
  { value: 6, label: '非洲' },
  { value: 7, label: '拉美' },
] as const;

interface DestinationSelectState {
  status: 'loading' | 'loaded' | 'failed';
  countryClass: number;
  /** Those that are open come first. */
  destList: readonly DestinationSelectItem[];
  errorMessage?: string;
}

export const isOpen = ({ placeState }: DestinationSelectItem) => placeState === 2;

/** What the chooser shows. It opens where it was left. */
export class DestinationSelectNotifier extends Notifier<DestinationSelectState> {
  private readonly latest = new LatestWork();
  /** To which class the list belongs. */
  private listedClass?: number;

  constructor(private readonly api: DestinationApi) {
    super({ status: 'loaded', countryClass: 0, destList: [] });
  }

  init(countryClass = this.state.countryClass) {
    return this.load(countryClass);
  }
  async selectCountryClass(countryClass: number) {
    if (countryClass !== this.state.countryClass || this.state.status === 'failed') await this.load(countryClass);
  }

  /** The list stays until the answer is there, but never under the name of a class that could not be loaded. */
  private load(countryClass: number) {
    this.set({ status: 'loading', countryClass, errorMessage: undefined });
    return this.latest.run(async step => {
      try {
        const { data } = await step(this.api.getCountryListByClass(countryClass));
        const destList = [...data.filter(isOpen), ...data.filter(item => !isOpen(item))];
        this.listedClass = countryClass;
        this.set({ status: 'loaded', destList });
      } catch {
        const destList = this.listedClass === countryClass ? this.state.destList : [];
        this.set({ status: 'failed', destList, errorMessage: '加载目的地失败' });
      }
    });
  }
}

export const destinationSelectProvider = provider(() => new DestinationSelectNotifier(destinationApiProvider()));
