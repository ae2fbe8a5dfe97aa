/*
 * Shows a skeleton, an error view or the editor, depending on the phase of the session.
 * `useSession` supplies the session and `useEditor` builds the editor from it, which the context
 * then hands to the map, the buttons, the sheet and the footer. The ways back on this page share
 * one `goBack`, so that they all go through `leave`.
 */
import { useRef } from 'react';
import { useErrorToasts } from '../../../../navigation/error_toasts';
import { useBackGuard, useEntry } from '../../../../navigation/page_hooks';
import type { TripEditArgs } from '../../../../navigation/route_types';
import { isNetworkMessage } from '../../../../network/network_error_util';
import { useValue } from '../../../../utils/notifier';
import { useKeyboardHeight } from '../../../../widgets/keyboard_aware';
import { OfflineNoCacheView } from '../../../../widgets/network_state';
import { PageNav } from '../../../../widgets/page_nav';
import { itineraryEditProvider } from '../data/itinerary_edit_notifier';
import { EditMap } from '../map/edit_map';
import { EditFooter } from '../widgets/edit_footer';
import { EditSheet } from '../widgets/edit_sheet';
import { EditSkeleton } from '../widgets/edit_skeleton';
import { leave } from '../widgets/saving';
import { TopButtons } from '../widgets/top_buttons';
import { TripEditorContext } from '../widgets/trip_editor';
import { useEditor, useSession } from '../widgets/use_session';
import styles from './trip_edit_page.module.css';

/** The editor of a trip: a map, and over it a sheet with the days. Only one editor can be open at a time. */
export default function TripEditPage(args: TripEditArgs) {
  const { close } = useEntry();
  const session = useSession(args);
  const { phase } = useValue(session.view);
  // Shared by the editor and the sheet: `useEditor` receives the same ref that `EditSheet` is
  // given.
  const scroller = useRef<HTMLDivElement>(null);
  const editor = useEditor(session, scroller);
  const { error } = useValue(itineraryEditProvider());
  // Network messages are turned into undefined here instead of being passed on as toast text. In
  // the failed phase the error view receives the error itself.
  useErrorToasts(itineraryEditProvider(), ({ errorMessage = '' }) =>
    isNetworkMessage(errorMessage) ? undefined : errorMessage,
  );
  const hiddenHeight = useKeyboardHeight(); // the keyboard covers a part of the page, whose height does not change
  const goBack = () => leave(editor, session, close);
  useBackGuard(true, goBack);

  // The early returns have to stay below all the hooks, because React needs the same hooks in the
  // same order when the phase changes.
  if (phase === 'loading') return <EditSkeleton onBack={goBack} />;
  if (phase === 'failed')
    return (
      <>
        <PageNav title="编辑行程" onBack={goBack} />
        <OfflineNoCacheView error={error} onRefresh={() => session.open()} />
      </>
    );
  // `EditMap` reads the editor from this context, so it has to stay inside. With 300 px hidden by
  // the keyboard, the height becomes 100% + 300px.
  return (
    <TripEditorContext value={editor}>
      <div className={styles.page} style={{ height: `calc(100% + ${hiddenHeight}px)` }}>
        <div className={styles.body}>
          <EditMap />
          <TopButtons onBack={goBack} />
          <EditSheet view={session.view} scroller={scroller} />
        </div>
        <EditFooter />
      </div>
    </TripEditorContext>
  );
}
