/*
 * Shows the form for ordering a printed book and starts its payment. The notifier of the trip
 * holds all the data: the fields write to it through `change`, and the page renders again from its
 * state. It has to be started with `init` when the page opens and told with `close` when the page
 * is closed. Pressing pay runs `prepare`, whose result goes to usePayment, and a heard payment
 * ends in `finishOrder`.
 */
import { BookOpenText } from 'lucide-react';
import { useEffect } from 'react';
import { useErrorToasts } from '../../../../navigation/error_toasts';
import { nav } from '../../../../navigation/navigator';
import { useClose, useRouteAware } from '../../../../navigation/page_hooks';
import type { TripUidArgs } from '../../../../navigation/route_types';
import { WeChatEnvUtil } from '../../../../services/wechat_env_util';
import { useValue } from '../../../../utils/notifier';
import { digitsInputFormatter, internationalPhoneInputFormatter } from '../../../../utils/phone_input_util';
import { toast } from '../../../../utils/toast';
import { Button } from '../../../../widgets/button';
import { showConfirm } from '../../../../widgets/dialog';
import { KeyboardAwareScrollView, useKeyboardHeight } from '../../../../widgets/keyboard_aware';
import { OfflineNoCacheView } from '../../../../widgets/network_state';
import { PageNav } from '../../../../widgets/page_nav';
import { SectionCard } from '../../../../widgets/section_card';
import { AppTextScaleScope } from '../../../../widgets/text_scale_scope';
import { loginOwner, onUserGone } from '../../../auth/data/user_session';
import { ensureLoggedIn, whileLoggedIn } from '../../../auth/widgets/log_in_first';
import { usePayment } from '../../../order/widgets/use_payment';
import type { PaperForm } from '../data/paper_models';
import {
  type ItineraryPaperNotifier,
  itineraryPaperProvider,
  mistakeIn,
  spineLimit,
  titleLimit,
} from '../data/paper_notifier';
import { BookJacket } from '../widgets/book_jacket';
import { changePicture } from '../widgets/change_picture';
import { PaperField } from '../widgets/paper_field';
import { PaperFooter } from '../widgets/paper_footer';
import styles from './trip_paper_order_page.module.css';

/** Orders a printed book of a trip. */
export default function TripPaperOrderPage({ tripUid }: TripUidArgs) {
  const close = useClose<'/trip/paper-order'>();
  const notifier = itineraryPaperProvider(tripUid);
  const { status, error } = useValue(notifier);
  useErrorToasts(notifier);
  // When the user is gone the notifier falls back to an empty form in the status 'loading', and
  // this starts it again. The result of onUserGone is returned as the cleanup of the effect.
  useEffect(() => {
    notifier.init();
    return onUserGone(() => notifier.init());
  }, [notifier]);
  // Coupons need a login. After a change of login, loadCoupons either asks for them or, without
  // one, gives up a load that is still open.
  useEffect(() => loginOwner.subscribe(() => notifier.loadCoupons()), [notifier]);
  // Running init again keeps what the user typed; only close drops it, so that the next visit
  // starts from new proposals.
  useRouteAware({ didClose: () => notifier.close() });
  const retry = async () => {
    await ensureLoggedIn(); // the page may have failed because the login has ended
    notifier.init();
  };
  // Only 'failed' replaces the form. During 'loading' the user can already type, and init keeps
  // that text over the proposals.
  return (
    <>
      <PageNav title="打印纸质路书服务" onBack={() => close()} />
      {status === 'failed' ? <OfflineNoCacheView error={error} onRefresh={retry} /> : <Order notifier={notifier} />}
    </>
  );
}

interface Props {
  notifier: ItineraryPaperNotifier;
}

function Order({ notifier }: Props) {
  // This also keeps Cover and Consignee up to date. They read notifier.state without subscribing,
  // so they show new text only because they render again with their parent; wrapped in memo they
  // would stand still.
  const { form } = useValue(notifier);
  const isTyping = useKeyboardHeight() > 0;
  // An unheard payment does not mark the order as paid. The order stays on the device, and the
  // next prepayOrder asks the server for its state before any new payment.
  const payment = usePayment({
    onPaid: () => notifier.finishOrder(),
    onUnheard: () => toast.text('未收到支付结果，请在订单中查看'),
  });
  // Returns undefined whenever no payment should start. The form is read from the notifier at the
  // time of the press, not from the last render.
  const prepare = async () => {
    const mistake = mistakeIn(notifier.state.form);
    if (mistake) toast.text(mistake);
    // Without WeChat the book cannot be paid, so it is not ordered either.
    if (mistake || !(await WeChatEnvUtil.ensureAvailable())) return undefined;
    // orderAnother has to finish before prepayOrder, which would otherwise come upon the paid
    // order again and refuse. If prepayOrder itself discovers that the book is paid, isPaid turns
    // true and the next press asks this question.
    if (notifier.isPaid) {
      if (!(await showConfirm(anotherCopy))) return undefined;
      await notifier.orderAnother();
    }
    return notifier.prepayOrder();
  };
  return (
    <>
      <KeyboardAwareScrollView className={styles.body}>
        <SectionCard
          title="封面预览"
          trailing={
            <Button look="secondary" size="s" onClick={() => nav.push('/trip/paper/example')}>
              <BookOpenText size={14} />
              查看打印样例
            </Button>
          }
        >
          <BookJacket form={form} />
        </SectionCard>
        <AppTextScaleScope>
          <Cover notifier={notifier} />
          <Consignee notifier={notifier} />
        </AppTextScaleScope>
        <SectionCard title="购买须知">
          <ol className={styles.notice}>
            <li>请确保您的路书制作完成，确认无误后，再提交纸质版路书打印。</li>
            <li>支付成功后，纸质路书将会邮寄到您上面填写的地址。</li>
            <li>自定义纸质路书打印属于定制服务，不支持退换货。</li>
          </ol>
        </SectionCard>
      </KeyboardAwareScrollView>
      {!isTyping && (
        <PaperFooter
          notifier={notifier}
          isBusy={payment.isStarting}
          onPay={() => payment.pay(() => whileLoggedIn(prepare))}
        />
      )}
    </>
  );
}

const anotherCopy = {
  title: '再订一本？',
  message: '这本路书已经支付过了，确定要再订一本吗？',
  confirm: '再订一本',
};

/** The text of a field of the order, and the function that changes it. */
const fieldOf = (notifier: ItineraryPaperNotifier, name: keyof PaperForm) => ({
  text: notifier.state.form[name],
  // Marks the field as changed by the user, even when it is emptied, so a later init does not fill
  // it again while this notifier lives.
  onChange: (text: string) => notifier.change({ [name]: text }),
});

/**
 * The limits of title and spine are the same ones that the proposals are cut to, so a proposed
 * text fits its field.
 */
const Cover = ({ notifier }: Props) => (
  <SectionCard title="自定义封面">
    <PaperField label="路书标题" placeholder="请输入标题" limit={titleLimit} {...fieldOf(notifier, 'tripName')} />
    <PaperField
      label="年份"
      placeholder="请输入年份"
      limit={4}
      formatter={yearFormatter}
      {...fieldOf(notifier, 'year')}
    />
    <PictureRow label="封面图片" onChange={() => changePicture(notifier, 'coverImage')} />
    <PaperField label="书脊文字" placeholder="请输入书脊文字" limit={spineLimit} {...fieldOf(notifier, 'spineText')} />
    <PictureRow label="书背图片" onChange={() => changePicture(notifier, 'backImage')} />
  </SectionCard>
);
/**
 * mistakeIn accepts any year that is not blank, so the form of the year is guarded only here,
 * while typing.
 */
const yearFormatter = digitsInputFormatter(4);

/**
 * The row shows no picture itself. A new one appears in the jacket preview at the top of the page.
 */
const PictureRow = ({ label, onChange }: { label: string; onChange: () => void }) => (
  <div className={styles.picture}>
    {label}
    <Button look="plain" size="s" onClick={onChange}>
      更改图片
    </Button>
  </div>
);

/**
 * Nothing here is proposed by the trip. The address is also part of the ordered book: if it is
 * changed after an unpaid order, the next payment cancels that order and makes a new one.
 */
const Consignee = ({ notifier }: Props) => (
  <SectionCard title="收货地址">
    <PaperField label="收货人" placeholder="请输入收货人姓名" limit={20} {...fieldOf(notifier, 'consigneeName')} />
    <PaperField
      label="联系电话"
      placeholder="请输入联系电话"
      limit={21}
      formatter={internationalPhoneInputFormatter}
      {...fieldOf(notifier, 'consigneePhone')}
    />
    <PaperField
      label="详细地址"
      placeholder="请输入详细地址"
      limit={60}
      isLong
      {...fieldOf(notifier, 'consigneeAddressPath')}
    />
  </SectionCard>
);
