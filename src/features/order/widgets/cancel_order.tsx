import { useState } from 'react';
import { whileBlocked } from '../../../navigation/block_taps';
import { withLoadingToast } from '../../../navigation/loading_toast';
import { unlessDone } from '../../../services/send_once';
import { succeeds } from '../../../utils/promises';
import { toast } from '../../../utils/toast';
import { Button } from '../../../widgets/button';
import { showSheet } from '../../../widgets/dialog';
import { RadioRow } from '../../../widgets/radio_row';
import { whileLoggedIn } from '../../auth/widgets/log_in_first';
import { orderApiProvider } from '../data/order_api';
import type { OrderListItem } from '../data/order_models';
import styles from './cancel_order.module.css';

/** The orders whose cancellation is still waiting for the server's answer. */
const underWay = new Set<string>();
export const isBeingCancelled = (orderUid: string) => underWay.has(orderUid);

/** Asks for the reason and cancels the order, then reloads it. Returns whether the order is cancelled. */
export async function cancelOrder(
  { orderUid, orderType }: Pick<OrderListItem, 'orderUid' | 'orderType'>,
  reload: () => void,
) {
  if (underWay.has(orderUid)) return false;
  const reason = await showSheet<string>(close => <Reasons all={reasonsFor(orderType)} onChoose={close} />, {
    title: '取消订单原因',
  });
  if (!reason) return false;
  underWay.add(orderUid);
  const isCancelled = await whileLoggedIn(() => whileBlocked(withLoadingToast(sendCancellation(orderUid, reason))));
  underWay.delete(orderUid);
  if (isCancelled === undefined) return false;
  if (isCancelled) toast.success('取消成功');
  else toast.text('取消失败，请稍候重试');
  reload();
  return isCancelled;
}

function sendCancellation(orderUid: string, reason: string) {
  const orders = orderApiProvider();
  const isDone = async () => (await orders.getOrderDetail(orderUid)).state === 'cancel';
  return succeeds('Order cancel error', () => unlessDone(orders.cancelOrder(reason, orderUid), isDone));
}

const reasons = ['出行人填错了', '出行时间需要变更', '支付遇到问题', '因临时有事，无法参与', '其他原因'];
const reasonsFor = (orderType: string) => (orderType === 'customized' ? reasons.slice(1) : reasons);

function Reasons({ all, onChoose }: { all: readonly string[]; onChoose: (reason?: string) => void }) {
  const [chosen, setChosen] = useState(all[0]);
  return (
    <div className={styles.reasons} data-careful>
      {all.map(reason => (
        <RadioRow
          key={reason}
          name="reason"
          label={reason}
          isChecked={reason === chosen}
          onSelect={() => setChosen(reason)}
        />
      ))}
      <Button size="l" className={styles.confirm} onClick={() => onChoose(chosen)}>
        确认
      </Button>
    </div>
  );
}
