import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { useEntry, useIsOnTop, useRouteAware } from '../../../../navigation/page_hooks';
import type { TripEditArgs } from '../../../../navigation/route_types';
import { hideKeyboard } from '../../../../platform/keyboard';
import { useValue } from '../../../../utils/notifier';
import { onUserGone } from '../../../auth/data/user_session';
import { EditSession } from '../data/edit_session';
import { selectedPlaces, shownDay } from '../data/edit_view';
import { itineraryEditProvider } from '../data/itinerary_edit_notifier';
import type { OpenSheet } from '../data/open_sheet';
import { type StopPlace, stopsOf, unplannedDay } from '../data/stop_changes';
import { tellOfOtherEditor } from '../data/trip_edit_active_session';
import { scrollToDayPlace } from './day_place';
import { offerDraft, offerNewTrip } from './prompts';
import { reopenSheet } from './reopen_sheet';
import type { TripEditor } from './trip_editor';

/** The edit session of the calling page. It ends when the page is closed. A second editor closes itself at once. */
export function useSession(args: TripEditArgs): EditSession {
  const { close } = useEntry();
  const [session] = useState(() => {
    const offer = async (savedAt: Date) => {
      const isWanted = await offerDraft(savedAt);
      if (isWanted === undefined) close(); // the draft stays for the next time
      return isWanted;
    };
    return new EditSession(args, offer, refusal => offerNewTrip(refusal, '放弃暂存数据'));
  });
  useEffect(() => {
    const begin = async () => {
      if (await session.begin()) return;
      close();
      tellOfOtherEditor();
    };
    begin();
    const stopListening = onUserGone(() => close()); // the next user must not see the trip
    return () => {
      stopListening();
      session.end();
    };
  }, [session, close]);
  useRouteAware({
    didPushNext: () => {
      hideKeyboard();
      session.store();
    },
    didPopNext: hideKeyboard,
    didPop: () => session.end(),
  });
  return session;
}

/** What the page's parts know and do. */
export function useEditor(session: EditSession, scroller: RefObject<HTMLElement | null>): TripEditor {
  const { view } = session;
  const { detail: trip, pendingScrollTarget } = useValue(itineraryEditProvider());
  const { phase, opened, selected, sheet, sheetToReopen } = useValue(view);
  const day = shownDay(trip, opened.dayIndex);
  const isOnTop = useIsOnTop();
  const isOpen = phase === 'open';
  const isLaid = sheet !== undefined;

  const scroll = useEffectEvent((isCurrent: () => boolean) => {
    if (scroller.current) scrollToDayPlace(scroller.current, stopsOf(trip, day) ?? [], opened.at, isCurrent);
  });
  useLayoutEffect(() => {
    let isCurrent = true;
    if (isLaid) scroll(() => isCurrent);
    return () => {
      isCurrent = false;
    };
  }, [isLaid, opened]);

  const goTo = useEffectEvent(({ dayIndex, poiIndex }: StopPlace) => {
    view.open(trip.dayList[dayIndex] ? dayIndex : unplannedDay, poiIndex);
    itineraryEditProvider().clearPendingScrollTarget();
  });
  useEffect(() => {
    if (isOnTop && isOpen && pendingScrollTarget) goTo(pendingScrollTarget);
  }, [isOnTop, isOpen, pendingScrollTarget]);

  const editor: TripEditor = {
    trip,
    day,
    openDay: (dayIndex, at) => view.open(dayIndex, at),
    selection: selectedPlaces(trip, day, selected),
    isSelected: ({ editId }) => editId !== undefined && selected.has(editId),
    toggleStop: stop => view.toggle(stop),
    clearSelection: () => view.clearSelection(),
    sheet,
    keepSheet: sheet => session.keepSheet(sheet),
    store: () => session.store(),
    coverSourceTripUid: session.coverSourceTripUid,
  };
  const reopen = useEffectEvent((sheet: OpenSheet) => {
    session.keepSheet(undefined);
    view.sheetReopened();
    reopenSheet(editor, sheet);
  });
  useEffect(() => {
    if (sheetToReopen) reopen(sheetToReopen);
  }, [sheetToReopen]);
  return editor;
}
