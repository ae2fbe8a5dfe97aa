import type { ItineraryPoiEditArgs, PoiPlaceResult } from '../../../../navigation/route_types';
import type { Coordinate } from '../../../../platform/map/types';
import { decimalText } from '../../../../utils/json';
import { LatestWork } from '../../../../utils/latest_work';
import { coordinateOf, isOnEarth } from '../../../../utils/map_point';
import { Notifier } from '../../../../utils/notifier';
import { attempt } from '../../../../utils/promises';
import { itineraryEditProvider } from '../../edit/data/itinerary_edit_notifier';
import { stopAt, stopsOf } from '../../edit/data/stop_changes';
import type { ItineraryGeoResult } from '../../trip/data/editor_lists';
import { itineraryApiProvider } from '../../trip/data/itinerary_api';
import {
  changedFields,
  emptyForm,
  enteredStop,
  formOf,
  isOnMap,
  mistakeIn,
  type PlaceForm,
  UnsavedPlace,
} from './place_form';

interface ItineraryPoiEditState {
  form: PlaceForm;
  /** The day that a new place is added to. */
  dayIndex: number;
  uploading: boolean;
  parsingAddress: boolean;
  errorMessage?: string;
}

/** A place that the user enters. Answers that arrive after the page was closed are ignored. */
export class ItineraryPoiEditNotifier extends Notifier<ItineraryPoiEditState> {
  private readonly api = itineraryApiProvider();
  private readonly editor = itineraryEditProvider();
  private readonly visit = new LatestWork();
  /** The key under which the form is stored in case the app ends. */
  private readonly key: string;
  /** The name that was looked up by the address, not typed by the user. */
  private foundName = '';
  /** The running upload of the picture. Resolves with whether it worked. */
  private upload?: Promise<boolean>;

  constructor(private readonly args: ItineraryPoiEditArgs) {
    const { detail } = itineraryEditProvider().state;
    const { mode, dayIndex, poiIndex = -1 } = args;
    const stop = stopAt(detail, { dayIndex, poiIndex });
    // A new place is most likely in the same city as the last place of the day.
    const last = detail.dayList[dayIndex]?.dayPoiList.findLast(({ poiUid }) => poiUid?.trim());
    const form =
      mode === 'edit' && stop ? formOf(stop) : { ...emptyForm, cityUid: last?.cityUid, cityName: last?.cityName };
    // The index is not enough: next time another stop may have it.
    const key = [detail.tripUid, mode, ...(mode === 'add' ? [] : [dayIndex, poiIndex, stop?.cnName])].join();
    super({ form: UnsavedPlace.of(key) ?? form, dayIndex, uploading: false, parsingAddress: false });
    this.key = key;
  }
  protected override set(change: Partial<ItineraryPoiEditState>) {
    super.set({ errorMessage: undefined, ...change });
  }
  /** Call this when the page is gone. */
  end() {
    this.visit.end();
  }
  /** Call this when the user closes the page. The form is then in the trip, or no longer wanted. */
  forget() {
    if (UnsavedPlace.of(this.key)) UnsavedPlace.forget(this.key);
  }

  change(fields: Partial<PlaceForm>) {
    const form = { ...this.state.form, ...fields };
    this.set({ form });
    UnsavedPlace.keep(this.key, form);
  }
  setDayIndex(dayIndex: number) {
    this.set({ dayIndex });
  }

  /** The position of a stop in the same city, otherwise of the day's last stop, otherwise of any stop on the trip. */
  get likelyPlace(): Coordinate | undefined {
    const { detail } = this.editor.state;
    const { form, dayIndex } = this.state;
    const ofDay = stopsOf(detail, dayIndex) ?? [];
    const all = [...detail.dayList.flatMap(({ dayPoiList }) => dayPoiList), ...detail.planPoiList];
    const stops = [...ofDay.toReversed(), ...all].filter(isOnEarth);
    const stop = stops.find(({ cityUid }) => cityUid && cityUid === form.cityUid) ?? stops[0];
    return stop && coordinateOf(stop);
  }

  /** Fills in what was found, but never replaces a name or another field that the user has typed since `asked`. */
  private fillIn(found: Partial<PlaceForm>, asked: PlaceForm) {
    const { form } = this.state;
    const isOwnName = form.cnName.trim() !== '' && form.cnName !== this.foundName;
    const isFree = (name: string) =>
      form[name as keyof PlaceForm] === asked[name as keyof PlaceForm] && !(name === 'cnName' && isOwnName);
    const filled: Partial<PlaceForm> = Object.fromEntries(Object.entries(found).filter(([name]) => isFree(name)));
    this.foundName = filled.cnName ?? this.foundName;
    this.change(filled);
  }

  /** Uploads a picture from the device and makes it the cover. */
  async uploadCover(path: string) {
    if (this.state.uploading) return;
    this.set({ uploading: true });
    const sent = attempt('The picture was not sent', () => this.api.uploadCustomizedPoiCover(path));
    this.upload = sent.then(Boolean);
    await this.visit.join(async step => {
      const coverImage = await step(sent);
      this.upload = undefined;
      if (coverImage) this.change({ coverImage });
      this.set({ uploading: false, errorMessage: coverImage ? undefined : '上传失败，请稍候重试' });
    });
  }

  /** Looks up the position of the address and fills it in. Returns false if it is not found. */
  async parseAddress(): Promise<boolean> {
    const { form, parsingAddress } = this.state;
    const address = form.address.trim();
    if (!address) this.set({ errorMessage: '请先填写地址' });
    if (!address || parsingAddress) return false;
    this.set({ parsingAddress: true });
    const isFound = await this.visit.join(async step => {
      const search = () => this.api.searchTripGeometry(form.cityUid, address);
      const answer = await step(attempt('An address was not looked up', search));
      const found = answer && foundFields(answer.data);
      if (found) this.fillIn(found, form);
      const advice = '地址解析失败，请尝试地图选点，或自行填写经纬度。';
      const failure = answer ? advice : '地址解析失败，请稍候重试';
      this.set({ parsingAddress: false, errorMessage: found ? undefined : failure });
      return found !== undefined;
    });
    return isFound ?? false;
  }

  /** Adds the place to the trip once its picture is uploaded. Returns its position, or nothing after a failure. */
  async save(): Promise<PoiPlaceResult | undefined> {
    return this.visit.join(async step => ((await step(this.upload ?? true)) ? this.write() : undefined));
  }
  private write(): PoiPlaceResult | undefined {
    const { form, dayIndex } = this.state;
    const { mode, poiIndex = -1 } = this.args;
    const { detail } = this.editor.state;
    const stops = stopsOf(detail, dayIndex);
    const mistake = mistakeIn(form) ?? (stops ? undefined : '添加位置无效');
    if (mistake || !stops) return this.refuse(mistake);
    if (mode === 'add') {
      this.editor.addPois(dayIndex, [enteredStop(form)]);
      return { dayIndex, poiIndex: stops.length };
    }
    const place = { dayIndex, poiIndex };
    const stop = stopAt(detail, place);
    if (!stop) return this.refuse('替换位置无效');
    if (mode === 'edit') this.editor.updatePoi(place, changedFields(form, stop));
    else this.editor.replacePoi(place, enteredStop(form));
    return place;
  }
  private refuse(errorMessage: string | undefined) {
    this.set({ errorMessage });
    return undefined;
  }
}

/** The fields that an address search has found. Nothing without coordinates. */
function foundFields({ cnName, address, lat, lng }: ItineraryGeoResult) {
  if (lat === undefined || lng === undefined) return undefined;
  const position = { lat: decimalText(lat), lng: decimalText(lng) };
  return isOnMap(position) ? { ...position, ...(cnName && { cnName }), ...(address && { address }) } : undefined;
}
