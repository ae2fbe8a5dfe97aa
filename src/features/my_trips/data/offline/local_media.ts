/*
 * Builds functions that copy a JSON value and swap the media addresses at known places in it.
 * Small changes for a single address, a list or an object's members are combined into one change
 * per kind of content, and the caller's `place` decides on each address that is reached. Members
 * without a rule are carried over as they are. The same changes also serve to collect addresses,
 * because a `place` that returns `undefined` replaces nothing.
 */
import { isLocalFile } from '../../../../services/offline_store/media_addresses';
import { isObject, type Json, textOf } from '../../../../utils/json';

/** Returns the replacement for an address. `undefined` leaves the address as it is. */
type Place = (address: string) => string | undefined;
/** Replaces the addresses in a value. Values of other types stay as they are. */
type Change = (value: Json, place: Place) => Json;

const members =
  (changes: Readonly<Record<string, Change>>): Change =>
  (value, place) => {
    if (!isObject(value)) return value;
    const changed = Object.entries(changes).flatMap(([key, change]) => {
      const member = value[key];
      // An absent member is skipped, so the copy does not gain a key that the input lacked.
      return member === undefined ? [] : [[key, change(member, place)] as const];
    });
    return { ...value, ...Object.fromEntries(changed) };
  };
const each =
  (change: Change): Change =>
  (value, place) =>
    Array.isArray(value) ? value.map(element => change(element, place)) : value;

/**
 * `place` gets the trimmed address. If it returns nothing, the original value stays, including its
 * spaces.
 */
const picture: Change = (value, place) => (typeof value === 'string' && value.trim() && place(value.trim())) || value;
/** Some lists contain addresses, others contain objects with an address. */
const listed: Change = (value, place) =>
  isObject(value) ? members({ url: picture })(value, place) : picture(value, place);
const pictures = each(listed);
const firstPicture: Change = (value, place) =>
  Array.isArray(value) ? value.map((element, i) => (i ? element : listed(element, place))) : value;

const source = /(\b(?:data-)?src\s*=\s*)(?:(["'])([^"']+)\2|([^"'\s>]+))/gi;
const html: Change = (value, place) =>
  typeof value !== 'string'
    ? value
    : value.replace(/<img\b[^>]*>/gi, image =>
        image.replace(source, (_, start, quote = '', quoted, bare) => {
          const address = (quoted ?? bare).trim();
          // For `src='a.jpg'`, `start` is `src=` and `quote` is `'`, so the quotes survive. An
          // unquoted address gets none. Entities such as `&amp;` reach `place` undecoded.
          return start + quote + ((address && place(address)) || address) + quote;
        }),
      );

/**
 * Of a place's own `imageList` only the first picture is replaced, while the parks listed in it
 * have all of theirs replaced.
 */
export const poiMedia = members({
  imageList: firstPicture,
  articleList: each(members({ coverImage: picture })),
  poiParkList: each(members({ imageList: pictures })),
});

const stop = { coverImage: picture, tripRemarkVo: members({ imageList: pictures }) };
export const tripMedia = members({
  coverImage: picture,
  topImage: picture,
  tripImageList: each(members({ src: picture })),
  dayList: each(members({ clientImageList: pictures, dayPoiList: each(members(stop)) })),
});
const articleCovers = each(members({ coverImage: picture }));
export const articleListMedia = members({ rows: articleCovers, data: articleCovers });

const booking = members({ imageList: pictures });
/** Only places that the designer has entered need their pictures here. Other places have their own page. */
const roadbookPlace: Change = (value, place) => {
  // A missing or blank `poiUid` marks an entered place. Otherwise `false` is spread below, which
  // adds no rule, and `imageList` keeps its addresses.
  const isEntered = isObject(value) && !textOf(value['poiUid'])?.trim();
  return members({ coverImage: picture, bookingInfo: booking, ...(isEntered && { imageList: pictures }) })(
    value,
    place,
  );
};
export const roadbookMedia = members({
  topImageList: pictures,
  bookingInfoList: each(booking),
  dayInfoList: each(members({ dayImage: picture, dayPoiList: each(roadbookPlace) })),
});

/** Sounds are not downloaded, and videos only if the user wants them. */
export function articleMedia(hasVideos: boolean): Change {
  const block: Change = (value, place) => {
    const type = isObject(value) ? textOf(value['type']) : undefined;
    const isMedia: Change = (url, place) => {
      const isWanted =
        type === 'video'
          ? hasVideos
          : ['image', 'poi', 'article', 'trip'].includes(type ?? '') || looksLikePicture(url);
      // The type comes before the look of the address: a video block's `url` ending in `.jpg`
      // still depends on `hasVideos`, and a website's `url` is never replaced. A block of unknown
      // type needs an address that looks like a picture.
      return isWanted && type !== 'website' ? picture(url, place) : url;
    };
    const parts = { url: isMedia, coverImage: picture, imageUrl: picture, thumbUrl: picture, imageList: pictures };
    return members({ ...parts, content: html })(value, place);
  };
  return members({ coverImage: picture, contentList: each(block) });
}
const looksLikePicture = (url: Json) =>
  /\.(jpe?g|png|webp|gif)$|\/webp|imageview2|imagemogr2/i.test(textOf(url)?.trim() ?? '');

/** All addresses that this change would replace. */
export function addressesIn(value: Json, change: Change): string[] {
  const found = new Set<string>();
  // This is a trial run: the copy is discarded, and the set keeps an address that occurs twice
  // only once.
  change(value, address => {
    found.add(address);
    return undefined;
  });
  return [...found].filter(address => !isLocalFile(address));
}
export type { Change as MediaChange };
