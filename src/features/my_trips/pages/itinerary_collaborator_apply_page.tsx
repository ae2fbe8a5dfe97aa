/*
 * Shows the applications of other users to edit the user's trips and sends the answer to each. The
 * list, its loading state and a running decision live in one notifier, and `Applications` draws
 * itself from that state. It refreshes when the page comes on top or is pulled down, and loads
 * more near the end of the list. A decision goes from a card through `decide` to the notifier.
 */
import { useRef } from 'react';
import { toldElsewhere, useErrorToasts } from '../../../navigation/error_toasts';
import { withLoadingToast } from '../../../navigation/loading_toast';
import { useWhenOnTop } from '../../../navigation/page_hooks';
import { animateScroll } from '../../../utils/animated_scroll';
import { useValue } from '../../../utils/notifier';
import { toast } from '../../../utils/toast';
import { OfflineNoCacheView } from '../../../widgets/network_state';
import { PageNav } from '../../../widgets/page_nav';
import { ScrollArea } from '../../../widgets/scroll_area';
import { LoadingView } from '../../../widgets/state_view';
import { whileLoggedIn } from '../../auth/widgets/log_in_first';
import { WithLogin } from '../../auth/widgets/with_login';
import { collaboratorApplicationsProvider, isBusy } from '../data/collaborator_applications';
import type { ItineraryCollaboratorApplyMsg } from '../data/collaborator_models';
import { ApplicationCard } from '../widgets/application_card';
import styles from '../widgets/collaboration.module.css';

/** The applications to edit the user's trips. The user can accept or refuse them. */
export default function ItineraryCollaboratorApplyPage() {
  return (
    <>
      <PageNav title="编辑申请消息" />
      <div className={styles.page}>
        <WithLogin>
          <Applications />
        </WithLogin>
      </div>
    </>
  );
}

function Applications() {
  const applications = collaboratorApplicationsProvider();
  const state = useValue(applications);
  const list = useRef<HTMLDivElement>(null);
  useErrorToasts(applications);
  useWhenOnTop(() => applications.refresh());

  // Status 1 accepts and 2 refuses, as in the card. The success message and the scroll come only
  // after a truthy result, so a decision that was not sent or not accepted leaves the list where
  // it is.
  const decide = async (application: ItineraryCollaboratorApplyMsg, status: 1 | 2) => {
    // A function, not a promise, so that nothing is sent before `whileLoggedIn` calls it.
    const send = () => toldElsewhere(applications, withLoadingToast(applications.decide(application, status)));
    if (!(await whileLoggedIn(send))) return;
    toast.text('操作成功');
    // The list may be gone by now, for example when the loading view has replaced it.
    if (list.current) animateScroll(list.current, { top: 0 }, { milliseconds: 300 });
  };

  // Only an empty list gives way to the loading view. With items present, a refresh leaves the
  // cards and the scroll position alone.
  if (!state.items.length && (state.loading || state.isDeciding)) return <LoadingView />;
  // A negative total leads to the error view, while a total of 0 falls through to an empty list
  // that can still be pulled to refresh.
  if (state.total < 0) return <OfflineNoCacheView error={state.error} onRefresh={() => applications.refresh()} />;
  return (
    <ScrollArea
      ref={list}
      className={styles.list}
      onRefresh={() => applications.refresh()}
      nearEnd={150}
      onNearEnd={() => withLoadingToast(applications.loadMore())}
    >
      {state.items.map((application, i) => (
        <ApplicationCard
          key={application.applyId || i}
          application={application}
          isBusy={isBusy(state)}
          onDecide={status => decide(application, status)}
        />
      ))}
    </ScrollArea>
  );
}
