import { refusalIn } from '../../../../network/api_exception';
import { type ApiResponse, offlineCode } from '../../../../network/api_response';
import { currentOwnerKey, hasLogin } from '../../../../services/stored_login';
import { presentDayIndex } from '../../../../utils/calendar_day';
import { LatestWork, type Step } from '../../../../utils/latest_work';
import { cancelled, provider } from '../../../../utils/notifier';
import { attempt } from '../../../../utils/promises';
import { onUserGone } from '../../../auth/data/user_session';
import { type ProfilePvApi, profilePvApiProvider } from '../../../profile/data/profile_pv_api';
import { isSameTrip } from '../../edit/data/edit_signature';
import { type BookkeepingApi, bookkeepingApiProvider, changedLate } from '../../expense_book/data/bookkeeping_api';
import { type ItineraryApi, itineraryApiProvider } from './itinerary_api';
import { distinctUids, mergeTripBasicInfo, mergeTripBindInfo, withKnown } from './trip_bind_info';
import { tripKind } from './trip_kinds';
import { TripMarks } from './trip_marks';
import { emptyTrip, type TripDetail } from './trip_models';
import { isSameRemark, type NotePlace, noteAt, placeIn, type Remark, withNote } from './trip_notes';
import { noTrip, TripNotifier, type TripState } from './trip_notifier';
import { ensureTripImageList } from './trip_pictures';
import { changeDraft, normalizeTripForSave, saveChange } from './trip_saving';

/** The trip that is being read. */
export interface ItineraryDetailState extends TripState {
  /** The trip is a copy from the device, or could not be updated. It cannot be edited then. */
  useOfflineCache: boolean;
  cityBrowsingHistory: readonly string[];
  itineraryArticleBrowsed: boolean;
  /** The user is travelling now. The trip opens at today's day. */
  travelModeEnabled: boolean;
  /** The user whose login was used to load the trip. */
  owner: string;
}

/** The result of saving a note. `theirs` is a note that a friend has written there meanwhile. */
export type RemarkEnd = { isSaved: true } | { failure: string } | { theirs: Remark };

const noReadTrip: ItineraryDetailState = {
  ...noTrip,
  useOfflineCache: false,
  cityBrowsingHistory: [],
  itineraryArticleBrowsed: false,
  travelModeEnabled: false,
  owner: '',
};

/** Only the user's own trips have this mode. */
const travelMode = ({ type }: TripDetail, isOn: boolean) => ({ travelModeEnabled: isOn && type === tripKind.own });

/** The trip that the user reads. If several trip pages are open, they take turns with this notifier. */
export class ItineraryDetailNotifier extends TripNotifier<ItineraryDetailState> {
  private readonly load = new LatestWork();
  private readonly previews = new LatestWork();
  /** When the shown trip was loaded, in milliseconds since the app started. */
  private loadedAt = 0;
  /** The uids whose articles and explanations were requested since the last load. */
  private readonly asked = new Set<string>();
  /** Likes that are still being sent to the server. The keys are the uids of the trips. */
  private readonly likes = new Map<string, boolean>();
  /** The user's latest like. An answer that is on its way may not include it yet. */
  private newLike?: Pick<TripDetail, 'tripUid' | 'isLike'>;

  constructor(
    api: ItineraryApi,
    private readonly books: Pick<BookkeepingApi, 'getBookkeepingPreview'>,
    private readonly viewed: Pick<ProfilePvApi, 'recordTrip'>,
  ) {
    super(noReadTrip, api);
    onUserGone(() => this.forget());
    changedLate().listen(uid => uid === this.state.tripUid && this.refreshBookkeepingPreview());
  }
  /** No page shows the trip any more, so the loading of its ways and weather ends. */
  override onUnused = () => {
    this.load.end();
    if (this.state.status === 'loading') this.set({ status: 'failed' });
  };
  /** Another user may have other rights to the trip. A page that shows it will load it again. */
  private forget() {
    this.load.end();
    this.set(noReadTrip);
  }

  /** Shows the stored copy at once, then the trip from the server, then its supplements. Never rejects. */
  async init(tripUid: string) {
    if (!tripUid || (this.state.status === 'loading' && this.state.tripUid === tripUid)) return;
    await this.load.run(async step => {
      this.asked.clear();
      if (!this.likes.has(tripUid)) this.newLike = undefined;
      const isShown = this.state.tripUid === tripUid && this.state.detail.tripUid !== '';
      this.set({
        ...(isShown ? travelMode(this.state.detail, TripMarks.isTravelModeOn(tripUid)) : noReadTrip),
        tripUid,
        status: 'loading',
        isNetworkPoor: false,
        owner: currentOwnerKey(),
      });
      const copy = isShown ? undefined : await step(this.api.readCachedTripDetail(tripUid));
      if (copy) this.show(copy.data, { useOfflineCache: true });
      let error: unknown;
      const answer = await step(
        this.api.getTripMainDetail(tripUid).catch(reason => {
          error = reason;
          return undefined;
        }),
      );
      if (answer) this.viewed.recordTrip(answer.data);
      if (answer?.data.tripUid && answer.code !== offlineCode) {
        this.show(answer.data, { useOfflineCache: false });
        this.loadSupplements(step);
      } else await this.showUnrenewed(answer, error, step);
    });
  }
  /** Restores what a page showed before another trip took its place. The page then loads its trip again. */
  resume(state: ItineraryDetailState) {
    this.load.end();
    this.set(cancelled(state));
  }

  private show(loaded: TripDetail, { useOfflineCache }: { useOfflineCache: boolean }) {
    const { tripUid, detail: before } = this.state;
    const known = loaded.tripUid === before.tripUid ? withKnown(loaded, before) : loaded;
    const detail = this.newLike?.tripUid === known.tripUid ? withLike(known, this.newLike.isLike) : known;
    this.loadedAt = performance.now();
    this.set({
      detail,
      useOfflineCache,
      weatherList: detail.dayList.map(() => undefined),
      cityWeatherMap: new Map(),
      status: 'loaded',
      ...travelMode(detail, TripMarks.isTravelModeOn(tripUid)),
      cityBrowsingHistory: TripMarks.browsedCities(tripUid),
      itineraryArticleBrowsed: TripMarks.areArticlesBrowsed(tripUid),
    });
  }
  /** The server has not answered. The shown trip stays, unless the device has a newer copy. */
  private async showUnrenewed(answer: ApiResponse<TripDetail> | undefined, error: unknown, step: Step) {
    const { tripUid, detail, owner } = this.state;
    const isNewer = this.api.copyTime(tripUid) > this.loadedAt;
    if (!detail.tripUid || isNewer) {
      const copy = answer?.data.tripUid ? answer : await step(this.api.readCachedTripDetail(tripUid));
      if (copy) this.show(copy.data, { useOfflineCache: true });
    }
    if (this.state.detail.tripUid) this.set({ status: 'loaded', useOfflineCache: true, isNetworkPoor: true });
    else this.set({ ...noReadTrip, tripUid, owner, status: 'failed', error });
  }

  private loadSupplements(step: Step) {
    this.loadWeatherList(step);
    this.loadCityWeatherMap(step);
    this.loadAllDayRoutes(step);
    this.loadBasicInfo(step);
    this.refreshBookkeepingPreview();
    this.loadBindInfoForDay(0);
  }
  private async loadBasicInfo(step: Step) {
    const info = await step(
      attempt('Basic info did not come', () => this.api.getTripBasicInfo(this.state.detail.tripUid)),
    );
    if (info) this.changeTrip(trip => ensureTripImageList(mergeTripBasicInfo(trip, info.data)));
  }

  /** Loads the articles and explanations of a day's places and cities. Each is loaded only once. */
  async loadBindInfoForDay(dayIndex: number) {
    const stops = this.state.detail.dayList[dayIndex]?.dayPoiList;
    if (this.state.useOfflineCache || !stops) return;
    const isNew = (uid: string) => !this.asked.has(uid);
    const poiUids = distinctUids(stops.map(stop => stop.poiUid)).filter(uid => isNew(`poi:${uid}`));
    const cityUids = distinctUids(stops.filter(stop => stop.differentCity).map(stop => stop.cityUid)).filter(uid =>
      isNew(`city:${uid}`),
    );
    const asked = [...poiUids.map(uid => `poi:${uid}`), ...cityUids.map(uid => `city:${uid}`)];
    if (!asked.length) return;
    for (const uid of asked) this.asked.add(uid);
    await this.load.join(async step => {
      try {
        const pois = await step(this.api.getPoiBindInfoList(poiUids));
        const cities = await step(this.api.getCityArticleBindInfoList(cityUids));
        this.changeTrip(trip => mergeTripBindInfo(trip, pois.data, cities.data));
      } catch {
        for (const uid of asked) this.asked.delete(uid); // try again when the day is opened again
      }
    });
  }

  /** Also called after the expense book was closed. */
  async refreshBookkeepingPreview() {
    const uid = (this.state.tripUid || this.state.detail.tripUid).trim();
    if (!uid) return;
    const ask = () => this.books.getBookkeepingPreview('trip', uid);
    await this.previews.run(async step => {
      const preview = await step(attempt('Expense preview did not come', ask));
      if (preview && this.state.detail.tripUid.trim() === uid)
        this.changeTrip(trip => ({ ...trip, bookkeepingPreview: preview.data }));
    });
  }

  async markCityBrowsed(cityUid: string) {
    const { tripUid, cityBrowsingHistory } = this.state;
    if (!cityUid || !tripUid || cityBrowsingHistory.includes(cityUid)) return;
    const cities = [...cityBrowsingHistory, cityUid];
    this.setQuietly({ cityBrowsingHistory: cities });
    await TripMarks.setBrowsedCities(tripUid, cities);
  }
  async markItineraryArticleBrowsed() {
    const { tripUid, itineraryArticleBrowsed } = this.state;
    if (!tripUid || itineraryArticleBrowsed) return;
    this.setQuietly({ itineraryArticleBrowsed: true });
    await TripMarks.setArticlesBrowsed(tripUid);
  }

  /** Returns the index of today's day, so that the page can open it. */
  setTravelModeEnabled(isOn: boolean): number | undefined {
    const { tripUid, detail } = this.state;
    if (!tripUid) return undefined;
    if (detail.type === tripKind.own) TripMarks.setTravelMode(tripUid, isOn);
    const mode = travelMode(detail, isOn);
    this.setQuietly(mode);
    return mode.travelModeEnabled ? presentDayIndex(detail.dayList) : undefined;
  }

  /** Shows the new state at once. Changes are sent one after the other. Of several quick ones only the last is sent. */
  async toggleLike() {
    const { tripUid, isLike, likeCount } = this.state.detail;
    if (!tripUid) return;
    if (!hasLogin()) return this.set({ errorMessage: '请先登录' });
    const show = (like: Pick<TripDetail, 'isLike' | 'likeCount'>, errorMessage?: string) =>
      this.set({ detail: { ...this.state.detail, ...like }, errorMessage });
    const toggled = withLike({ isLike, likeCount }, !isLike);
    show(toggled);
    this.newLike = { tripUid, isLike: toggled.isLike };
    const isTelling = this.likes.has(tripUid);
    this.likes.set(tripUid, toggled.isLike);
    if (isTelling) return;
    let [known, other] = [{ isLike, likeCount }, toggled];
    try {
      while (this.likes.get(tripUid) !== known.isLike) {
        await (known.isLike ? this.api.unlikeTrip(tripUid) : this.api.likeTrip(tripUid));
        [known, other] = [other, known];
      }
    } catch {
      this.newLike = undefined;
      if (this.state.detail.tripUid === tripUid) show(known, '操作失败，请稍候重试');
    } finally {
      this.likes.delete(tripUid);
    }
  }

  /** Saves the note in the trip as the server has it now, because others may have changed the trip. */
  async saveRemarkFromView(tripUid: string, place: NotePlace, remark: Remark): Promise<RemarkEnd> {
    let now = emptyTrip;
    const noted = (trip: TripDetail) => {
      const at = placeIn(trip, place);
      const isKnown = at && [...place.known, remark].some(known => isSameRemark(known, noteAt(trip, at)));
      return isKnown ? withNote(trip, at, remark) : undefined;
    };
    try {
      const saved = await saveChange(this.api, tripUid, trip => {
        if (!trip.tripUid) throw new Error('The server does not answer');
        now = trip;
        const changed = noted(trip);
        return changed && normalizeTripForSave(changed);
      });
      if (!saved) {
        this.followServer(now);
        const at = placeIn(now, place);
        return at ? { theirs: noteAt(now, at) } : { failure: '路书有变动，找不到这条备注的位置' };
      }
      changeDraft(now, saved, noted);
      await this.showNote(tripUid, saved.tripUid, trip => {
        const at = placeIn(trip, place);
        return at && withNote(trip, at, remark);
      });
      this.followServer(saved);
      return { isSaved: true };
    } catch (error) {
      console.debug(`The note was not saved: ${error}`);
      return { failure: refusalIn(error) ?? '保存失败，请稍候重试' };
    }
  }
  /** Loads the trip that shows again if the server has another version of it. */
  private followServer(trip: TripDetail) {
    const { detail, useOfflineCache, status } = this.state;
    if (detail.tripUid !== trip.tripUid) return;
    const isLoading = status === 'loading';
    if (isLoading) this.resume(this.state); // the answer on its way may be older than this version
    if (isLoading || useOfflineCache || !isSameTrip(detail, trip)) this.init(trip.tripUid);
  }
  /** Writes a saved note into the shown trip and into its stored copy. */
  private async showNote(tripUid: string, savedUid: string, write: (trip: TripDetail) => TripDetail | undefined) {
    const { detail } = this.state;
    const isShown = detail.tripUid === tripUid;
    if (isShown) this.set({ tripUid: savedUid, detail: { ...(write(detail) ?? detail), tripUid: savedUid } });
    await attempt('The copy goes without a note', () => this.api.changeCopy(savedUid, write));
    // The copy is not newer than the shown trip.
    if (isShown && this.state.detail.tripUid === savedUid) this.loadedAt = performance.now();
  }
}

export const itineraryDetailProvider = provider(
  () => new ItineraryDetailNotifier(itineraryApiProvider(), bookkeepingApiProvider(), profilePvApiProvider()),
);

const withLike = <T extends Pick<TripDetail, 'isLike' | 'likeCount'>>(trip: T, isLike: boolean): T =>
  trip.isLike === isLike ? trip : { ...trip, isLike, likeCount: Math.max(0, trip.likeCount + (isLike ? 1 : -1)) };
