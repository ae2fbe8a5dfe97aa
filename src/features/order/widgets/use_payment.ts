import { useEffect, useEffectEvent, useState } from 'react';
import { withLoadingToast } from '../../../navigation/loading_toast';
import { nav } from '../../../navigation/navigator';
import { useEntry, useIsOnTop } from '../../../navigation/page_hooks';
import { isRefused } from '../../../network/api_exception';
import { weChat } from '../../../platform/wechat';
import { type WeChatPayment, type WeChatResponse, weChatCode } from '../../../platform/wechat_types';
import { WeChatEnvUtil } from '../../../services/wechat_env_util';
import { toast } from '../../../utils/toast';
import { useBusy } from '../../../utils/use_busy';
import { orderApiProvider } from '../data/order_api';
import { isPayInfoValid } from '../data/order_models';
import { showPaid } from '../data/order_state';
import { isBeingCancelled } from './cancel_order';

interface Reactions {
  onPaid: (isOwn: boolean) => void;
  /** WeChat has not answered for a while after the user came back. The answer may still come. */
  onUnheard: () => void;
  /** Also hears the payments of other pages. Such a page may be closed when the answer comes. */
  hearsAll?: boolean;
}

/** Hands payments to WeChat. The answer is heard as long as the page exists. */
export function usePayment({ onPaid, onUnheard, hearsAll = false }: Reactions) {
  const entry = useEntry();
  const isOnTop = useIsOnTop();
  const [isStarting, whileStarting] = useBusy();
  const [awaited, setAwaited] = useState<'nothing' | 'answer' | 'late answer'>('nothing');

  const hear = useEffectEvent(({ kind, errCode }: WeChatResponse) => {
    const isOwn = awaited !== 'nothing';
    if (kind !== 'payment' || !(isOwn || hearsAll)) return;
    if (errCode === weChatCode.ended) {
      if (awaited !== 'late answer') onUnheard();
      if (isOwn) setAwaited('late answer');
      return;
    }
    setAwaited('nothing');
    if (errCode === weChatCode.success) onPaid(isOwn);
    if (!isOwn && !isOnTop) return; // another page lies above and tells the user
    if (errCode === weChatCode.success) toast.success('支付成功');
    else toast.text(errCode === weChatCode.cancelled ? '已取消支付' : '支付失败');
  });
  useEffect(() => weChat.onResponse(response => hear(response)), []);

  const start = async (prepare: () => Promise<WeChatPayment | undefined>) => {
    const payment = await prepare();
    if (!payment || !nav.entries.includes(entry) || !(await WeChatEnvUtil.ensureAvailable(payment.appId))) return;
    setAwaited('answer');
    if (await weChat.pay(payment).catch(() => false)) return;
    setAwaited('nothing');
    toast.text('拉起支付失败');
  };
  return {
    /** True until WeChat has the payment. */
    isStarting,
    /** True until WeChat has answered. */
    isPaying: isStarting || awaited === 'answer',
    /** `prepare` loads the data for WeChat. It returns nothing after a failure that the user has been told about. */
    pay: (prepare: () => Promise<WeChatPayment | undefined>) => whileStarting(start(prepare)),
  };
}

/** Lets the user pay orders. Then `reload` shows their new state. */
export function useOrderPayment(reload: () => void) {
  const [orderInPayment, setOrderInPayment] = useState('');
  const onPaid = (isOwn: boolean) => {
    if (isOwn) showPaid(orderInPayment);
    reload();
  };
  const { isPaying, pay } = usePayment({ onPaid, onUnheard: reload, hearsAll: true });
  const prepare = async (orderUid: string) => {
    try {
      const payment = await withLoadingToast(orderApiProvider().payOrder(orderUid));
      if (isPayInfoValid(payment)) return payment;
    } catch (error) {
      console.debug(`Order pay error: ${error}`);
      // The order was paid or cancelled elsewhere.
      if (isRefused(error)) reload();
    }
    toast.text('拉起支付失败');
    return undefined;
  };
  return {
    isPaying,
    pay: (orderUid: string) => {
      if (isBeingCancelled(orderUid)) return toast.text('订单正在取消');
      setOrderInPayment(orderUid);
      pay(() => prepare(orderUid));
    },
  };
}
