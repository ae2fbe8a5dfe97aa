import { StorageUtil } from './storage_util';

const key = 'privacy_agreement_accepted';

/** The user's consent to the privacy agreement. Until then no SDK runs and no device is described to anyone. */
export const privacyConsent = {
  isGiven: () => StorageUtil.getBool(key) ?? false,
  give: () => StorageUtil.setBool(key, true),
};
