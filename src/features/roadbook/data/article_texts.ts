import type { ItineraryPoiAddPayload } from '../../itinerary/add/data/poi_add_payload';
import { placeType } from '../../poi/data/place_types';
import type { RoadbookArticleContentItem } from './article_models';

/** Turns empty paragraphs into line breaks, and removes spaces between paragraphs. */
export const articleHtml = (html = '') =>
  html
    .replace(/<p>\s*<br\s*\/?>\s*<\/p>/gi, '<br>')
    .replace(/(<\/?(?:p|div|ul|ol|li|table|tr|h\d)>|<br>)\s+(?=<)/gi, '$1');

/** A place in an article without a page of its own, for the map and the user's trips. */
export function placeOf({ name, enName, content, url, lat, lng }: RoadbookArticleContentItem): ItineraryPoiAddPayload {
  const [cnName, english] = [name?.trim(), enName?.trim()];
  return {
    cnName: cnName || english || '地点',
    enName: english || undefined,
    type: placeType.other,
    coverImage: url?.trim() || undefined,
    address: content?.trim() || undefined,
    lat,
    lng,
  };
}
