/*
 * Opens the customer service chat with the given text as initial intention.
 */
import { weChatCustomerServiceProvider } from '../../customer_service/widgets/wechat_customer_service';

export const askAdvisor = (initialIntention: string) =>
  weChatCustomerServiceProvider().openCustomerServiceChat({ initialIntention });
