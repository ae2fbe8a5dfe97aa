import { firstTextOf, type JsonObject, textOf } from '../../../../utils/json';

/** A message left on a trip, as the strip over the trip's map shows it. */
export interface TripFeedItem {
  feedsId?: string;
  avatar: string;
  content: string;
}

export const tripFeedItemFromJson = (json: JsonObject): TripFeedItem => ({
  feedsId: textOf(json['feedsId']),
  avatar: firstTextOf(json, 'avatarUrl', 'avatar') ?? '',
  content: textOf(json['content']) ?? '',
});
