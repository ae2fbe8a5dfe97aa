import { unsavedInput } from '../../../../services/unsaved_input';
import { decimalText } from '../../../../utils/json';
import { integer, type RecordOf, record, text } from '../../../../utils/record';
import { TripPoiItem, type TripPoiRemark } from '../../trip/data/trip_models';
import { remarkOf } from '../../trip/data/trip_notes';

/** The form for a place that the user enters. Numbers are kept as they were typed. */
export const PlaceForm = record({
  type: integer(5),
  cnName: text(''),
  enName: text(''),
  /** Minutes. */
  useTime: text(''),
  address: text(''),
  lng: text(''),
  lat: text(''),
  phone: text(''),
  coverImage: text(''),
  cityUid: text(),
  cityName: text(),
  countryUid: text(),
});
export interface PlaceForm extends RecordOf<typeof PlaceForm> {}
export const emptyForm = PlaceForm.fromJson({});
export const UnsavedPlace = unsavedInput('place', PlaceForm);

const knownType = (type: number) => (type >= 1 && type <= 5 ? type : 5);
const numberText = (value: number | undefined) => (value === undefined ? '' : decimalText(value));

/** The form for a stop that the user has entered earlier. */
export const formOf = (stop: TripPoiItem): PlaceForm => ({
  type: knownType(stop.type),
  cnName: stop.cnName ?? '',
  enName: stop.enName ?? '',
  useTime: `${stop.useTime ?? ''}`,
  address: stop.address ?? '',
  lng: numberText(stop.lng),
  lat: numberText(stop.lat),
  phone: phoneOf(stop.tripRemarkVo),
  coverImage: stop.coverImage ?? '',
  cityUid: stop.cityUid,
  cityName: stop.cityName,
  countryUid: stop.countryUid,
});

/** "0120" means 120 minutes. More than five digits are a mistake. */
export const minutesText = (typed: string) =>
  typed
    .replace(/\D/g, '')
    .replace(/^0+(?=\d)/, '')
    .slice(0, 5);

const latitude = /^-?(8\d|[0-7]?\d)(\.\d+)?$/;
const longitude = /^-?(1[0-7]\d|\d{1,2})(\.\d+)?$/;
type Coordinates = Pick<PlaceForm, 'lat' | 'lng'>;
export const isOnMap = ({ lat, lng }: Coordinates) => latitude.test(lat.trim()) && longitude.test(lng.trim());

/** The reason why the place cannot be saved. The coordinates can be missing, but not only one of them. */
export function mistakeIn({ cnName, lat, lng }: PlaceForm): string | undefined {
  if (!cnName.trim()) return '中文名不能为空';
  if (!lat.trim() && !lng.trim()) return undefined;
  if (!longitude.test(lng.trim())) return '请输入正确经度';
  return latitude.test(lat.trim()) ? undefined : '请输入正确纬度';
}

/** The stop's fields that come from the form. */
function enteredFields(form: PlaceForm) {
  const position = (typed: string) => (typed.trim() ? Number(typed) : undefined);
  return {
    type: knownType(form.type),
    cnName: form.cnName.trim(),
    enName: form.enName.trim() || undefined,
    useTime: Number(form.useTime),
    address: form.address.trim() || undefined,
    lng: position(form.lng),
    lat: position(form.lat),
    coverImage: form.coverImage || undefined,
    cityUid: form.cityUid,
    cityName: form.cityName,
  };
}
/** A new stop. */
export const enteredStop = (form: PlaceForm): TripPoiItem => ({
  ...TripPoiItem.fromJson({}),
  ...enteredFields(form),
  travelMode: 1,
  tripRemarkVo: withPhone(undefined, form.phone),
});
/** The changed fields of an existing stop. Fields that the form does not have stay. */
export const changedFields = (form: PlaceForm, stop: TripPoiItem): Partial<TripPoiItem> => ({
  ...enteredFields(form),
  tripRemarkVo: withPhone(stop.tripRemarkVo, form.phone),
  ...(form.cityUid !== stop.cityUid && { countryUid: form.countryUid, cityEnName: undefined, cityArticleList: [] }),
});

// A stop has no field for a phone number, so the number is a line of the stop's remark.
const phoneLine = /^电话：(.*)(\n|$)/m;
const phoneOf = (remark: TripPoiRemark | undefined) => phoneLine.exec(remark?.content ?? '')?.[1]?.trim() ?? '';
function withPhone(remark: TripPoiRemark | undefined, typed: string) {
  const phone = typed.trim();
  if (phone === phoneOf(remark)) return remark;
  const others = (remark?.content ?? '').replace(phoneLine, '');
  return remarkOf([phone && `电话：${phone}`, others].filter(Boolean).join('\n'), remark?.imageList ?? []);
}
