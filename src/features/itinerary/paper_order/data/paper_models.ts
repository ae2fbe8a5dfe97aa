import { integerOf, isNumber, type Json } from '../../../../utils/json';
import { field, type RecordOf, record, text } from '../../../../utils/record';

/** A whole number that the server may have reckoned with fractions. */
const rounded = () =>
  field((value: Json | undefined) => (isNumber(value) ? Math.round(Number(value)) : (integerOf(value) ?? 0)));

/** What a printed book of a trip costs, and what could stand on it. */
export const TripPaperPaymentInfo = record({
  name: text('').fromFilled('name', 'tripName'),
  /** Names separated by commas. */
  place: text('').fromFilled('place', 'destName'),
  coverImage: text('').fromFilled('coverImage', 'imageUrl'),
  /** In fen. */
  price: rounded(),
});
export interface TripPaperPaymentInfo extends RecordOf<typeof TripPaperPaymentInfo> {}

/** A payment as WeChat wants it. */
export const WeChatPayInfo = record({
  appId: text('').fromFilled('appId', 'appid'),
  partnerId: text('').fromFilled('partnerId', 'partnerid'),
  prepayId: text('').fromFilled('prepayId', 'prepayid'),
  packageValue: text('').fromFilled('packageValue', 'package'),
  nonceStr: text('').fromFilled('nonceStr', 'noncestr'),
  timeStamp: rounded().from('timestamp', 'timeStamp'),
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
});
export interface PaperForm extends RecordOf<typeof PaperForm> {}
