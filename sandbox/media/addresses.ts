/** What a picture can show. There are several of each kind, in `pictures/`. */
export const pictureKinds = [
  'mountain',
  'snow',
  'lake',
  'sea',
  'island',
  'desert',
  'grassland',
  'forest',
  'canyon',
  'river',
  'city',
  // Towns and buildings as they look in Asia, and elsewhere.
  'oldtown',
  'harbour',
  'street',
  'lane',
  'temple',
  'church',
  // A black one, of wood.
  'chapel',
  'tower',
  'castle',
  'museum',
  'market',
  'dish',
  'dessert',
  'drink',
  'hotel',
  'camp',
  'road',
  'train',
  'ship',
  'animal',
  'avatar',
  'document',
  'map',
] as const;

export type PictureKind = (typeof pictureKinds)[number];

/** Replaced by the server's own address when an answer is sent. */
export const ownOrigin = 'sandbox://';

const numbers = new Map<string, number>();

/** The address of a picture. The same kind and seed always give the same picture; a new seed gives the next one. */
export function picture(kind: PictureKind, seed: string | number): string {
  const key = `${kind}/${seed}`;
  const number = numbers.get(key) ?? (numbers.get(kind) ?? 0) + 1;
  if (!numbers.has(key)) numbers.set(kind, number).set(key, number);
  return `${ownOrigin}media/${kind}/${number}.webp`;
}

/** The address of a square picture with the QR code of a text. */
export const qrCodePicture = (text: string) => `${ownOrigin}media/qrcode/${encodeURIComponent(text)}.png`;
/** The address of a long picture: a photo, and below it a title and some lines of text. */
export const poster = (photo: string, title: string, text: string) =>
  `${ownOrigin}media/poster/${encodeURIComponent([photo.slice(`${ownOrigin}media/`.length), title, text].join('\n'))}.svg`;
export const sound = (seed: string) => `${ownOrigin}media/sound/${encodeURIComponent(seed)}.mp3`;
export const video = (seed: string) => `${ownOrigin}media/video/${encodeURIComponent(seed)}.mp4`;
export const pdf = (seed: string) => `${ownOrigin}media/pdf/${encodeURIComponent(seed)}.pdf`;
