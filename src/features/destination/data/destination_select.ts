import { LatestWork } from '../../../utils/latest_work';
import { Notifier, provider } from '../../../utils/notifier';
import { type DestinationApi, destinationApiProvider } from './destination_api';
import type { DestinationSelectItem } from './destination_models';

/** The tabs of the destination chooser. Class 0 has popular destinations of all classes. */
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
  /** Open destinations come first. */
  destList: readonly DestinationSelectItem[];
  errorMessage?: string;
  error?: unknown;
}

export const isOpen = ({ placeState }: DestinationSelectItem) => placeState === 2;

/** The state of the destination chooser. It opens as the user left it. */
export class DestinationSelectNotifier extends Notifier<DestinationSelectState> {
  private readonly latest = new LatestWork();
  /** The class that the list belongs to. */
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

  /** The old list stays until the answer arrives. After a failure it stays only if the class is the same. */
  private load(countryClass: number) {
    this.set({ status: 'loading', countryClass, errorMessage: undefined });
    return this.latest.run(async step => {
      try {
        const { data } = await step(this.api.getCountryListByClass(countryClass));
        const destList = [...data.filter(isOpen), ...data.filter(item => !isOpen(item))];
        this.listedClass = countryClass;
        this.set({ status: 'loaded', destList });
      } catch (error) {
        const destList = this.listedClass === countryClass ? this.state.destList : [];
        this.set({ status: 'failed', destList, errorMessage: '加载目的地失败', error });
      }
    });
  }
}

export const destinationSelectProvider = provider(() => new DestinationSelectNotifier(destinationApiProvider()));
