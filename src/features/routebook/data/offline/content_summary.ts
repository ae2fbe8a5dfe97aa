/** What a finished download holds, in numbers. */
export interface RoutebookOfflineContentSummary {
  readonly scenicCount: number;
  readonly foodCount: number;
  readonly placeCount: number;
  readonly articleCount: number;
  readonly imageCount: number;
  readonly videoCount: number;
}
