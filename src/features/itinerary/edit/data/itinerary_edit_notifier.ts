import { isLoginRefused, refusalIn } from '../../../../network/api_exception';
import { inTurn } from '../../../../services/in_turn';
import { ArrivedBefore } from '../../../../services/send_once';
import { unsavedKey } from '../../../../services/stored_login';
import { type CalendarDay, dayText } from '../../../../utils/calendar_day';
import { LatestWork } from '../../../../utils/latest_work';
import { isOnEarth } from '../../../../utils/map_point';
import { provider } from '../../../../utils/notifier';
import { attempt, delay } from '../../../../utils/promises';
import { StorageUtil } from '../../../../utils/storage_util';
import { type ItineraryApi, itineraryApiProvider } from '../../trip/data/itinerary_api';
import { isRoutableMode, knownLegs, withTripLegs } from '../../trip/data/trip_legs';
import {
  emptyTrip,
  type PoiDirectionInfo,
  type TripDayItem,
  type TripDetail,
  type TripPoiItem,
} from '../../trip/data/trip_models';
import { remarkOf } from '../../trip/data/trip_notes';
import { noTrip, TripNotifier, type TripState } from '../../trip/data/trip_notifier';
import {
  contentWithoutAuthor,
  normalizeTripForSave,
  saveChange,
  saveFailure,
  workOn,
} from '../../trip/data/trip_saving';
import { addDayAfter, addFirstDay, changeDay, copyDayAfter, deleteDay, moveDay } from './day_changes';
import type { UnsavedTrip } from './edit_drafts';
import { enteredTrip, isForeign, newTrip, rememberAuthor } from './edit_entry';
import { isSameTrip } from './edit_signature';
import {
  addStops,
  changeStop,
  copyStops,
  deleteStops,
  moveStops,
  replaceStop,
  type StopPlace,
  stopAt,
} from './stop_changes';
import { datedFrom, endDateOf, settled, toPlan, type UnknownWay, unknownWays } from './trip_plan';

export interface ItineraryEditState extends TripState {
  /** The trip may be changed. */
  editMode: boolean;
  /** The stop that another page has added. The editor scrolls there when it is visible again. */
  pendingScrollTarget?: StopPlace;
  /** Why the user can no longer save the trip. */
  refusal?: string;
}

const noEditedTrip: ItineraryEditState = { ...noTrip, editMode: false, refusal: undefined };

/** The result of a save. After a failure the state has a message. */
export type ItinerarySaveResult =
  | 'saved'
  | 'failed'
  /** The trip has no title yet. */
  | 'needsInfo'
  /** Somebody else has changed the trip since it was loaded. */
  | 'changedElsewhere'
  /** The server no longer takes the trip from this user, because it was deleted, for example. `refusal` says why. */
  | 'gone';

/** The trip in the editor. Each change shows at once. New ways between stops are looked up afterwards. */
export class ItineraryEditNotifier extends TripNotifier<ItineraryEditState> {
  private readonly load = new LatestWork();
  /** The trip without unsaved changes. */
  private baseline = emptyTrip;
  /** The trip's `contentWithoutAuthor` when the server last sent or saved it. */
  knownContent = '';
  /** Identifies a new trip until it has a uid, even after a restart: it may have arrived although nobody knows. */
  draftId = newDraftId();
  /** The save that is running. It ends when the trip has been saved and loaded again. */
  sending: Promise<TripDetail | undefined> | undefined;
  /** The trip that the server saved last. The editor may show another trip now. */
  saved: TripDetail | undefined;

  constructor(api: ItineraryApi) {
    super(noEditedTrip, api);
  }

  /** Loads a trip to be changed. */
  async initForEdit(tripUid: string) {
    await this.load.run(async step => {
      this.set({ ...noEditedTrip, tripUid });
      let error: unknown;
      const trip = await step(
        this.ask(tripUid).catch(reason => {
          error = reason;
        }),
      );
      if (!trip?.tripUid)
        return this.set({ ...noEditedTrip, tripUid, status: 'failed', error, refusal: refusalOfTrip(error) });
      this.knownContent = contentWithoutAuthor(trip);
      this.show(tripUid, trip);
      this.loadAllDayRoutes(step);
    });
  }
  /** The server's version of a trip. A stored copy is never edited. */
  private async ask(tripUid: string): Promise<TripDetail> {
    return (await this.api.getTripMainDetail(tripUid, { noCopy: true })).data;
  }
  /** Why the user can never save the trip, after a refused save; nothing if another try may succeed. */
  private findRefusal(tripUid: string, error: unknown): Promise<string | undefined> {
    return this.ask(tripUid).then(trip => (isForeign(trip) ? refusalOfTrip(error) : undefined), refusalOfTrip);
  }
  /** Begins to edit the loaded trip. If it is not the user's own, it becomes a new trip. */
  enterEditMode(isCollaborative: boolean, isTakenUpAgain = false) {
    const detail = toPlan(enteredTrip(this.state.detail, isCollaborative, isTakenUpAgain));
    this.baseline = detail;
    this.set({ detail, editMode: true });
  }
  initDraft() {
    this.load.end();
    this.knownContent = '';
    this.show('', newTrip());
    this.set({ editMode: true });
  }
  /** Restores unsaved changes. They still count as unsaved. */
  restore({ detail, base = this.knownContent, draftId = this.draftId }: UnsavedTrip) {
    const { baseline } = this;
    this.knownContent = base;
    this.load.end();
    this.show(detail.tripUid, detail);
    this.baseline = baseline;
    this.draftId = draftId;
    this.set({ editMode: true });
    this.findWays(unknownWays(this.state.detail, emptyTrip)); // looks up the ways that were still missing
    this.load.join(async step => {
      await Promise.all([this.loadWeatherList(step), this.loadCityWeatherMap(step)]);
    });
  }
  /** Goes on with the trip as a new one, because the server no longer has it. */
  becomeNew() {
    this.knownContent = '';
    const detail = { ...this.state.detail, tripUid: '', isCollaborator: false, collaborationsList: [] };
    this.set({ tripUid: '', detail });
  }
  exitEditMode() {
    this.sending = undefined; // a save may go on, but the next editor asks before it closes
    this.set({ editMode: false });
  }
  private show(tripUid: string, trip: TripDetail) {
    const detail = toPlan(trip);
    this.draftId = newDraftId();
    this.baseline = detail;
    const weatherList = detail.dayList.map(() => undefined);
    this.set({ ...noEditedTrip, status: 'loaded', tripUid, detail, weatherList });
  }

  setPendingScrollTarget(pendingScrollTarget: StopPlace) {
    this.set({ pendingScrollTarget });
  }
  clearPendingScrollTarget() {
    this.setQuietly({ pendingScrollTarget: undefined });
  }

  hasUnsavedChanges(trip = this.state.detail) {
    return this.state.editMode && !isSameTrip(trip, this.baseline);
  }

  addFirstDay() {
    this.change(addFirstDay);
  }
  addDayAfter(dayIndex: number) {
    this.change(trip => addDayAfter(trip, dayIndex));
  }
  copyDayAfter(dayIndex: number) {
    this.change(trip => copyDayAfter(trip, dayIndex));
  }
  moveDay(from: number, to: number) {
    this.change(trip => moveDay(trip, from, to));
  }
  deleteDay(dayIndex: number) {
    if (this.state.detail.dayList.length === 1) return this.set({ errorMessage: '至少要有一天' });
    this.change(trip => deleteDay(trip, dayIndex));
  }
  /** Changes the titles, memo, photos or start time, or whether the titles change with the stops. */
  updateDayInfo(dayIndex: number, info: Partial<TripDayItem>) {
    this.change(trip => changeDay(trip, dayIndex, info));
  }

  addPois(dayIndex: number, stops: readonly TripPoiItem[]) {
    this.change(trip => addStops(trip, dayIndex, stops));
  }
  replacePoi(place: StopPlace, stop: TripPoiItem) {
    this.change(trip => replaceStop(trip, place, stop));
  }
  /** Changes fields of a stop. All other fields stay, such as the remark. */
  updatePoi(place: StopPlace, change: Partial<TripPoiItem>) {
    this.change(trip => changeStop(trip, place, change));
  }
  movePois(places: readonly StopPlace[], target: StopPlace) {
    this.change(trip => moveStops(trip, places, target));
  }
  copyPois(places: readonly StopPlace[], target: StopPlace) {
    this.change(trip => copyStops(trip, places, target));
  }
  deletePois(places: readonly StopPlace[]) {
    this.change(trip => deleteStops(trip, places));
  }
  updatePoiRemark(place: StopPlace, content: string, imageList: readonly string[]) {
    this.updatePoi(place, { tripRemarkVo: remarkOf(content, imageList) });
  }
  updatePoiUseTime(place: StopPlace, useTime: number) {
    this.updatePoi(place, { useTime });
  }
  /** Changes the way to the next stop. Without time and distance, the way is looked up. */
  updatePoiTravelInfo(
    place: StopPlace,
    way: Pick<TripPoiItem, 'travelMode' | 'duration' | 'distance' | 'path' | 'travelInfoEdited'>,
  ) {
    const path = isRoutableMode(way.travelMode ?? 1) ? way.path : [];
    const { dayIndex, poiIndex } = place;
    if (stopAt(this.state.detail, { dayIndex, poiIndex: poiIndex + 1 })) this.updatePoi(place, { ...way, path });
  }

  /** The values of the trip's info page. Without an author the trip keeps its present one. */
  updateTripBasicInfo(info: { name: string; author?: string; coverImage: string; startDate: CalendarDay }) {
    const { detail } = this.state;
    const { startDate: start, coverImage, ...texts } = info;
    if (info.author && !detail.isCollaborator) rememberAuthor(info.author);
    this.set({
      detail: {
        ...detail,
        ...texts,
        coverImage: coverImage.trim() || detail.coverImage?.trim() || detail.coverImage,
        startDate: dayText(start),
        endDate: endDateOf(start, detail.dayList.length),
        dayNumber: detail.dayList.length,
        dayList: datedFrom(detail.dayList, start),
      },
    });
  }
  updateRecommendInfo(content: string) {
    const { detail } = this.state;
    if (content === (detail.recommendInfo?.content ?? '')) return;
    this.set({ detail: { ...detail, recommendInfo: { ...detail.recommendInfo, content } } });
  }

  private change(change: (trip: TripDetail) => TripDetail) {
    const before = this.state.detail;
    const changed = change(before);
    if (changed === before) return;
    const detail = settled(changed, before);
    this.set({ detail });
    this.findWays(unknownWays(detail, before));
  }

  /** Looks up a way without changing the trip. Returns nothing if no way is found. */
  async refreshPoiTravelInfo({ dayIndex, poiIndex }: StopPlace, travelMode: number) {
    const [from, to] = [poiIndex, poiIndex + 1].map(index => stopAt(this.state.detail, { dayIndex, poiIndex: index }));
    if (!from || !to || !isOnEarth(from) || !isOnEarth(to)) return undefined;
    return this.findWay({ from, to, travelMode });
  }
  private findWay({ from, to, travelMode }: UnknownWay): Promise<PoiDirectionInfo | undefined> {
    return attempt('A way was not found', async () => (await this.api.getPoiDirectionInfo(travelMode, from, to)).data);
  }
  private async findWays(ways: readonly UnknownWay[]) {
    if (!ways.length) return;
    await this.load.join(async step => {
      await step(delay(50)); // on a slow phone the change must be drawn first, because a request blocks several frames
      let hasFailed = false;
      for (const way of ways) {
        const info = await step(this.findWay(way));
        if (info?.distance === undefined && info?.duration === undefined) hasFailed = true;
        else this.landLegs([{ ...way, info }]);
      }
      if (hasFailed) this.set({ errorMessage: '获取路线信息失败，请稍候重试' });
    });
  }
  /** Saves the whole trip, even if the editor is closed meanwhile. During the save the editor takes no input. */
  async saveTrip({ overwrite = false } = {}): Promise<ItinerarySaveResult> {
    const mistake = mistakeIn(this.state.detail);
    if (mistake) {
      this.set({ errorMessage: mistake });
      return this.state.detail.name.trim() ? 'failed' : 'needsInfo';
    }
    const trip = normalizeTripForSave(this.state.detail);
    this.set({ detail: trip });
    // A new trip may need a second save. The next new trip waits for both.
    const sending = inTurn(workOn(trip.tripUid), () => this.send(trip, overwrite));
    this.sending = sending;
    const result = await this.load.join(async (step): Promise<ItinerarySaveResult> => {
      try {
        const saved = await step(sending);
        if (!saved) return 'changedElsewhere';
        this.take(saved); // at once: if the app ends now, a new trip must not be saved a second time
        this.showSaved(await step(this.reloaded(saved)));
        return 'saved';
      } catch (error) {
        console.debug(`The trip was not saved: ${error}`);
        const isRefused = trip.tripUid !== '' && refusalOfTrip(error) !== undefined;
        const refusal = isRefused ? await step(this.findRefusal(trip.tripUid, error)) : undefined;
        this.set(refusal ? { refusal } : { errorMessage: saveFailure(error, '保存失败，请稍候重试') });
        return refusal ? 'gone' : 'failed';
      }
    });
    if (this.sending === sending) this.sending = undefined;
    const isSaved = () => attempt('The trip was not saved', () => sending);
    return result ?? ((await isSaved()) ? 'saved' : 'failed'); // the editor shows another trip by now
  }
  /** Returns the trip as it was sent, with its uid. Returns nothing if somebody else has changed the trip. */
  private async send(trip: TripDetail, overwrite: boolean): Promise<TripDetail | undefined> {
    const { draftId, knownContent } = this;
    const versionsKey = `${unsavedKey}trip_versions_${trip.tripUid}`;
    const change = (now: TripDetail) => {
      const known = [knownContent, ...(StorageUtil.getStringList(versionsKey) ?? [])];
      const isKnown = !now.tripUid || !knownContent || known.includes(contentWithoutAuthor(now));
      if (!isKnown && !overwrite) return undefined;
      // If no answer comes, the server may have either version. The next save may replace both.
      StorageUtil.setStringList(versionsKey, (isKnown ? [now, trip] : [trip]).map(contentWithoutAuthor));
      return trip;
    };
    try {
      this.saved = await saveChange(this.api, trip.tripUid, change, draftId);
      if (this.saved) StorageUtil.remove(versionsKey);
      return this.saved;
    } catch (error) {
      if (!(error instanceof ArrivedBefore)) throw error;
      const tripUid = error.arrived.tripUid as string;
      const isOpen = this.draftId === draftId;
      if (isOpen) this.set({ tripUid, detail: { ...this.state.detail, tripUid } });
      return this.send({ ...trip, tripUid }, true); // replaces the earlier version
    }
  }
  /** The trip now counts as unchanged. */
  private take(detail: TripDetail) {
    this.knownContent = contentWithoutAuthor(detail);
    this.baseline = detail;
    this.set({ tripUid: detail.tripUid, detail });
  }
  /** The trip as the server has it now, with the known ways. If it cannot be loaded, the trip as it was sent. */
  private async reloaded(saved: TripDetail): Promise<TripDetail> {
    if (!saved.tripUid) return saved;
    try {
      const trip = await this.ask(saved.tripUid);
      if (!trip.tripUid) return saved;
      // The offline copy needs a dozen requests, so nobody waits for it.
      attempt('The copy of a saved trip was not renewed', () => this.api.getTripDetail(saved.tripUid));
      return withTripLegs(trip, knownLegs(saved));
    } catch {
      this.set({ errorMessage: '加载路书详情失败，请稍候重试' });
      return saved;
    }
  }
  private showSaved(saved: TripDetail) {
    const { detail: before } = this.state;
    const dayList = saved.dayList.map((day, i) => ({ ...day, hasAutoTitle: before.dayList[i]?.hasAutoTitle ?? true }));
    const detail = toPlan({ ...saved, dayList, isCollaborator: before.isCollaborator || saved.isCollaborator }, before);
    this.take(detail);
    this.setQuietly({ weatherList: detail.dayList.map(() => undefined), cityWeatherMap: new Map() });
    if (detail.tripUid)
      this.load.run(async step => {
        await Promise.all([this.loadWeatherList(step), this.loadCityWeatherMap(step)]);
      });
    this.findWays(unknownWays(detail, emptyTrip)); // looks up the ways that were still missing
  }
}

const newDraftId = () => String(Math.random());

/** Why the server refuses a trip. An ended login is no such reason. */
const refusalOfTrip = (error: unknown) => (isLoginRefused(error) ? undefined : refusalIn(error));

/** Why a trip cannot be saved. */
function mistakeIn({ name, dayList }: TripDetail): string | undefined {
  if (!name.trim()) return '请输入路书标题';
  if (!dayList.length) return '行程应当至少包含一天';
  for (const [i, { dayPoiList }] of dayList.entries())
    for (const { poiUid, cnName = '', lat, lng } of dayPoiList)
      if (!poiUid && lat !== undefined && lng !== undefined && (Math.abs(lat) > 90 || Math.abs(lng) > 180))
        return `第${i + 1}天【${cnName}】的经纬度信息错误，请检查`;
  return undefined;
}

export const itineraryEditProvider = provider(() => new ItineraryEditNotifier(itineraryApiProvider()));
