/*
 * Builds the records of the sample world's community from handwritten sources: trips, bills,
 * likes, applications, messages, comments, chat and pins. Records refer to each other by
 * recomputing ids with uid from the same kind and text, not by looking each other up, so the text
 * behind an id has to be spelled alike wherever it is used. Times are given as distances from
 * `now`, which keeps the world current whenever it is built. Makers that take templates,
 * destinations or articles need those built first; the others work from their sources alone.
 */
import { type PictureKind, pdf, picture, qrCodePicture } from '../media/addresses';
import { type ChatLine, chat } from './community/chat';
import { comments } from './community/comments';
import { feeds } from './community/feeds';
import { longComments } from './community/long_comments';
import { longTalk } from './community/long_talk';
import { applications, likedTrips, userTrips } from './community/trips';
import type { UserTripSource } from './community/user_trip_source';
import { dateAfter, timeBefore } from './dates';
import { uid } from './ids';
import { datedFrom, daysOf, type Places, stopsOf } from './trip_records';
import type {
  Article,
  Bill,
  ChatPin,
  ChatRecord,
  CollaborationApplication,
  Destination,
  Feed,
  Like,
  PoiComment,
  Trip,
  TripDay,
  TripStop,
  WeChatGroup,
} from './types';
import { mainUser, userNamed } from './users';

/**
 * The number in the seed tells pictures of the same kind apart: seed "a" with two kinds gives
 * "a-1" and "a-2".
 */
const pictures = (kinds: PictureKind[], seed: string) =>
  kinds.map((kind, index) => picture(kind, `${seed}-${index + 1}`));

/** The trips that users made or had made for them, with dates around today. */
export function makeUserTrip(
  source: UserTripSource,
  {
    now,
    templates,
    places,
    destinations,
  }: { now: Date; templates: Trip[]; places: Places; destinations: Destination[] },
): Trip {
  // When the source brings its own days, no name equals that array, so template stays undefined
  // and the labels and recommendInfo fall back to their empty values.
  const template = templates.find(trip => trip.name === source.days);
  const destination = destinations.find(each => each.cnName === source.destination);
  const days = typeof source.days === 'string' ? template?.dayList : daysOf(source.days, places);
  // A misspelt template or destination name stops the build here, instead of leaving a trip with
  // no days or no place.
  if (!days || !destination) throw new Error(`${source.name} rests on nothing in the sample world`);
  const startDate = dateAfter(now, source.startsIn);
  // The clone keeps the template's days apart from this trip's, so dating them cannot reach the
  // template or another trip copied from it. Notes are keyed from 1, hence index + 1.
  const dayList = datedFrom(startDate, structuredClone(days)).map((day, index) => withNotes(day, index + 1, source));
  const coverImage = source.cover ? picture(source.cover, source.name) : '';
  return {
    tripUid: uid('trip', source.name),
    name: source.name,
    type: source.type,
    clientId: userNamed(source.owner),
    author: source.type === 2 ? '路书设计师小满' : source.owner,
    destUid: destination.countryUid,
    place: destination.cnName,
    inChina: destination.inChina,
    topImage: coverImage,
    coverImage,
    labelCity: [],
    labelArea: template?.labelArea ?? [],
    labelPlay: template?.labelPlay ?? [],
    startDate,
    endDate: dayList.at(-1)?.dayDate,
    earlierLikes: Math.round(source.pv / 40),
    pv: source.pv,
    recommendInfo: source.type === 2 ? template?.recommendInfo : undefined,
    collaborators: (source.collaborators ?? []).map(([nickName, status]) => ({
      clientId: userNamed(nickName),
      status,
    })),
    dayList,
    planPoiList: (source.planned ?? []).flatMap(name => stopsOf(name, places)),
    settlementCurrency: source.settlementCurrency ?? 'CNY',
    hot: false,
  };
}

/**
 * Returns a new day and leaves the one passed in as it was. Remarks are looked up by the name of
 * the stop, so a place visited on two days shows the same remark on both.
 */
function withNotes(day: TripDay, number: number, { name, remarks = {}, dayNotes = {} }: UserTripSource): TripDay {
  // A memo takes the place of the day's own tip. Without a note the fallback holds just that tip,
  // which leaves kinds empty and the day without pictures.
  const [dayTips, ...kinds] = dayNotes[number] ?? [day.dayTips];
  const withRemark = (stop: TripStop): TripStop => {
    // A stop without a remark yields no content and is handed back unchanged.
    const [content, ...remarkKinds] = remarks[stop.cnName ?? ''] ?? [];
    if (!content) return stop;
    return { ...stop, tripRemarkVo: { content, imageList: pictures(remarkKinds, `${name}-${stop.cnName}`) } };
  };
  return {
    ...day,
    dayTips,
    clientImageList: pictures(kinds, `${name}-第${number}天`).map(url => ({ url })),
    dayPoiList: day.dayPoiList.map(withRemark),
  };
}

/**
 * The id rests on the trip's name and what the bill is for, so two bills of one trip need
 * different descriptions. The date is capped at today: on a trip that began 3 days ago, day 2
 * gives -3 + 2 - 1 = -2, two days ago; on a trip starting in 10 days, day 1 gives 10 and is cut to
 * 0.
 */
export const makeBills = (now: Date): Bill[] =>
  userTrips.flatMap(trip =>
    (trip.bills ?? []).map(([type, val, currency, rate, day, desc]) => ({
      uid: uid('bill', `${trip.name}/${desc}`),
      sourceType: 'trip',
      sourceUid: uid('trip', trip.name),
      clientId: userNamed(trip.owner),
      type,
      val,
      currency,
      spentAt: dateAfter(now, Math.min(trip.startsIn + day - 1, 0)),
      rate,
      desc,
    })),
  );

/**
 * All likes belong to the main user. The names have to match those of the trips, since the id is
 * computed from them.
 */
export const makeLikes = (): Like[] => likedTrips.map(name => ({ clientId: mainUser, tripUid: uid('trip', name) }));

/**
 * One application for each pair of trip and user: a second one by the same user would get the same
 * applyId.
 */
export const makeApplications = (now: Date): CollaborationApplication[] =>
  applications.map(([trip, nickName, status, hoursAgo]) => ({
    applyId: uid('application', `${trip}/${nickName}`),
    tripUid: uid('trip', trip),
    clientId: userNamed(nickName),
    status,
    createTime: timeBefore(now, hoursAgo),
  }));

/** The id of the entry that a reply answers: the last reply by the user `to`, else the message itself. */
function answeredId(
  kind: string,
  rootId: string,
  earlier: readonly (readonly [by: string, ...unknown[]])[],
  to?: string,
) {
  // Only earlier replies are searched, so a reply cannot answer itself or a later one. With
  // replies by x, y, x so far and `to` naming x, the index is 2 and the id is that of `rootId/2`.
  // Without `to` nothing matches and the message itself is answered.
  const index = earlier.findLastIndex(([by]) => by === to);
  return index < 0 ? rootId : uid(kind, `${rootId}/${index}`);
}

/**
 * Each source entry becomes one message followed by its replies, in one flat list. Every further
 * reply is moved 0.07 hours, about four minutes, closer to now: three replies all written as 5
 * hours ago land at 5, 4.93 and 4.86, so sorting by time keeps them in the order written.
 */
export const makeFeeds = (now: Date): Feed[] =>
  [...feeds, ...longTalk].flatMap(({ trip, by, hoursAgo, content, replies = [] }) => {
    const tripUid = uid('trip', trip);
    // The ids of the replies are built on this one plus their index. answeredId spells them the
    // same way, so the two must change together.
    const feedsId = uid('feed', `${trip}/${by}/${content}`);
    const message = { feedsId, tripUid, clientId: userNamed(by), content, createTime: timeBefore(now, hoursAgo) };
    return [
      message,
      ...replies.map(([writer, ago, text, to], index) => ({
        feedsId: uid('feed', `${feedsId}/${index}`),
        tripUid,
        clientId: userNamed(writer),
        content: text,
        createTime: timeBefore(now, ago - index * 0.07),
        rootId: feedsId,
        replyFeedsId: answeredId('feed', feedsId, replies.slice(0, index), to),
      })),
    ];
  });

/**
 * Follows the scheme of makeFeeds, with the same time shift for replies. A reply gets rating 0 and
 * no pictures, since only the comment that opens the thread rates the place.
 */
export const makeComments = (now: Date): PoiComment[] =>
  [...comments, ...longComments].flatMap(
    ({ place, by, hoursAgo, rating, content, pictures: kinds = [], replies = [] }) => {
      const poiUid = uid('poi', place);
      const commentId = uid('comment', `${place}/${by}/${content}`);
      return [
        {
          commentId,
          poiUid,
          clientId: userNamed(by),
          content,
          createTime: timeBefore(now, hoursAgo),
          rating,
          imageList: pictures(kinds, `${place}-${by}`),
        },
        ...replies.map(([writer, ago, text, to], index) => ({
          commentId: uid('comment', `${commentId}/${index}`),
          poiUid,
          clientId: userNamed(writer),
          content: text,
          createTime: timeBefore(now, ago - index * 0.07),
          rating: 0,
          imageList: [],
          rootId: commentId,
          replyId: answeredId('comment', commentId, replies.slice(0, index), to),
        })),
      ];
    },
  );

/**
 * Lines are written oldest first. Of three lines, the first has 2 after it and the last 0, so the
 * last becomes the most recent.
 */
export const makeChat = (now: Date): ChatRecord[] =>
  Object.entries(chat).flatMap(([destination, lines]) =>
    lines.map((line, index) => chatRecord(line, destination, lines.length - 1 - index, now)),
  );

/** `later` is the number of lines after this one. The newest lines have the shortest time between them. */
function chatRecord([by, text]: ChatLine, destination: string, later: number, now: Date): ChatRecord {
  // A line such as "[image map] coast" becomes a picture of kind map with seed "coast". Other text
  // does not match, kind stays undefined and the text itself is the content. The kind is cast
  // without a check, so the sources have to write a real one.
  const [, kind, seed = ''] = /^\[image (\w+)\] (.+)$/.exec(text) ?? [];
  // The last line falls 0.1 hours, six minutes, before now, the one before it 0.22 hours, and the
  // one with 10 after it about 9.6 hours. msgId is made of destination, writer and text, so a
  // writer's lines in one chat must differ for chatRecords to page by them.
  return {
    msgId: uid('chat', `${destination}/${by}/${text}`),
    countryUid: uid('destination', destination),
    avatar: picture('avatar', by),
    ...(kind ? { imageUrl: picture(kind as PictureKind, seed) } : { content: text }),
    createTime: timeBefore(now, 0.1 + 0.12 * later ** 1.9),
  };
}

/** What is pinned in a destination's chat group: one of every kind. */
export function makePins(destination: Destination, articles: Article[], templates: Trip[]): ChatPin[] {
  const { countryUid, cnName } = destination;
  // The first article and the first template of the destination in list order get pinned, so
  // reordering those lists changes the pins.
  const article = articles.find(each => each.countryUid === countryUid);
  const trip = templates.find(each => each.destUid === countryUid);
  return [
    { countryUid, type: 'article', content: article?.name ?? '', articleUid: article?.articleUid },
    { countryUid, type: 'trip', content: `群友都在走：${trip?.name}`, tripUid: trip?.tripUid },
    { countryUid, type: 'dest_article', content: `${cnName}攻略合集，出发前先看`, destUid: countryUid },
    {
      countryUid,
      type: 'image',
      content: `${cnName}自驾地图与加油站分布`,
      imageList: [picture('map', `${cnName}自驾地图`), picture('map', `${cnName}加油站分布`)],
    },
    { countryUid, type: 'pdf', content: `${cnName}行前清单（可打印）`, pdfUrl: pdf(`${cnName}行前清单`) },
    { countryUid, type: 'gzh', content: `关注公众号，每周更新${cnName}路况` },
    { countryUid, type: 'sph', content: `视频号直播：设计师聊${cnName}` },
  ];
}

/**
 * The group's name also seeds its QR picture, so each of the three groups gets its own, while all
 * share the destination's cover.
 */
export const makeGroups = ({ countryUid, cnName, coverImage }: Destination): WeChatGroup[] =>
  [`${cnName}自驾交流1群`, `${cnName}自驾交流2群`, `${cnName}拼车结伴群`].map(wxGroupName => ({
    countryUid,
    wxGroupName,
    wxGroupQrImage: qrCodePicture(wxGroupName),
    image: coverImage,
  }));
