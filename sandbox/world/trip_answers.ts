/*
 * Turns the stored trips of a world into the answers that the app gets: details, cards, lists,
 * pictures and the labels to filter by. Likes, explanations and averages are worked out anew for
 * each answer rather than stored. The places of a trip are first gathered as a set of uids, from
 * which pictures and explanations are looked up. One check of the collaborators decides both the
 * flags in the answers and, with ownership, who sees the bookkeeping.
 */
import { bookkeepingPreview } from './bookkeeping_answers';
import { articleRef, articlesOfCity, templatesOf } from './destination_answers';
import { found } from './lookup';
import { bindInfoOf } from './poi_answers';
import type { Trip, TripStop, User, World } from './types';

/**
 * Areas first, then ways of travelling, each label once; the city labels are left out.
 */
const labelsOf = ({ labelArea, labelPlay }: Trip) => [...new Set([...labelArea, ...labelPlay])];

/**
 * A day without a distance adds 0 but still counts as a day: 100, 151 and none give 251 / 3,
 * rounded to 84. A trip without days gives 0, where the division would give NaN.
 */
const avgMileageOf = ({ dayList }: Trip) =>
  dayList.length ? Math.round(dayList.reduce((sum, day) => sum + (day.dayDistance ?? 0), 0) / dayList.length) : 0;

/** What a trip and a roadbook both have. */
type Journey = Pick<Trip, 'dayList' | 'planPoiList'>;

/**
 * Stops of the days come before the planned ones, and a set keeps the order of first insertion,
 * which `explainsOf` sorts by. A stop without a `poiUid` puts undefined into the set.
 */
const placesOf = (trip: Journey) =>
  new Set([...trip.dayList.flatMap(day => day.dayPoiList), ...trip.planPoiList].map(stop => stop.poiUid));

const likeCountOf = (world: World, trip: Trip) =>
  trip.earlierLikes + world.likes.filter(like => like.tripUid === trip.tripUid).length;

/** The spoken explanations of the places that a trip visits, in the order of the visit. */
export const explainsOf = (world: World, trip: Trip) => {
  // An array, because its indexes give the sort order. The check for undefined below keeps out
  // explanations without a place, which would otherwise match a stop without a `poiUid`.
  const places = [...placesOf(trip)];
  return [...world.explains.values()]
    .filter(({ poiUid }) => poiUid !== undefined && places.includes(poiUid))
    .sort((a, b) => places.indexOf(a.poiUid) - places.indexOf(b.poiUid));
};

/**
 * Takes the first explanation along the way, so repeated calls on unchanged data agree.
 */
function randomExplain(world: World, trip: Trip) {
  const [explain] = explainsOf(world, trip);
  if (!explain) return undefined;
  const { name, url, audioAuthor, poiUid = '' } = explain;
  return { name, url, audioAuthor, coverImage: world.pois.get(poiUid)?.imageList[0] };
}

export const tripBasicInfo = (world: World, trip: Trip) => ({
  likeCount: likeCountOf(world, trip),
  pv: trip.pv,
  explainCount: explainsOf(world, trip).length,
  randomExplain: randomExplain(world, trip),
});

/** The articles about the cities that a trip visits, in the order of the visit. */
export const articlesAlong = (world: World, trip: Trip) =>
  [...new Set(trip.dayList.flatMap(day => day.dayPoiList).map(stop => stop.cityUid ?? ''))]
    .flatMap(cityUid => articlesOfCity(world, cityUid))
    .map(articleRef);

/** All pictures of the places that a trip visits. */
export function tripGallery(world: World, trip: Journey) {
  const picturesOf = (...types: number[]) =>
    [...placesOf(trip)].flatMap(poiUid => {
      const poi = world.pois.get(poiUid ?? '');
      if (!poi || !types.includes(poi.type)) return [];
      return poi.imageList.map(poiImage => ({ poiImage, poiName: poi.cnName, poiUid }));
    });
  // Sights and activities share one list; places of type 5 appear in none.
  return { scenicImage: picturesOf(1, 4), foodImage: picturesOf(3), hotelImage: picturesOf(2) };
}

const collaboratorsOf = (world: World, trip: Trip) =>
  trip.collaborators.map(({ clientId, status }) => ({ avatar: found(world.users, clientId).avatarUrl, status }));

/**
 * Being listed is not enough, `status` must be true as well. Without a viewer the comparison is
 * with undefined, which no `clientId` equals.
 */
const mayCoEdit = (trip: Trip, viewer?: User) =>
  trip.collaborators.some(({ clientId, status }) => status && clientId === viewer?.clientId);

export const mayEdit = (trip: Trip, user: User) => trip.clientId === user.clientId || mayCoEdit(trip, user);

/** A stop with the current data of its place. */
const stopWithDetails = (world: World, stop: TripStop) => {
  const { poiUid = '', cityUid = '' } = stop;
  // The order of the spreads matters: what `bindInfoOf` returns replaces fields of the same name
  // that were stored with the stop.
  return {
    ...stop,
    ...bindInfoOf(world, poiUid),
    cityArticleList: articlesOfCity(world, cityUid).map(articleRef),
    poiParkList: world.pois.get(poiUid)?.poiParkList ?? [],
  };
};

export function tripDetail(world: World, trip: Trip, viewer?: User) {
  const { tripUid } = trip;
  // Names the fields that must not go out as they are stored. Some return in another form below,
  // such as `destUid` in `goodsInfo` and `earlierLikes` within `likeCount`; others, such as `hot`,
  // are dropped. A field newly added to `Trip` goes out by itself through `fields` unless it is
  // named here.
  const { labelCity, labelArea, labelPlay, earlierLikes, collaborators, destUid, settlementCurrency, hot, ...fields } =
    trip;
  return {
    ...fields,
    ...tripBasicInfo(world, trip),
    label: labelsOf(trip).join(','),
    dayNumber: trip.dayList.length,
    avgMileage: avgMileageOf(trip),
    diy: trip.type === 3 && trip.clientId === viewer?.clientId,
    isCollaborator: mayCoEdit(trip, viewer),
    isLike: world.likes.some(like => like.tripUid === tripUid && like.clientId === viewer?.clientId),
    goodsInfo: { destUid },
    tripImageList: [],
    collaborationsList: collaboratorsOf(world, trip),
    dayList: trip.dayList.map(day => ({
      ...day,
      dayPoiList: day.dayPoiList.map(stop => stopWithDetails(world, stop)),
    })),
    planPoiList: trip.planPoiList.map(stop => stopWithDetails(world, stop)),
    bookkeepingPreview:
      viewer && mayEdit(trip, viewer)
        ? bookkeepingPreview(world, { sourceType: 'trip', sourceUid: tripUid })
        : undefined,
  };
}

export const tripCard = (trip: Trip) => ({
  tripUid: trip.tripUid,
  name: trip.name,
  coverImage: trip.coverImage,
  dayNumber: trip.dayList.length,
  avgMileage: avgMileageOf(trip),
  labelList: labelsOf(trip),
  recommendInfo: trip.recommendInfo,
});

interface TripQuery {
  countryUid: string;
  minDay?: number;
  maxDay?: number;
  labelList?: string[];
}

/** The templates of a destination that fit the labels. Of each kind of label that is asked for, one must fit. */
export function searchTrips(world: World, { countryUid, minDay = 1, maxDay = 99, labelList = [] }: TripQuery) {
  const offered = tripLabels(world, countryUid);
  // Asked for areas X and Y and way P, a trip needs X or Y, and also P. A kind of which nothing is
  // asked lets every trip pass, and so a label that no template carries restricts nothing.
  const fits = (labels: string[], offer: string[]) => {
    const asked = labelList.filter(label => offer.includes(label));
    return asked.length === 0 || asked.some(label => labels.includes(label));
  };
  // Both day limits are inclusive. The default minimum of 1 leaves out templates without days.
  return templatesOf(world, countryUid).filter(
    trip =>
      trip.dayList.length >= minDay &&
      trip.dayList.length <= maxDay &&
      fits(trip.labelCity, offered.labelCity) &&
      fits(trip.labelArea, offered.labelArea) &&
      fits(trip.labelPlay, offered.labelPlay),
  );
}

export function tripLabels(world: World, countryUid: string) {
  const trips = templatesOf(world, countryUid);
  const all = (labels: (trip: Trip) => string[]) => [...new Set(trips.flatMap(labels))];
  return {
    labelCity: all(trip => trip.labelCity),
    labelArea: all(trip => trip.labelArea),
    labelPlay: all(trip => trip.labelPlay),
  };
}

/** The user's own trips and those shared with them, the latest start first. */
export const myTrips = (world: World, viewer: User) =>
  [...world.trips.values()]
    .filter(trip => (trip.type !== 1 && trip.clientId === viewer.clientId) || mayCoEdit(trip, viewer))
    .sort((a, b) => (b.startDate ?? '').localeCompare(a.startDate ?? ''))
    .map(trip => ({
      tripUid: trip.tripUid,
      name: trip.name,
      coverImage: trip.coverImage,
      startDate: trip.startDate,
      dayNumber: trip.dayList.length,
      type: trip.type,
      isCollaborativeTrip: mayCoEdit(trip, viewer),
      likeCount: likeCountOf(world, trip),
      pv: trip.pv,
      feedsCount: world.feeds.filter(feed => feed.tripUid === trip.tripUid).length,
      collaborationsListVos: collaboratorsOf(world, trip),
    }));

/** The trips a user likes, the latest like first. */
export const likedTrips = (world: World, viewer: User) =>
  world.likes
    .filter(like => like.clientId === viewer.clientId)
    .map(like => found(world.trips, like.tripUid))
    .reverse()
    .map(trip => ({
      tripUid: trip.tripUid,
      name: trip.name,
      coverImage: trip.coverImage,
      dayNumber: trip.dayList.length,
      avgMileage: avgMileageOf(trip),
      label: labelsOf(trip).join(','),
      place: trip.place,
      recommendInfo: trip.recommendInfo,
    }));
