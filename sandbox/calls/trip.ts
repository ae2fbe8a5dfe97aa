/*
 * Answers the calls that read, save, like, copy and export trips. Handlers that concern an
 * existing trip get it from `tripOf`, which throws when there is none, and pass it to the
 * functions that build the answer or the file. Saving and copying need a user and answer with the
 * uid of the resulting trip. Likes are pairs of user and trip in `world.likes`, while `legs` works
 * from the points in the call alone.
 */
import { type Call, type Calls, failure, placeAt } from '../call';
import { drawMiniProgramCode } from '../media/mini_program_code';
import { legBetween } from '../world/roads';
import {
  articlesAlong,
  explainsOf,
  mayEdit,
  tripBasicInfo,
  tripDetail,
  tripGallery,
  tripLabels,
} from '../world/trip_answers';
import { copyTrip, saveTrip } from '../world/trip_changes';
import { tripPdf, tripSheet } from '../world/trip_files';
import type { Trip } from '../world/types';

/** The trip that a call names; whoever knows its uid may read it. */
function tripOf({ world, query, body }: Call, name = 'tripUid'): Trip {
  // The query is tried before the body, so the same lookup serves GET and POST calls.
  const trip = world.trips.get(query.text(name) || body.text(name));
  if (!trip) throw failure({ msg: '路书不存在或已删除' });
  return trip;
}

function save(call: Call) {
  const { world, body, requireUser } = call;
  const user = requireUser();
  // No `tripUid` means a new trip, and `earlier` stays undefined. A uid that matches nothing
  // throws in `tripOf`, so it never turns into a new trip. All checks run before `saveTrip`, and a
  // refused call stores nothing.
  const earlier = body.text('tripUid') ? tripOf(call) : undefined;
  if (earlier && !mayEdit(earlier, user)) throw failure({ msg: '没有编辑权限' });
  if (!body.text('name').trim()) throw failure({ msg: '请输入路书标题' });
  return saveTrip(world, body, user, earlier).tripUid;
}

function like(call: Call, isLiked: boolean) {
  const { world, requireUser } = call;
  const [{ clientId }, { tripUid }] = [requireUser(), tripOf(call)];
  // The old like goes first in both directions. Liking twice therefore still leaves one entry, and
  // unliking what was never liked changes nothing.
  world.likes = world.likes.filter(each => each.clientId !== clientId || each.tripUid !== tripUid);
  if (isLiked) world.likes.push({ clientId, tripUid });
}

/** The ways from each point of a day to the next. */
function legs({ list }: Call) {
  const points = list.map(sent => {
    const { lat, lon, travelMode } = (sent ?? {}) as { lat?: number; lon?: number; travelMode?: number };
    return { ...placeAt(lat, lon), travelMode };
  });
  // Dropping the first point shifts the index by one, so `points[index]` is the point before `to`:
  // A, B, C give A to B and B to C. One point or none gives an empty list. The travel mode handed
  // over is the one sent with the start of the leg.
  return points.slice(1).map((to, index) => {
    const { travelMode, ...from } = points[index] as (typeof points)[number];
    return legBetween(from, to, travelMode);
  });
}

/** A trip with what belongs to its days. */
export const trip: Calls = {
  'GET /app/trip/v1/getTrip': call => tripDetail(call.world, tripOf(call, 'uid'), call.user),
  'GET /app/trip/getTripBasicInfo': call => tripBasicInfo(call.world, tripOf(call, 'uid')),
  'GET /app/trip/getTripArticleList': call => articlesAlong(call.world, tripOf(call)),
  'GET /app/trip/getTripExplainList': call => explainsOf(call.world, tripOf(call)),
  'GET /app/trip/getTripImage': call => tripGallery(call.world, tripOf(call)),
  'GET /app/trip/getTripQrcode': call => drawMiniProgramCode(tripOf(call).tripUid).toString('base64'),
  'GET /app/trip/downloadPdfTrip': call => {
    // Only the exact text `true` switches a language on. With neither flag the file is Chinese,
    // with `isEnglish` alone it is English, and with both it has both.
    const isEnglish = call.query.text('isEnglish') === 'true';
    return tripPdf(tripOf(call), { isEnglish, isChinese: call.query.text('isChinese') === 'true' || !isEnglish });
  },
  'GET /app/trip/downloadExcel': call => tripSheet(tripOf(call)),
  'GET /app/trip/v1/getTripLabelList': ({ world, query }) => tripLabels(world, query.text('countryUid')),

  'POST /app/trip/save': save,
  'POST /app/trip/like': call => like(call, true),
  'POST /app/trip/unlike': call => like(call, false),
  'POST /app/trip/copyToMyTrip': call => copyTrip(call.world, tripOf(call), call.requireUser()).tripUid,
  'POST /app/trip/pois/path': legs,
};
