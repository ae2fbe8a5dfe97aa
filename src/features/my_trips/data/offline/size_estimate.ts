/** The estimated size of a download, in megabytes. */
export interface RoutebookOfflineEstimateRange {
  readonly minMegabytes: number;
  readonly maxMegabytes: number;
}
export interface RoutebookOfflineEstimateResult {
  readonly withoutVideos: RoutebookOfflineEstimateRange;
  readonly withVideos: RoutebookOfflineEstimateRange;
}

/** The estimate for a trip or roadbook with this number of places. */
export const estimateOf = (placeCount: number): RoutebookOfflineEstimateResult => ({
  withoutVideos: { minMegabytes: 2.5 * placeCount + 20, maxMegabytes: 4.5 * placeCount + 20 },
  withVideos: { minMegabytes: 3.5 * placeCount + 30, maxMegabytes: 6.5 * placeCount + 30 },
});

/** "70MB - 110MB". */
export function estimateLabel(estimate: RoutebookOfflineEstimateResult, hasVideos: boolean): string {
  const { minMegabytes, maxMegabytes } = hasVideos ? estimate.withVideos : estimate.withoutVideos;
  // Each end picks its own unit, so 300 places without videos give "770MB - 1.3GB".
  return `${sizeText(minMegabytes)} - ${sizeText(maxMegabytes)}`;
}
function sizeText(megabytes: number): string {
  // Whole megabytes carry no decimals, others one: 5 places without videos start at 2.5 * 5 + 20 =
  // 32.5MB.
  if (megabytes < 1024) return `${Number.isInteger(megabytes) ? megabytes : megabytes.toFixed(1)}MB`;
  const gigabytes = megabytes / 1024;
  // From 100GB on the decimal is dropped: 50,000 places without videos need at least 125,020MB,
  // about 122.09GB, shown as "122GB".
  return `${gigabytes.toFixed(gigabytes >= 100 ? 0 : 1)}GB`;
}
