import { launchExternal } from './external_apps';
import { BrowserHost, hostChannel } from './host';

/** A navigation app on the device. */
export interface MapApp {
  /** Which of the known apps it is, for example "amap". */
  mapType: string;
  mapName: string;
  /** Address of its icon. */
  icon?: string;
}
interface Directions {
  mapType: string;
  title?: string;
  latitude: number;
  longitude: number;
}

const icon = (color: string) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><rect width="48" height="48" rx="11" fill="${color}"/><path d="m35 12-9 25-4-11-11-4z" fill="#fff"/></svg>`,
  )}`;

/** In a browser the navigation services with a web page of their own count as installed. */
const webMaps: (MapApp & { open: (to: Directions) => string })[] = [
  {
    mapType: 'amap',
    mapName: 'Amap',
    icon: icon('#2a82f0'),
    open: ({ latitude, longitude, title = '' }) =>
      `https://uri.amap.com/navigation?to=${longitude},${latitude},${encodeURIComponent(title)}&mode=car`,
  },
  {
    mapType: 'google',
    mapName: 'Google Maps',
    icon: icon('#1e9e58'),
    open: ({ latitude, longitude }) => `https://www.google.com/maps/dir/?api=1&destination=${latitude}%2C${longitude}`,
  },
  {
    mapType: 'waze',
    mapName: 'Waze',
    icon: icon('#22b8d6'),
    open: ({ latitude, longitude }) => `https://waze.com/ul?ll=${latitude}%2C${longitude}&navigate=yes`,
  },
];

class MapAppsHost extends BrowserHost {
  getInstalledMaps = async () => ({ value: webMaps.map(({ open, ...app }) => app) });
  showDirections = async (to: Directions) => {
    const map = webMaps.find(({ mapType }) => mapType === to.mapType);
    return { value: map !== undefined && (await launchExternal(map.open(to))) };
  };
}
const channel = hostChannel('app.map_apps', new MapAppsHost());

/** The device's navigation apps. */
export const mapApps = {
  installed: async () => ((await channel.invoke('getInstalledMaps')) ?? []) as MapApp[],
  showDirections: async (to: Directions) => (await channel.invoke('showDirections', to)) === true,
};
