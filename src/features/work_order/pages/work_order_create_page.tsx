import { useEffect, useState } from 'react';
import { withLoadingToast } from '../../../navigation/loading_toast';
import { nav } from '../../../navigation/navigator';
import { useClose, useEntry, useRouteAware } from '../../../navigation/page_hooks';
import type { WorkOrderCreateArgs } from '../../../navigation/route_types';
import { hideKeyboard } from '../../../platform/keyboard';
import { useValue } from '../../../utils/notifier';
import { toast } from '../../../utils/toast';
import { Button, FooterBar } from '../../../widgets/button';
import { KeyboardAwareScrollView, useKeyboardHeight } from '../../../widgets/keyboard_aware';
import { PageNav } from '../../../widgets/page_nav';
import { SectionCard } from '../../../widgets/section_card';
import { Spinner } from '../../../widgets/spinner';
import { TextArea } from '../../../widgets/text_area';
import { onUserGone } from '../../auth/data/user_session';
import { whileLoggedIn } from '../../auth/widgets/log_in_first';
import { workOrderApiProvider } from '../data/work_order_api';
import { mostCharacters, WorkOrderForm } from '../data/work_order_form';
import { Attachments } from '../widgets/attachments';
import { ThanksBar } from '../widgets/thanks_bar';
import styles from './work_order_page.module.css';

/** A new ticket. Going back deletes the text, but a link to another page does not. */
export default function WorkOrderCreatePage({ source }: WorkOrderCreateArgs) {
  const [form] = useState(() => new WorkOrderForm(workOrderApiProvider(), source));
  const { content, images, video, isAttaching, isSubmitting } = useValue(form);
  const isTyping = useKeyboardHeight() > 0;
  const entry = useEntry();
  const close = useClose();
  useRouteAware({ didClose: () => form.close() });
  useEffect(() => onUserGone(() => form.clear()), [form]);

  const submit = async () => {
    hideKeyboard();
    const text = images.length > 0 || video !== '' ? '附件上传中' : '提交中';
    const problem = await whileLoggedIn(
      () => withLoadingToast(form.submit(), text),
      problem => problem === '',
    );
    const isLeft = !nav.entries.includes(entry);
    if (isLeft && problem) toast.afterthought(`反馈未提交：${problem}`);
    if (isLeft || problem === undefined) return;
    toast.text(problem || '反馈成功');
    if (problem) return;
    if (nav.entries[0] === entry) nav.replace('/profile/feedback');
    else close();
  };
  return (
    <>
      <PageNav title="新增反馈" rightItem={isSubmitting && <Spinner size={18} />} />
      <div className={styles.page}>
        <ThanksBar />
        <KeyboardAwareScrollView className={styles.form}>
          <div className={styles.cards} inert={isSubmitting}>
            <SectionCard title="反馈内容">
              <TextArea
                text={content}
                limit={mostCharacters}
                placeholder="请详细描述您的问题或建议……"
                rows={6}
                onChange={content => form.change({ content })}
              />
            </SectionCard>
            <Attachments form={form} />
          </div>
        </KeyboardAwareScrollView>
        {!isTyping && (
          <FooterBar>
            <Button size="l" disabled={isAttaching || isSubmitting || !content.trim()} onClick={submit}>
              提交反馈
            </Button>
          </FooterBar>
        )}
      </div>
    </>
  );
}
