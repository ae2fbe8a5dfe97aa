/*
 * Turns the short account lists into full records for the world, with times counted from a given
 * `now`. `makeMessages` gathers drafts from four sources and adds ids and read marks at the end,
 * so that one rule serves them all. `makeOrders` joins a price, a picture with its uid, and
 * delivery fields that depend on the copies in that price. Goods and liked trips are looked up by
 * a uid made from their name, so those maps must be filled first and the names must match exactly.
 * Amounts come out in fen.
 */
import { picture, video } from '../media/addresses';
import { type CouponSource, coupons } from './account/coupons';
import { notices, tripLikes } from './account/messages';
import { type OrderSource, orders } from './account/orders';
import { releases } from './account/releases';
import type { Coupon, Message, Order, OrderPrice, Release, WorkOrder } from './account/types';
import { workOrders } from './account/work_orders';
import { dateAfter, timeBefore } from './dates';
import { uid } from './ids';
import { found } from './lookup';
import type { Feed, PoiComment, Roadbook, Tour, Trip, User } from './types';
import { mainUser } from './users';

/**
 * Ids count down from the length of the list to 1, so the first release has the highest. The notes
 * become numbered lines of one text.
 */
export const makeReleases = (now: Date): Release[] =>
  releases.map(([versionCode, version, daysAgo, title, notes], index) => ({
    id: releases.length - index,
    version,
    versionCode: String(versionCode),
    title,
    content: notes.map((note, line) => `${line + 1}. ${note}`).join('\n'),
    publishTime: `${dateAfter(now, -daysAgo)} 10:00:00`,
    forceUpdate: 0,
  }));

interface Writings {
  users: ReadonlyMap<string, User>;
  trips: ReadonlyMap<string, Trip>;
  feeds: Feed[];
  comments: PoiComment[];
}

/** Messages to users about what others wrote to them, and from the operator. The newest come first. */
export function makeMessages(writings: Writings, now: Date): Message[] {
  // What came within the last 18 hours is unread: the notice of 1 hour ago is new, the one of 28
  // hours ago is read.
  const seenBefore = timeBefore(now, 18);
  // The id is made from reader, time and content, so two drafts alike in all three would share
  // one.
  return [...repliesToFeeds(writings), ...repliesToComments(writings), ...likes(writings, now), ...news(now)]
    .map(message => ({
      ...message,
      id: uid('message', `${message.clientId}/${message.createTime}/${message.content}`),
      isRead: message.createTime < seenBefore,
    }))
    .sort((a, b) => b.createTime.localeCompare(a.createTime));
}

/**
 * What each source supplies; `makeMessages` adds the two missing fields.
 */
type Draft = Omit<Message, 'id' | 'isRead'>;

/** A reply is reported to the writer of the message that it answers, a message under a trip to the trip's owner. */
function repliesToFeeds({ users, trips, feeds }: Writings): Draft[] {
  return feeds.flatMap(({ tripUid, clientId: by, content, createTime, replyFeedsId }) => {
    // Without a matching message this is undefined, and the trip's owner becomes the reader.
    const answered = feeds.find(feed => feed.feedsId === replyFeedsId);
    const clientId = (answered ?? found(trips, tripUid)).clientId;
    const type = answered ? 'reply_feeds' : 'reply_trip';
    // Nobody is told of their own writing: the empty list makes `flatMap` drop the entry.
    return clientId === by ? [] : [{ clientId, type, content: told(users, by, content), createTime, tripUid }];
  });
}

function repliesToComments({ users, comments }: Writings): Draft[] {
  return comments.flatMap(({ poiUid, clientId: by, content, createTime, replyId }) => {
    const answered = comments.find(comment => comment.commentId === replyId);
    // Unlike a message under a trip, a comment that answers no other one has no owner to tell, so
    // it yields nothing.
    if (!answered || answered.clientId === by) return [];
    const { clientId } = answered;
    return [{ clientId, type: 'reply_poi_comment', content: told(users, by, content), createTime, poiUid }];
  });
}

/**
 * Puts the writer's name and a full-width colon before the text. The account test looks for this
 * very prefix.
 */
const told = (users: Writings['users'], by: string, content: string) => `${found(users, by).nickName}：${content}`;

const likes = ({ trips }: Writings, now: Date): Draft[] =>
  tripLikes.map(([by, trip, hoursAgo]) => {
    // The same kind and name give the key under which the trip is stored, so renaming a trip means
    // changing `tripLikes` too.
    const tripUid = uid('trip', trip);
    const { clientId } = found(trips, tripUid);
    return {
      clientId,
      type: 'like_trip',
      content: `${by} 赞了您的行程`,
      createTime: timeBefore(now, hoursAgo),
      tripUid,
    };
  });

/**
 * These drafts carry no trip or place, which is how `messageRecord` knows to add no name.
 */
const news = (now: Date): Draft[] =>
  notices.map(([hoursAgo, content]) => ({
    clientId: mainUser,
    type: 'system',
    content,
    createTime: timeBefore(now, hoursAgo),
  }));

/**
 * Ids fall from the first ticket to the last, above a base of 2000. Content, status, reply and
 * source page pass through unchanged.
 */
export const makeWorkOrders = (now: Date): WorkOrder[] =>
  workOrders.map(({ hoursAgo, pictures = [], hasVideo, ...ticket }, index) => ({
    ...ticket,
    workOrderId: 2_000 + workOrders.length - index,
    clientId: mainUser,
    images: pictures.map(kind => picture(kind, `${ticket.sourcePage}/${hoursAgo}`)),
    videoUrl: hasVideo ? video(ticket.sourcePage) : '',
    createTime: timeBefore(now, hoursAgo),
  }));

interface Goods {
  tours: ReadonlyMap<string, Tour>;
  roadbooks: ReadonlyMap<string, Roadbook>;
  trips: ReadonlyMap<string, Trip>;
}

export function makeOrders(goods: Goods, now: Date): Order[] {
  return orders.map(source => {
    const { type, state, hoursAgo, discount = 0 } = source;
    // Orders being refunded or already refunded count as paid, so they keep their amount and a
    // payment time 0.05 hours, or 3 minutes, after the order.
    const isPaid = state !== 'notPay' && state !== 'cancel';
    // Gives the full price; the discount comes off below. Two printed copies cost 33600 fen, and
    // with 20 yuan off 31600 are paid.
    const price = priceOf(source, goods);
    // Order types without a printed book have no such number. Zero copies also choose the empty
    // delivery fields.
    const copies = price.paperBookNum ?? 0;
    return {
      orderUid: uid('order', `${source.goods}/${hoursAgo}`),
      clientId: mainUser,
      orderType: type,
      state,
      name: source.goods,
      ...boughtIn(source, goods),
      createTime: timeBefore(now, hoursAgo),
      payState: isPaid,
      paySuccessTime: isPaid ? timeBefore(now, hoursAgo - 0.05) : '',
      priceDetailInfo: {
        ...price,
        payPrice: isPaid ? price.totalPrice - discount * 100 : 0,
        discountPrice: discount * 100,
      },
      clientList: travellersOf(source),
      paperBookNum: copies,
      ...(copies ? delivery(source.parcel) : noDelivery),
    };
  });
}

/** The picture of the goods, with the uid of the tour, trip or roadbook. */
function boughtIn(source: OrderSource, { tours, roadbooks, trips }: Goods) {
  const { type, goods } = source;
  // These two have no record to look up, so their picture is made from the kind in the list and
  // the name of the goods.
  if (type === 'free' || type === 'dest') return { coverImage: picture(source.cover, goods) };
  if (type === 'group') {
    const { groupRouteUid, coverImage } = found(tours, uid('tour', goods));
    return { groupRouteUid, coverImage };
  }
  // A printed trip points to the trip itself and shares its cover.
  if (type === 'trip' || type === 'trip_paper') {
    const { tripUid, coverImage } = found(trips, uid('trip', goods));
    return { tripUid, coverImage };
  }
  // Only `book` and `customized` are left here, and both are roadbooks.
  const { bookUid, coverImage } = found(roadbooks, uid('roadbook', goods));
  return { bookUid, coverImage };
}

/** What one copy of a printed roadbook costs, in fen. */
export const paperBookPrice = 16_800;
/**
 * Fen for each extra room of a group order.
 */
const roomPrice = 68_000;
/**
 * Rounds because a product of decimals can miss the whole number: 1.1 * 100 gives
 * 110.00000000000001.
 */
const fen = (yuan: number) => Math.round(yuan * 100);

/**
 * `payPrice` is left to `makeOrders`, since it depends on the state and the discount.
 */
function priceOf(source: OrderSource, { tours }: Goods): Omit<OrderPrice, 'payPrice'> {
  switch (source.type) {
    case 'group': {
      const { dateList } = found(tours, uid('tour', source.goods));
      // The cheapest date sets the price, so a tour needs at least one: the minimum of nothing is
      // Infinity.
      const adultPrice = Math.min(...dateList.map(date => date.price));
      const childPrice = adultPrice * 0.8;
      const { adults: adultNum, children: childNum = 0, rooms: roomNum = 0 } = source;
      // Two adults and one child without a room pay 2.8 times the adult price.
      const totalPrice = adultPrice * adultNum + childPrice * childNum + roomPrice * roomNum;
      return { totalPrice, adultPrice, adultNum, childPrice, childNum, roomPrice, roomNum };
    }
    case 'dest': {
      // Each line is rounded before the sum, so the lines add up to the total: 29900 + 8850 +
      // 21000 = 59750.
      const destPriceDetail = source.lines.map(([goodsName, yuan]) => ({ goodsName, goodsPrice: fen(yuan) }));
      return { totalPrice: destPriceDetail.reduce((sum, line) => sum + line.goodsPrice, 0), destPriceDetail };
    }
    case 'trip_paper':
      return { totalPrice: source.copies * paperBookPrice, paperBookPrice, paperBookNum: source.copies };
    case 'book':
    case 'customized': {
      // A book of 99 yuan with two copies costs 9900 + 2 * 16800 = 43500 fen. Without copies only
      // the book counts.
      const [bookPrice, paperBookNum] = [fen(source.yuan), source.copies ?? 0];
      return { totalPrice: bookPrice + paperBookNum * paperBookPrice, bookPrice, paperBookPrice, paperBookNum };
    }
    default:
      // `free` and `trip` have one plain price.
      return { totalPrice: fen(source.yuan) };
  }
}

function travellersOf(source: OrderSource) {
  // Children are not listed. As `travellers` has two entries, `slice` gives two at most, even for
  // a larger group.
  const count = source.type === 'group' ? source.adults : ['customized', 'dest'].includes(source.type) ? 2 : 0;
  const orderName = source.type === 'dest' ? source.destination : '';
  return travellers.slice(0, count).map(each => ({ ...each, orderName }));
}
const travellers = [
  { name: '沈禾', phone: '13800138000' },
  { name: '林一鹿', phone: '13700137001' },
];

const noDelivery = {
  logisticsNo: '',
  logisticsName: '',
  consigneeName: '',
  consigneePhone: '',
  consigneeAddressPath: '',
};
/**
 * Copies without a parcel have not been sent: carrier and number stay empty, but the address is
 * filled in.
 */
const delivery = ([logisticsName, logisticsNo]: [string, string] = ['', '']) => ({
  logisticsNo,
  logisticsName,
  consigneeName: '沈禾',
  consigneePhone: '13800138000',
  consigneeAddressPath: '上海市徐汇区梧桐路18弄6号302室',
});

export const makeCoupons = (now: Date): Coupon[] => coupons.map(source => makeCoupon(source, mainUser, now));

/**
 * Also takes a `clientId`, so that a coupon can be made for users other than the main one.
 */
export function makeCoupon(
  { yuan, from = 0, canBeGiven, days, ...fields }: CouponSource,
  clientId: string,
  now: Date,
): Coupon {
  // Code, name, goods type and status pass through. Without `from` the limit is 0, which means any
  // price. Days [-1, 89] run from the start of yesterday to the last second of the 89th day from
  // now.
  return {
    ...fields,
    clientId,
    price: fen(yuan),
    orderLimitPrice: from * 100,
    transferStatus: canBeGiven ? 1 : 0,
    startTime: `${dateAfter(now, days[0])} 00:00:00`,
    endTime: `${dateAfter(now, days[1])} 23:59:59`,
  };
}
