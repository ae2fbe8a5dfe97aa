import { useEffect, useState } from 'react';
import type { WorkOrderDetailArgs } from '../../../navigation/route_types';
import { messageFor } from '../../../network/api_exception';
import { useValue } from '../../../utils/notifier';
import { OfflineNoCacheView } from '../../../widgets/network_state';
import { PageNav } from '../../../widgets/page_nav';
import { ScrollArea } from '../../../widgets/scroll_area';
import { OwnAnswerNotifier } from '../../auth/data/own_answer';
import { WithLogin } from '../../auth/widgets/with_login';
import { workOrderApiProvider } from '../data/work_order_api';
import { ThanksBar } from '../widgets/thanks_bar';
import { TicketSections, TicketSkeleton } from '../widgets/ticket_sections';
import styles from './work_order_page.module.css';

/** A ticket with the operator's reply. */
export default function WorkOrderDetailPage({ workOrderId }: WorkOrderDetailArgs) {
  return (
    <>
      <PageNav title="反馈详情" />
      <div className={styles.page}>
        <ThanksBar />
        <WithLogin>
          <Ticket workOrderId={workOrderId} />
        </WithLogin>
      </div>
    </>
  );
}

function Ticket({ workOrderId }: WorkOrderDetailArgs) {
  const [notifier] = useState(
    () => new OwnAnswerNotifier(() => workOrderApiProvider().getDetail(workOrderId), '加载失败，请稍候重试'),
  );
  const { status, value: ticket, errorMessage = '', error } = useValue(notifier);
  useEffect(() => {
    notifier.load();
    return () => notifier.dispose();
  }, [notifier]);

  if (status === 'failed')
    return (
      <OfflineNoCacheView
        error={error}
        text={messageFor(error, errorMessage)}
        action="重试"
        onRefresh={() => notifier.load()}
      />
    );
  return (
    <ScrollArea className={styles.cards}>{ticket ? <TicketSections ticket={ticket} /> : <TicketSkeleton />}</ScrollArea>
  );
}
