import { provider } from './notifier';
import { StorageUtil } from './storage_util';

const key = 'privacy_agreement_accepted';

/** Nothing takes the consent back while the app runs, neither a device that did not store it nor a logout that empties it. */
const ofThisRun = provider(() => ({ isGiven: false }));

/** The user's consent to the privacy agreement. Until then no SDK runs and no device is described to anyone. */
export const privacyConsent = {
  isGiven: () => {
    ofThisRun().isGiven ||= StorageUtil.getBool(key) ?? false;
    return ofThisRun().isGiven;
  },
  /** Answers whether the device has stored it; if not, the next start asks again. */
  give: () => {
    ofThisRun().isGiven = true;
    return StorageUtil.setBool(key, true);
  },
};
