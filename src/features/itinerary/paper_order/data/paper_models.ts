import { type RecordOf, record, rounded, text } from '../../../../utils/record';

/** What a printed book of a trip costs, and what could stand on it. */
export const TripPaperPaymentInfo = record({
  name: text('').fromFilled('name', 'tripName'),
  /** Names separated by commas. */
  place: text('').fromFilled('place', 'destName'),
  coverImage: text('').fromFilled('coverImage', 'imageUrl'),
  /** In fen. */
  price: rounded(0),
});
export interface TripPaperPaymentInfo extends RecordOf<typeof TripPaperPaymentInfo> {}

/** A payment as WeChat wants it. */
export const WeChatPayInfo = record({
  appId: text('').fromFilled('appId', 'appid'),
  partnerId: text('').fromFilled('partnerId', 'partnerid'),
  prepayId: text('').fromFilled('prepayId', 'prepayid'),
  packageValue: text('').fromFilled('packageValue', 'package'),
  nonceStr: text('').fromFilled('nonceStr', 'noncestr'),
  timeStamp: rounded(0).from('timestamp', 'timeStamp'),
  sign: text('').fromFilled('sign', 'paySign'),
});
export interface WeChatPayInfo extends RecordOf<typeof WeChatPayInfo> {}

/** What the user decides about the book, and where it goes. */
export const PaperForm = record({
  tripName: text(''),
  year: text(''),
  spineText: text(''),
  coverImage: text(''),
  backImage: text(''),
  consigneeName: text(''),
  consigneePhone: text(''),
  consigneeAddressPath: text(''),
  /** '' without a coupon. */
  couponCode: text(''),
});
export interface PaperForm extends RecordOf<typeof PaperForm> {}
