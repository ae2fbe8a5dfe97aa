import { isLoginRefused } from '../../../network/api_exception';
import {
  type ApiResponse,
  apiResponseFromJson,
  listParser,
  offlineCode,
  type Parser,
} from '../../../network/api_response';
import { isLikelyNetworkError } from '../../../network/network_error_util';
import { type ApiService, apiServiceProvider } from '../../../services/api_service';
import { cachedGet } from '../../../services/cached_request';
import { myRoadbooksKey } from '../../../services/stored_login';
import { isObject, type Json, objectOf, truncatedNumber } from '../../../utils/json';
import { provider } from '../../../utils/notifier';
import { ItineraryCollaborator, ItineraryCollaboratorApplyMsg, LatestCollaboratorApply } from './collaborator_models';
import { LikedTripItem, LikedTripPageCache } from './liked_trip_models';
import { type ItineraryItem, RoadbookItem } from './my_trip_models';
import { listedTrips, loadTrips, makeTrip } from './new_trip';
import { ownedCopies } from './owned_copies';

const likedKey = 'routebook_my_liked_cache';
const applyKey = 'routebook_latest_apply_cache';

const parseBooks = listParser(RoadbookItem);
const parseApply = (payload: Json | undefined) =>
  isObject(payload) ? LatestCollaboratorApply.fromJson(payload) : undefined;

/** The server calls for the user's trips, roadbooks and liked trips, and for the people who plan a trip together. */
export class RoutebookApi {
  constructor(private readonly api: ApiService) {}

  getMyBook() {
    return orNothing([], this.getCopied('/app/book/getMyBook', myRoadbooksKey, parseBooks));
  }
  getMyItinerary() {
    return orNothing([], loadTrips(this.api));
  }
  /** Pages count from 1. */
  async getMyLikedItinerary(pageNum: number, pageSize: number) {
    const parse = listParser(LikedTripItem);
    const answer = await orNothing([], this.api.get('/app/trip/likes', { query: { pageNum, pageSize }, parse }));
    // The server may send the count as 35.0, which the usual reader does not accept.
    return { ...answer, total: answer.total ?? truncatedNumber(objectOf(answer.raw)['total']) };
  }
  getLatestCollaboratorApply() {
    const path = '/app/trip/collaborations/latest';
    return orNothing(undefined, this.getCopied(path, applyKey, parseApply));
  }

  getItineraryCollaboratorApplyMsgs(pageNum: number) {
    const parse = listParser(ItineraryCollaboratorApplyMsg);
    return this.api.get('/app/trip/collaborations/apply/page', { query: { pageNum, pageSize: 10 }, parse });
  }
  /** Status 1 accepts, 2 refuses. */
  handleItineraryCollaboratorApply(applyId: string, status: 1 | 2) {
    return this.api.post('/app/trip/collaborations/handle', { data: { applyId, status } });
  }
  getItineraryCollaborators(tripUid: string) {
    const parse = listParser(ItineraryCollaborator);
    return this.api.get('/app/trip/collaborations/list', { query: { tripUid }, parse });
  }
  removeItineraryCollaborator(clientId: string, tripUid: string) {
    return this.api.post('/app/trip/collaborations/remove', { data: { tripUid, clientId } });
  }

  deleteItinerary(tripUid: string) {
    return this.api.delete('/app/trip/deleteTrip', { tripUid });
  }
  deleteBook(bookUid: string) {
    return this.api.delete('/app/book/deleteBook', { bookUid });
  }
  /** Copies a trip. The `known` trips help to find the copy if the answer is lost. */
  copyItinerary(trip: Pick<ItineraryItem, 'tripUid' | 'dayNumber'>, known?: readonly ItineraryItem[]) {
    // Of what the list tells, the server may change everything in the copy, except the number of days.
    const wordsOf = ({ dayNumber }: typeof trip) => `copy ${trip.tripUid} ${dayNumber}`;
    const send = () => this.api.post('/app/trip/copyTrip', { query: { tripUid: trip.tripUid } });
    return makeTrip(this.api, { words: wordsOf(trip), wordsOf, known, send });
  }

  /** The stored lists of the user's trips and roadbooks. */
  loadMyTripListCache() {
    return {
      books: apiResponseFromJson(ownedCopies.readJson(myRoadbooksKey), parseBooks).data,
      itineraries: listedTrips(),
    };
  }
  saveMyLikedItineraryCache(pages: LikedTripPageCache) {
    return ownedCopies.tryWriteJson(likedKey, pages);
  }
  loadMyLikedItineraryCache(): LikedTripPageCache | undefined {
    const stored = ownedCopies.readJson(likedKey);
    return isObject(stored) ? LikedTripPageCache.fromJson(stored) : undefined;
  }

  private getCopied<T>(path: string, key: string, parse: Parser<T>) {
    return cachedGet(this.api, path, { key, parse, store: ownedCopies, isFinal: isLoginRefused });
  }
}

export const routebookApiProvider = provider(() => new RoutebookApi(apiServiceProvider()));

/** Without a login or a network the list is simply empty. This is not a failure. */
async function orNothing<T>(nothing: T, answer: Promise<ApiResponse<T>>): Promise<ApiResponse<T>> {
  try {
    return await answer;
  } catch (error) {
    const empty = { data: nothing, total: 0, raw: undefined };
    if (isLoginRefused(error)) return { ...empty, code: 0 };
    if (isLikelyNetworkError(error)) return { ...empty, code: offlineCode, msg: 'offline_empty' };
    throw error;
  }
}
