import type { TripEditArgs } from '../../../../navigation/route_types';
import { onLeavingForeground } from '../../../../platform/lifecycle';
import { type Release, reserve } from '../../../../platform/other_tabs';
import { RestoreCoordinator, rootUidOf } from '../../../../services/restore_coordinator';
import { LatestWork, type Step } from '../../../../utils/latest_work';
import { attempt } from '../../../../utils/promises';
import { toast } from '../../../../utils/toast';
import { onUserGone } from '../../../auth/data/user_session';
import type { TripDetail } from '../../trip/data/trip_models';
import { placeIn } from '../../trip/data/trip_notes';
import { savesEnded } from '../../trip/data/trip_saving';
import { ItineraryEditDraftStorage, type UnsavedTrip } from './edit_drafts';
import { isSameTrip } from './edit_signature';
import { type EditSnapshot, snapshotFromJson, snapshotToJson } from './edit_snapshot';
import { EditView } from './edit_view';
import { itineraryEditProvider } from './itinerary_edit_notifier';
import type { OpenSheet } from './open_sheet';
import { withOpenSheet } from './sheet_changes';
import { TripEditActiveSession } from './trip_edit_active_session';

/** Milliseconds between a change and its storing, if no other change follows. */
const pause = 900;

/**
 * The work on a trip while its editor is open. Changes are stored on the device shortly after they are made. The user
 * is offered this draft the next time. If the system ended the app, the editor itself comes back, as a snapshot has it.
 */
export class EditSession {
  readonly view: EditView;
  private readonly editor = itineraryEditProvider();
  private readonly opening = new LatestWork();
  private readonly rootUid: string;
  /** Functions that end the storing of changes. Only set while changes are stored. */
  private keeping: (() => void)[] | undefined;
  private timer: ReturnType<typeof setTimeout> | undefined;
  private seen: TripDetail | undefined;
  private hasChanges = false;
  /** The trip as the stored draft has it, and the sheet whose text is in the draft, too. */
  private stored: TripDetail | undefined;
  private storedSheet: OpenSheet | undefined;
  private hasWarned = false;
  /** The trips that no other tab can edit meanwhile, by their uids. */
  private readonly reserved = new Map<string, Promise<Release | undefined>>();

  constructor(
    private readonly args: TripEditArgs,
    /** Asks whether to go on with changes that were never saved. */
    private readonly offerDraft: (savedAt: Date) => Promise<boolean | undefined>,
    /** Asks whether to go on with such changes as a new trip, because the server no longer has the old one. */
    private readonly offerNewTrip: (refusal: string) => Promise<boolean | undefined>,
  ) {
    this.rootUid = rootUidOf(args);
    this.view = new EditView(args.place?.dayIndex);
  }

  /** The trip that offers its pictures as covers. For a copy this is the original. */
  get coverSourceTripUid() {
    return (this.args.useCreateDraftCache && this.args.tripUid.trim()) || this.editor.state.detail.tripUid;
  }

  /** False when another editor is open in this tab, or one of the same trip in another tab. */
  async begin(): Promise<boolean> {
    return TripEditActiveSession.activate(this) && (await this.open()) !== 'elsewhere';
  }
  /** Loads the trip and restores its unsaved changes. Does nothing if the trip is being edited in another tab. */
  open(): Promise<'elsewhere' | undefined> {
    const { args, view, editor, rootUid } = this;
    return this.opening.run(async step => {
      view.show('loading');
      const intent = await step(RestoreCoordinator.instance.findIntent(rootUid));
      const left = intent && snapshotFromJson(intent.uiState);
      const tripUid = left?.tripUid || args.tripUid.trim(); // the new trip may have got a uid since
      if (!(await step(this.reserve(tripUid)))) return 'elsewhere';
      await step(savesEnded(args.useCreateDraftCache ? '' : tripUid)); // a running save deletes its draft at the end
      if (tripUid) {
        await step(editor.initForEdit(tripUid));
        if (editor.state.status === 'failed') {
          view.show('failed');
          return this.goOnWithoutTrip(tripUid, left, step);
        }
        editor.enterEditMode(args.isCollaborativeTrip || left?.isCollaborator || false, Boolean(left?.tripUid));
      } else editor.initDraft();
      view.show('open');

      if (left) {
        editor.draftId = left.draftId ?? editor.draftId;
        this.goOnWith(left.trip ?? this.draft());
        if (left.trip) this.stored = undefined; // the changes came from the snapshot, so no draft has them yet
        // A friend may have changed the trip, so that another stop or day is at the same position.
        const isSame = editor.knownContent === left.knownContent;
        view.restore(editor.state.detail, isSame ? left : { ...left, selection: [], openSheet: undefined });
        RestoreCoordinator.instance.consumeIntent(rootUid);
      } else {
        this.goOnWith(await step(this.chosenDraft()));
        const at = args.place && placeIn(editor.state.detail, args.place);
        if (at) view.open(at.dayIndex, at.poiIndex);
      }
      this.keep();
      if (left) this.store();
      return undefined;
    });
  }
  private reserve(tripUid: string) {
    const reserved = this.reserved.get(tripUid) ?? reserve(`edited trip ${tripUid}`);
    this.reserved.set(tripUid, reserved);
    return reserved;
  }
  /** If the server refuses the trip, it may have been deleted. Its unsaved changes can become a new trip. */
  private async goOnWithoutTrip(tripUid: string, left: EditSnapshot | undefined, step: Step) {
    const { args, editor, view } = this;
    const { refusal } = editor.state;
    const draftOf = (uid: string) => ItineraryEditDraftStorage.load(uid, args.tripUid);
    const unsaved = left?.trip ?? draftOf(tripUid) ?? draftOf('');
    if (!unsaved || !refusal) return;
    const isWanted = await step(this.offerNewTrip(refusal));
    if (isWanted === undefined) return;
    RestoreCoordinator.instance.consumeIntent(this.rootUid);
    if (!isWanted) return void ItineraryEditDraftStorage.clear(unsaved.detail.tripUid, args.tripUid);
    editor.initDraft();
    editor.restore(unsaved);
    editor.becomeNew();
    this.stored = unsaved.detail;
    view.show('open');
    if (left) view.open(left.day);
    this.keep();
    this.store();
  }
  private draft() {
    return ItineraryEditDraftStorage.load(this.editor.state.detail.tripUid, this.args.tripUid);
  }
  /** Nothing is stored or deleted until the user has chosen. */
  private async chosenDraft() {
    const draft = this.draft();
    const isNews = draft && !isSameTrip(draft.detail, this.editor.state.detail);
    return isNews && (await this.offerDraft(draft.savedAt)) ? draft : undefined;
  }
  private goOnWith(unsaved: UnsavedTrip | undefined) {
    const { detail } = this.editor.state;
    if (!unsaved || isSameTrip(unsaved.detail, detail)) {
      ItineraryEditDraftStorage.clear(detail.tripUid, this.args.tripUid); // the draft is refused or already saved
      return;
    }
    this.editor.restore(unsaved);
    this.stored = this.editor.state.detail;
  }

  private keep() {
    const { rootUid, args, editor } = this;
    this.seen = editor.state.detail;
    this.hasChanges = editor.hasUnsavedChanges();
    this.keeping = [
      editor.subscribe(() => this.follow()),
      onLeavingForeground(() => this.store()),
      onUserGone(() => this.discard()),
      () => RestoreCoordinator.instance.unregisterActiveContent(rootUid),
    ];
    const query = new URLSearchParams({
      tripUid: rootUid,
      ...(args.createDraft && { createDraft: 'true' }),
      ...(args.useCreateDraftCache && { useCreateDraftCache: 'true' }),
    });
    RestoreCoordinator.instance.registerActiveContent({
      routeLocation: `/trip/edit?${query}`,
      rootUid,
      kind: 'tripEdit',
      capture: () => this.capture(),
    });
  }
  private capture() {
    const { state, knownContent, draftId } = this.editor;
    const { detail } = state;
    const { tripUid, isCollaborator } = detail;
    const written = withOpenSheet(detail, this.view.openSheet);
    const isElsewhere = detail === this.stored || !this.editor.hasUnsavedChanges(written);
    const trip = isElsewhere ? undefined : { detail: written, base: knownContent, draftId };
    return snapshotToJson({ tripUid, isCollaborator, trip, knownContent, draftId, ...this.view.capture(detail) });
  }
  private stopKeeping() {
    clearTimeout(this.timer);
    for (const end of this.keeping ?? []) end();
    this.keeping = undefined;
  }

  private follow() {
    const { detail } = this.editor.state;
    if (detail === this.seen) return;
    const hasNewUid = detail.tripUid !== this.seen?.tripUid; // a new trip gets its uid when it is saved
    this.seen = detail;
    if (detail.tripUid) this.reserve(detail.tripUid);
    const hadChanges = this.hasChanges;
    this.hasChanges = this.editor.hasUnsavedChanges();
    if (this.hasChanges && !hasNewUid) this.storeSoon();
    else if (hadChanges) this.store(); // the draft must go or move: all was saved or undone, or the trip has a uid now
  }
  private storeSoon() {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.store(), pause);
  }
  /** Stores the present state at once. */
  store() {
    clearTimeout(this.timer);
    if (!this.keeping) return;
    this.storeDraft();
    RestoreCoordinator.instance.schedulePersistActiveSnapshot();
  }
  private async storeDraft() {
    const { detail } = this.editor.state;
    const { openSheet } = this.view;
    const written = withOpenSheet(detail, openSheet);
    if (!this.editor.hasUnsavedChanges(written)) return this.forgetDraft();
    if (detail === this.stored && openSheet === this.storedSheet) return;
    const before = this.stored;
    this.stored = detail;
    this.storedSheet = openSheet;
    const { knownContent: base, draftId } = this.editor;
    const unsaved = { detail: written, base, draftId };
    if (await ItineraryEditDraftStorage.save(unsaved, this.args.tripUid)) {
      const hasMoved = before && before.tripUid !== detail.tripUid;
      if (hasMoved) ItineraryEditDraftStorage.clear(before.tripUid, this.args.tripUid);
      return;
    }
    this.stored = undefined;
    RestoreCoordinator.instance.schedulePersistActiveSnapshot(); // no draft has the trip, so the snapshot needs it
    if (!this.hasWarned) toast.text('手机存储空间不足，请及时保存路书');
    this.hasWarned = true;
  }
  private forgetDraft() {
    if (this.stored) ItineraryEditDraftStorage.clear(this.stored.tripUid, this.args.tripUid);
    this.stored = undefined;
  }

  /** The text in an open sheet is not part of the trip yet, but it must not be lost either. */
  keepSheet(sheet: OpenSheet | undefined) {
    this.view.openSheet = sheet;
    if (this.keeping) this.storeSoon();
  }

  /** The user has chosen to drop the changes. */
  discard() {
    this.stopKeeping();
    this.forgetDraft();
    ItineraryEditDraftStorage.clear(this.editor.state.detail.tripUid, this.args.tripUid);
  }
  /** The page is closed. */
  end() {
    if (!TripEditActiveSession.clear(this)) return;
    this.opening.end();
    const { sending } = this.editor;
    if (!this.keeping)
      RestoreCoordinator.instance.abandonPendingRestore(); // otherwise no later edit would be stored
    else this.storeDraft();
    this.stopKeeping();
    for (const reserved of this.reserved.values()) reserved.then(release => release?.());
    this.editor.exitEditMode();
    if (sending) attempt('The draft of a trip stays', async () => this.forgetSaved(await sending));
  }
  private forgetSaved(saved: TripDetail | undefined) {
    const draft = this.stored && ItineraryEditDraftStorage.load(this.stored.tripUid, this.args.tripUid);
    if (saved && draft && isSameTrip(draft.detail, saved)) this.forgetDraft();
  }
}
