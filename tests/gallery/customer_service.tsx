/*
 * Opens the customer service chat in two ways, once with an opening question and once with
 * fromDialog set to false, handing the options on unchanged.
 */
import { weChatCustomerServiceProvider } from '../../src/features/customer_service/widgets/wechat_customer_service';

export default function CustomerService() {
  const open = (options: object) => weChatCustomerServiceProvider().openCustomerServiceChat(options);
  return (
    <>
      <button type="button" style={{ padding: 16 }} onClick={() => open({ initialIntention: '咨询定制冰岛路书' })}>
        联系顾问
      </button>
      <button type="button" style={{ padding: 16 }} onClick={() => open({ fromDialog: false })}>
        直接联系
      </button>
    </>
  );
}
