/*
 * Answers requests about cities, places and articles, and about the way between two points.
 * Coordinates arrive in two forms: endsOf reads the pairs in the query, and direction reads
 * separate fields in the body. The parsed points go to nearbyPois or legBetween. The bind info
 * routes take a list of uids and return one entry for each, in the same order.
 */
import { type Call, type Calls, failure, pageOf, placeAt } from '../call';
import { articleDetail } from '../world/article_answers';
import { articleRef, articlesOfCity, cityDetail, templatesThrough } from '../world/destination_answers';
import type { Place } from '../world/geometry';
import { nearbyPois } from '../world/nearby_answers';
import { bindInfoOf, cityPois, poiDetail } from '../world/poi_answers';
import { legBetween } from '../world/roads';
import { tripCard } from '../world/trip_answers';

/** The ends of a leg, each sent as "latitude,longitude". */
function endsOf({ query }: Call) {
  const [start, end] = ['s', 't'].map(name => {
    // "35,135.7" becomes lat 35 and lng 135.7. A text without a comma leaves lng as NaN, so the
    // point becomes undefined instead of half filled.
    const [lat = Number.NaN, lng = Number.NaN] = query.text(name).split(',').map(Number);
    return Number.isFinite(lat) && Number.isFinite(lng) ? { lat, lng } : undefined;
  });
  // The start is required; the end may stay undefined, and the callers deal with that.
  if (!start) throw failure({ msg: '缺少坐标信息' });
  return { start, end };
}

function direction({ body }: Call) {
  // The field names are built from the prefix: sourceLat and sourceLng, then targetLat and
  // targetLng.
  const [start, end] = ['source', 'target'].map(name => placeAt(body.text(`${name}Lat`), body.text(`${name}Lng`)));
  return legBetween(start as Place, end as Place, body.int('travelMode', 1));
}

/** Cities and places, and what lies around them. */
export const poi: Calls = {
  'GET /app/poi/getCityDetail': ({ world, query }) => cityDetail(world, query.text('cityUid')),
  'GET /app/poi/getCityPoiInfo': ({ world, query }) =>
    pageOf(cityPois(world, query.text('cityUid'), query.int('type')), query),
  'GET /app/poi/tripList': ({ world, query }) =>
    pageOf(templatesThrough(world, query.text('cityUid')).map(tripCard), query),
  'GET /app/poi/getPoiDetail': ({ world, query }) => poiDetail(world, query.text('poiUid')),
  'GET /app/poi/getArticleDetail': ({ world, query }) => articleDetail(world, query.text('articleUid')),

  'GET /app/poi/aroundPathPoi': call => {
    const { start, end } = endsOf(call);
    return nearbyPois(call.world, call.query.int('type', 1), start, end, call.query.int('travelMode', 1));
  },
  'GET /app/poi/poiPath': call => {
    const { start, end } = endsOf(call);
    // Without an end the leg runs from the start to itself.
    return legBetween(start, end ?? start, call.query.int('travelMode', 1)).path;
  },
  'POST /app/poi/getPoiDirectionInfo': direction,

  'POST /app/poi/getPoiBindInfoList': ({ world, list }) =>
    list.map(String).map(poiUid => ({ poiUid, ...bindInfoOf(world, poiUid) })),
  'POST /app/poi/getCityArticleBindInfoList': ({ world, list }) =>
    list.map(String).map(cityUid => ({ cityUid, articleList: articlesOfCity(world, cityUid).map(articleRef) })),
};
