import { type Json, objectOf } from '../../../utils/json';
import { list, type RecordOf, record, text, texts } from '../../../utils/record';
import { coverThumbnail } from '../../../utils/thumbnail_url';

/** In the stored strategy, a missing text is written as null. */
const textOrNull = () => text().writtenAs(value => value ?? null);

export const DestinationStrategyArticle = record({
  uid: text(''),
  name: text(''),
  coverImage: textOrNull(),
  thumbnailUrl: coverThumbnail(200),
});
export interface DestinationStrategyArticle extends RecordOf<typeof DestinationStrategyArticle> {}

export const DestinationStrategy = record({
  uid: text(''),
  cnName: text(''),
  enName: textOrNull(),
  coverImage: textOrNull(),
  thumbnailUrl: coverThumbnail(500),
  sketch: textOrNull(),
  tipList: texts(),
  articleList: list(DestinationStrategyArticle),
});
export interface DestinationStrategy extends RecordOf<typeof DestinationStrategy> {}

/** The strategy of a destination, divided into sections. */
export const DestinationStrategyResponse = record({ strategyInfo: list(DestinationStrategy) });
export interface DestinationStrategyResponse extends RecordOf<typeof DestinationStrategyResponse> {}

/** Reads the strategy from an answer of the server or from the stored copy. */
export function parseStrategyPayload(body: Json | undefined): DestinationStrategyResponse {
  const answer = objectOf(body);
  const inner = Object.hasOwn(answer, 'rows') ? answer['rows'] : answer['data'];
  return DestinationStrategyResponse.fromJson(Object.hasOwn(answer, 'strategyInfo') ? answer : objectOf(inner));
}
