import { useEffect, useRef, useState } from 'react';
import { useErrorToasts } from '../../../../navigation/error_toasts';
import { nav } from '../../../../navigation/navigator';
import { useEntry, useRouteAware } from '../../../../navigation/page_hooks';
import type { TripEditArgs } from '../../../../navigation/route_types';
import { useValue } from '../../../../utils/notifier';
import { appWidth, insetTop } from '../../../../utils/rpx';
import { toast } from '../../../../utils/toast';
import { Button } from '../../../../widgets/button';
import { MapSheet } from '../../../../widgets/map_sheet';
import { OfflineNoCacheView } from '../../../../widgets/network_state';
import { BackNavItem, PageNav } from '../../../../widgets/page_nav';
import { isNetworkMessage } from '../../browse/data/shown_trip';
import { itineraryEditProvider } from '../data/itinerary_edit_notifier';
import { sheetPlaces } from '../data/sheet_places';
import { TripEditActiveSession } from '../data/trip_edit_active_session';
import { EditMap } from '../map/edit_map';
import { DayContent } from '../widgets/day_content';
import { DayTabs } from '../widgets/day_tabs';
import { EditFooter } from '../widgets/edit_footer';
import { EditSkeleton } from '../widgets/edit_skeleton';
import { type SheetRest, type TripEditor, TripEditorContext } from '../widgets/trip_editor';
import { useEditorView } from '../widgets/use_editor_view';
import styles from './trip_edit_page.module.css';

/** The trip's editor. There is one at a time: another one closes itself. */
export default function TripEditPage(args: TripEditArgs) {
  const { close } = useEntry();
  const [isAlone, setAlone] = useState(false);
  const [owner] = useState(() => ({}));
  const leave = () => TripEditActiveSession.clear(owner);
  useRouteAware({ didPop: leave });
  useEffect(() => {
    const isFree = TripEditActiveSession.activate(owner);
    setAlone(isFree);
    if (!isFree) {
      close();
      toast.text('当前有正在编辑的行程');
    }
    return () => TripEditActiveSession.clear(owner);
  }, [owner, close]);
  return isAlone && <Editor {...args} />;
}

function Editor({ tripUid, createDraft, isCollaborativeTrip = false, scrollTarget, initialDayIndex }: TripEditArgs) {
  const editor = itineraryEditProvider();
  const { loading, showOfflineNoCache, editMode, detail: trip } = useValue(editor);
  const [sheet, setSheet] = useState<SheetRest>();
  const scroller = useRef<HTMLDivElement>(null);
  const view = useEditorView(trip, initialDayIndex ?? 0, scroller);
  useErrorToasts(editor, ({ errorMessage = '' }) => (isNetworkMessage(errorMessage) ? undefined : errorMessage));

  const load = async () => {
    if (createDraft) return editor.initDraft();
    await editor.initForEdit(tripUid);
    if (!editor.state.showOfflineNoCache) editor.enterEditMode(isCollaborativeTrip);
    if (scrollTarget) view.openDay(scrollTarget.dayIndex, scrollTarget.poiIndex);
  };
  useEffect(() => {
    load();
  }, []);

  const context: TripEditor = { trip, sheet, keepSheet: () => {}, ...view };
  if (showOfflineNoCache)
    return (
      <div className={styles.page}>
        <PageNav title="编辑行程" />
        <OfflineNoCacheView onRefresh={load} />
      </div>
    );
  if (loading || !editMode) return <EditSkeleton />;
  const addDay = () => {
    if (!trip.dayList.length) {
      editor.addFirstDay();
      return view.openDay(0);
    }
    const last = view.day < 0 ? trip.dayList.length - 1 : view.day;
    editor.addDayAfter(last);
    view.openDay(last + 1);
  };
  const screen = { width: appWidth(), height: innerHeight, insetTop: insetTop() };
  return (
    <TripEditorContext value={context}>
      <div className={styles.page}>
        <div className={styles.body}>
          <EditMap />
          <div className={styles.buttons}>
            <div className={styles.back}>
              <BackNavItem onTap={() => nav.pop()} />
            </div>
            <Button className={styles.save}>保存</Button>
          </div>
          <MapSheet
            ref={scroller}
            className={styles.sheet}
            places={body => sheetPlaces(body, screen)}
            onRest={(top, height) => setSheet({ top, height, isHigh: top < sheetPlaces(height, screen).first - 1 })}
          >
            <div className={styles.panel}>{trip.name}</div>
            <div className={styles.tabs}>
              <DayTabs
                days={trip.dayList}
                selected={view.day}
                onSelect={view.openDay}
                onMove={(from, to) => {
                  editor.moveDay(from, to);
                  view.openDay(to);
                }}
                onAdd={addDay}
              />
            </div>
            <DayContent key={trip.dayList[view.day]?.editId ?? 'pending'} />
          </MapSheet>
        </div>
        <EditFooter />
      </div>
    </TripEditorContext>
  );
}
