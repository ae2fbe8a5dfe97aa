import { provider } from './notifier';
import { StorageUtil } from './storage_util';

const key = 'privacy_agreement_accepted';

/** Once given, the consent holds until the app ends, even if the device did not store it or a logout deletes it. */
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
