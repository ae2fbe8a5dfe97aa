import { weChatCustomerServiceProvider } from './wechat_customer_service';

/** Brings the user to the operator's advisors, with what they want to know as the page guesses it. */
export const askAdvisor = (initialIntention?: string) =>
  weChatCustomerServiceProvider().openCustomerServiceChat({ initialIntention });
