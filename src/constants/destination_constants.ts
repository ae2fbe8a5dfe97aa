export interface DestinationClassItem {
  /** As the server numbers it. */
  countryClass: number;
  label: string;
}

/** The classes of the destination chooser, from top to bottom. */
export const destinationClasses: readonly DestinationClassItem[] = [
  { countryClass: 0, label: '热门' },
  { countryClass: 1, label: '中国' },
  { countryClass: 4, label: '大洋洲' },
  { countryClass: 5, label: '北美' },
  { countryClass: 2, label: '欧洲' },
  { countryClass: 3, label: '亚洲' },
  { countryClass: 6, label: '非洲' },
  { countryClass: 7, label: '拉美' },
];
