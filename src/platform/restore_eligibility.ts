import { BrowserHost, hostChannel } from './host';

/** In a browser every start may restore. */
class EligibilityHost extends BrowserHost {
  shouldRestore = async () => ({ value: true });
}
export const restoreEligibilityChannel = hostChannel('app.restore_eligibility', new EligibilityHost());
