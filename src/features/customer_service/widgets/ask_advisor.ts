import { weChatCustomerServiceProvider } from './wechat_customer_service';

/** Opens the contact to the operator's advisors. `initialIntention` is what the user probably wants to ask. */
export const askAdvisor = (initialIntention?: string) =>
  weChatCustomerServiceProvider().openCustomerServiceChat({ initialIntention });
