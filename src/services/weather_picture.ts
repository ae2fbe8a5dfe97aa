import { settings } from '../config/settings';

/** The picture for a kind of weather. `code` is the weather service's name for it. */
export const weatherPicture = (code: string) => `${settings.storageHost}/mp/wea/${encodeURIComponent(code)}.svg`;
