/** What a drawn picture can show; each kind has a painter in this folder. */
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
  'oldtown',
  'street',
  'temple',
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
  'qrcode',
  'document',
  'map',
] as const;

export type PictureKind = (typeof pictureKinds)[number];

/** Stands for the server's own origin until an answer is written for a request that names it. */
export const ownOrigin = 'sandbox://';

/** The address of a picture. The same kind and seed always give the same drawing. */
export function picture(kind: PictureKind, seed: string | number): string {
  return `${ownOrigin}media/${kind}/${encodeURIComponent(seed)}.jpg`;
}

export const sound = (seed: string) => `${ownOrigin}media/sound/${encodeURIComponent(seed)}.mp3`;
export const video = (seed: string) => `${ownOrigin}media/video/${encodeURIComponent(seed)}.mp4`;
export const pdf = (seed: string) => `${ownOrigin}media/pdf/${encodeURIComponent(seed)}.pdf`;
