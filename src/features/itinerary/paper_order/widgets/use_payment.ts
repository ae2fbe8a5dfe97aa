import { useEffect, useRef, useState } from 'react';
import { nav } from '../../../../navigation/navigator';
import { useEntry } from '../../../../navigation/page_hooks';
import { weChat } from '../../../../platform/wechat';
import { type WeChatResponse, weChatCode } from '../../../../platform/wechat_types';
import { WeChatEnvUtil } from '../../../../services/wechat_env_util';
import { toast } from '../../../../utils/toast';
import { ensureLoggedIn } from '../../../auth/widgets/log_in_first';
import { type ItineraryPaperNotifier, mistakeIn } from '../data/paper_notifier';

/** Orders the book and hands its payment to WeChat, whose answers count as long as the page exists. */
export function usePayment(notifier: ItineraryPaperNotifier) {
  const entry = useEntry();
  const [isBusy, setBusy] = useState(false);
  /** "ended" once nothing was heard of it for a while: an answer may still come. */
  const payment = useRef<'none' | 'open' | 'ended'>('none');

  useEffect(
    () =>
      weChat.onResponse(({ kind, errCode }: WeChatResponse) => {
        const { current } = payment;
        if (kind !== 'payment' || current === 'none' || (errCode === weChatCode.ended && current === 'ended')) return;
        payment.current = errCode === weChatCode.ended ? 'ended' : 'none';
        if (errCode === weChatCode.success) {
          notifier.finishOrder();
          toast.success('支付成功');
        } else if (errCode === weChatCode.ended) toast.text('未收到支付结果，请在订单中查看');
        else toast.text(errCode === weChatCode.cancelled ? '已取消支付' : '支付失败');
      }),
    [notifier],
  );

  const pay = async () => {
    if (!(await ensureLoggedIn())) return;
    const mistake = mistakeIn(notifier.state.form);
    if (mistake) return toast.text(mistake);
    if (!(await WeChatEnvUtil.ensureAvailable())) return;
    const order = await notifier.prepayOrder();
    if (!order || !nav.entries.includes(entry)) return;
    await WeChatEnvUtil.register(order.appId);
    payment.current = 'open';
    if (await weChat.pay(order).catch(() => false)) return;
    payment.current = 'none';
    toast.text('拉起支付失败');
  };
  return {
    isBusy,
    pay: async () => {
      setBusy(true);
      await pay().finally(() => setBusy(false));
    },
  };
}
