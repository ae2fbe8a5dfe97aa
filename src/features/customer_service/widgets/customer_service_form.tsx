import { type CSSProperties, type ReactNode, useEffect, useState } from 'react';
import { nav } from '../../../navigation/navigator';
import { useEntry, useRouteAware } from '../../../navigation/page_hooks';
import { messageFor } from '../../../network/api_exception';
import { hideKeyboard } from '../../../platform/keyboard';
import { UnsentForm, unsavedInput } from '../../../services/unsaved_input';
import { internationalPhoneInputFormatter, isValidInternationalPhone } from '../../../utils/phone_input_util';
import { type RecordOf, record, text } from '../../../utils/record';
import { limitText, textLength } from '../../../utils/text_length';
import { toast } from '../../../utils/toast';
import { useBusy } from '../../../utils/use_busy';
import { Button } from '../../../widgets/button';
import { DialogCard } from '../../../widgets/dialog';
import { FormattedInput } from '../../../widgets/formatted_input';
import { useKeyboardHeight } from '../../../widgets/keyboard_aware';
import { TextArea } from '../../../widgets/text_area';
import { useLimitedInput } from '../../../widgets/text_input';
import { onUserGone } from '../../auth/data/user_session';
import styles from './customer_service_form.module.css';

/** What the user asks, and how the advisors can reach the user. */
const CustomerDemand = record({ intention: text(''), phone: text(''), weChatId: text('') });
export interface CustomerDemand extends RecordOf<typeof CustomerDemand> {}

/** Restores the form if the app was killed, or if a link led to another page. */
const Unsaved = unsavedInput('demand', CustomerDemand);

interface Options {
  initialIntention: string;
  initialPhone: string;
  /** Resolves with true once the form is sent. Otherwise the form stays open. */
  onSubmit: (demand: CustomerDemand) => Promise<boolean | undefined>;
  /** Missing if the user cannot add an advisor in WeChat. */
  onAddWechat?: () => void;
}

const longest = { intention: 100, phone: 21, weChatId: 30 };

/** Resolves when the form was sent or closed. Taps beside the form do not close it, so that no text is lost. */
export const showCustomerServiceForm = (options: Options) =>
  nav.show<void>(close => <CustomerServiceForm {...options} onClose={close} />, { dismissible: false });

function CustomerServiceForm({
  initialIntention,
  initialPhone,
  onSubmit,
  onAddWechat,
  onClose,
}: Options & { onClose: () => void }) {
  const entry = useEntry();
  const { demand, change, unsent } = useDemand(initialIntention, initialPhone);
  const [isSubmitting, whileSubmitting] = useBusy();
  useEffect(() => onUserGone(() => onClose()), []); // the next user must neither read nor send it

  const submit = async () => {
    hideKeyboard();
    const trimmed = {
      intention: demand.intention.trim(),
      phone: demand.phone.trim(),
      weChatId: demand.weChatId.trim(),
    };
    const mistake = mistakeIn(trimmed);
    if (mistake) return toast.text(mistake);
    try {
      if (!(await whileSubmitting(unsent.whileSending(onSubmit(trimmed))))) return;
      onClose();
      toast.text('提交成功，旅行顾问将于24小时内联系您！');
    } catch (error) {
      const reason = messageFor(error, '提交失败，请稍候重试');
      if (nav.entries.includes(entry)) toast.text(reason);
      else toast.afterthought(`咨询未提交：${reason}`);
    }
  };

  return (
    <AboveKeyboard>
      <DialogCard className={styles.form} aria-label="咨询旅行顾问" onClose={onClose}>
        <img className={styles.header} src="/images/customer_service.svg" alt="" />
        <Fields demand={demand} onChange={change} />
        <Button size="l" disabled={isSubmitting} onClick={submit}>
          {isSubmitting ? '提交中...' : '提交'}
        </Button>
        {onAddWechat && (
          <Button look="plain" disabled={isSubmitting} onClick={onAddWechat}>
            添加顾问企业微信
          </Button>
        )}
      </DialogCard>
    </AboveKeyboard>
  );
}

function useDemand(initialIntention: string, initialPhone: string) {
  const [unsent] = useState(() => new UnsentForm(Unsaved, initialIntention));
  const [demand, setDemand] = useState<CustomerDemand>(
    () =>
      unsent.input ?? {
        intention: limitText(initialIntention.trim(), longest.intention),
        phone: limitText(initialPhone.trim(), longest.phone),
        weChatId: '',
      },
  );
  useRouteAware({ didClose: () => unsent.close() });
  const change = (part: Partial<CustomerDemand>) => {
    const changed = { ...demand, ...part };
    setDemand(changed);
    unsent.keep(changed);
  };
  return { demand, change, unsent };
}

interface FieldsProps {
  demand: CustomerDemand;
  onChange: (part: Partial<CustomerDemand>) => void;
}

function Fields({ demand, onChange }: FieldsProps) {
  const weChatId = useLimitedInput(demand.weChatId, longest.weChatId, weChatId => onChange({ weChatId }));
  return (
    <>
      <TextArea
        rows={4}
        placeholder="想了解哪些内容..."
        text={demand.intention}
        limit={longest.intention}
        onChange={intention => onChange({ intention })}
      />
      {/* biome-ignore lint/a11y/noLabelWithoutControl: FormattedInput is one */}
      <label className={styles.line}>
        手机号：
        <FormattedInput
          type="tel"
          placeholder="请填写"
          maxLength={longest.phone}
          formatter={internationalPhoneInputFormatter}
          value={demand.phone}
          onChange={phone => onChange({ phone })}
        />
      </label>
      <label className={styles.line}>
        微信号：
        <input placeholder="选填" value={demand.weChatId} {...weChatId} />
      </label>
    </>
  );
}

/** Shows the form in the middle of the screen. The soft keyboard moves it up only as far as needed. */
function AboveKeyboard({ children }: { children: ReactNode }) {
  const keyboard = { '--keyboard': `${useKeyboardHeight()}px` };
  return (
    <div className={styles.stage} style={keyboard as CSSProperties}>
      {children}
    </div>
  );
}

function mistakeIn({ intention, phone, weChatId }: CustomerDemand): string | undefined {
  if (!intention) return '请填写想了解的内容';
  if (!phone) return '请填写手机号';
  if (textLength(intention) > longest.intention) return '想了解的内容最多100字';
  if (!isValidInternationalPhone(phone)) return '手机号格式错误';
  return textLength(weChatId) > longest.weChatId ? '微信号最多30个字符' : undefined;
}
