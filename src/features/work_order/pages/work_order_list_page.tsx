import { useEffect, useState } from 'react';
import { useErrorToasts } from '../../../navigation/error_toasts';
import { withLoadingToast } from '../../../navigation/loading_toast';
import { nav } from '../../../navigation/navigator';
import { messageFor } from '../../../network/api_exception';
import { isLikelyNetworkError } from '../../../network/network_error_util';
import { useValue } from '../../../utils/notifier';
import { toast } from '../../../utils/toast';
import { AppActionSheet } from '../../../widgets/action_sheet';
import { Button, FooterBar } from '../../../widgets/button';
import { showConfirm } from '../../../widgets/dialog';
import { OfflineNoCacheView } from '../../../widgets/network_state';
import { PageNav } from '../../../widgets/page_nav';
import { ScrollArea } from '../../../widgets/scroll_area';
import { ListEnd, StateView } from '../../../widgets/state_view';
import { whileLoggedIn } from '../../auth/widgets/log_in_first';
import { WithLogin } from '../../auth/widgets/with_login';
import { workOrderApiProvider } from '../data/work_order_api';
import { WorkOrderListNotifier } from '../data/work_order_list';
import type { WorkOrderItem } from '../data/work_order_models';
import { ThanksBar } from '../widgets/thanks_bar';
import { TicketCard, TicketCardSkeletons } from '../widgets/ticket_card';
import styles from './work_order_page.module.css';

/** The user's tickets. */
export default function WorkOrderListPage() {
  return (
    <>
      <PageNav title="意见反馈" />
      <div className={styles.page}>
        <ThanksBar />
        <WithLogin>
          <Tickets />
        </WithLogin>
      </div>
    </>
  );
}

function Tickets() {
  const [tickets] = useState(() => new WorkOrderListNotifier(workOrderApiProvider()));
  const { items, total, loading, loadingMore, errorMessage, error } = useValue(tickets);
  useErrorToasts(tickets, state => (state.items.length ? state.errorMessage : undefined));
  useEffect(() => {
    tickets.refresh();
    return () => tickets.dispose();
  }, [tickets]);
  useEffect(() => workOrderApiProvider().changed.listen(() => tickets.refresh()), [tickets]);

  const refresh = () => tickets.refresh();
  const hasFailed = !items.length && !loading && errorMessage !== undefined;
  if (hasFailed && isLikelyNetworkError(error)) return <OfflineNoCacheView error={error} onRefresh={refresh} />;
  return (
    <>
      <ScrollArea className={styles.list} onRefresh={refresh} onNearEnd={() => tickets.loadMore()}>
        {items.map((ticket, i) => (
          <TicketCard
            key={ticket.workOrderId === '0' ? i : ticket.workOrderId}
            ticket={ticket}
            onOpen={() => nav.push('/profile/feedback/detail', { workOrderId: ticket.workOrderId })}
            onHold={() => offerToDelete(ticket, tickets)}
          />
        ))}
        {items.length > 0 && <ListEnd isLoading={loadingMore} hasMore={items.length < total} />}
        {!items.length && loading && <TicketCardSkeletons />}
        {hasFailed && <OfflineNoCacheView error={error} text={errorMessage} action="重试" onRefresh={refresh} />}
        {!items.length && !loading && !hasFailed && <StateView image="/images/no_messages.svg" text="暂无反馈记录" />}
      </ScrollArea>
      <FooterBar>
        <Button size="l" onClick={() => nav.push('/profile/feedback/create', {})}>
          新增反馈
        </Button>
      </FooterBar>
    </>
  );
}

async function offerToDelete(ticket: WorkOrderItem, tickets: WorkOrderListNotifier) {
  const page = nav.topPage;
  const tell = (text: string) => nav.topPage === page && toast.text(text);
  const choice = await AppActionSheet.show('操作', [{ label: '删除', value: 'delete', isDanger: true }]);
  if (choice !== 'delete') return;
  if (!(await showConfirm({ message: '确定要删除这条反馈吗？', hasButtons: true, dismissible: false }))) return;
  try {
    const isDeleted = await whileLoggedIn(async () => {
      await withLoadingToast(tickets.delete(ticket));
      return true;
    });
    if (isDeleted) tell('删除成功');
  } catch (error) {
    tell(messageFor(error, '删除失败，请稍候重试'));
  }
}
