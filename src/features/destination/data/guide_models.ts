import { isObject, type Json, type JsonObject, objectOf, objectsOf, textOf, textsOf } from '../../../utils/json';
import { thumbnailUrl } from '../../../utils/thumbnail_url';

/** The guide of a destination, by section. */
export interface DestinationStrategyResponse {
  strategyInfo: readonly DestinationStrategy[];
}
export interface DestinationStrategy {
  uid: string;
  cnName: string;
  enName?: string;
  coverImage?: string;
  thumbnailUrl: string;
  sketch?: string;
  tipList: readonly string[];
  articleList: readonly DestinationStrategyArticle[];
}
export interface DestinationStrategyArticle {
  uid: string;
  name: string;
  coverImage?: string;
  thumbnailUrl: string;
}

/** Reads the guide from a whole answer, or from the copy that `strategyResponseToJson` made. */
export function parseStrategyPayload(body: Json | undefined): DestinationStrategyResponse {
  if (!isObject(body)) return { strategyInfo: [] };
  const inner = Object.hasOwn(body, 'rows') ? body['rows'] : body['data'];
  const guide = Object.hasOwn(body, 'strategyInfo') ? body : objectOf(inner);
  return { strategyInfo: objectsOf(guide['strategyInfo']).map(strategyFromJson) };
}

function strategyFromJson(json: JsonObject): DestinationStrategy {
  const coverImage = textOf(json['coverImage']);
  return {
    uid: textOf(json['uid']) ?? '',
    cnName: textOf(json['cnName']) ?? '',
    enName: textOf(json['enName']),
    coverImage,
    thumbnailUrl: thumbnailUrl(coverImage, 500),
    sketch: textOf(json['sketch']),
    tipList: textsOf(json['tipList']),
    articleList: objectsOf(json['articleList']).map(strategyArticleFromJson),
  };
}
function strategyArticleFromJson(json: JsonObject): DestinationStrategyArticle {
  const coverImage = textOf(json['coverImage']);
  return {
    uid: textOf(json['uid']) ?? '',
    name: textOf(json['name']) ?? '',
    coverImage,
    thumbnailUrl: thumbnailUrl(coverImage, 200),
  };
}

export function strategyResponseToJson({ strategyInfo }: DestinationStrategyResponse) {
  return { strategyInfo: strategyInfo.map(strategyToJson) };
}
function strategyToJson({ uid, cnName, enName, coverImage, sketch, tipList, articleList }: DestinationStrategy) {
  return {
    uid,
    cnName,
    enName: enName ?? null,
    coverImage: coverImage ?? null,
    sketch: sketch ?? null,
    tipList,
    articleList: articleList.map(strategyArticleToJson),
  };
}
function strategyArticleToJson({ uid, name, coverImage }: DestinationStrategyArticle) {
  return { uid, name, coverImage: coverImage ?? null };
}
