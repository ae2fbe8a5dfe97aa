import { settings } from '../config/settings';

/** The picture of a kind of weather, which is named as the weather service does. */
export const weatherPicture = (code: string) => `${settings.storageHost}/mp/wea/${encodeURIComponent(code)}.svg`;
