import { type RecordOf, record, rounded, text } from '../../../../utils/record';

/** The price of a trip's printed book, and the texts that the server proposes for it. */
export const TripPaperPaymentInfo = record({
  name: text('').fromFilled('name', 'tripName'),
  /** Names separated by commas. */
  place: text('').fromFilled('place', 'destName'),
  coverImage: text('').fromFilled('coverImage', 'imageUrl'),
  /** In fen. */
  price: rounded(0),
});
export interface TripPaperPaymentInfo extends RecordOf<typeof TripPaperPaymentInfo> {}

/** What the user has entered for the book and its delivery. */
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
