import { settings } from '../config/settings';
import { type MapApp, mapApps } from '../platform/map_apps';
import { decimalText } from '../utils/json';
import { provider } from '../utils/notifier';
import { openLink } from './link_opener';

const displayNames = new Map(
  Object.entries({
    apple: 'Apple 地图',
    google: '谷歌地图',
    googleGo: '谷歌地图 Go',
    amap: '高德地图',
    baidu: '百度地图',
    waze: 'Waze 导航',
    yandexMaps: 'Yandex 地图',
    yandexNavi: 'Yandex 导航',
    citymapper: 'Citymapper 城市导航',
    mapswithme: 'MAPS.ME 离线地图',
    osmand: 'OsmAnd 地图',
    osmandplus: 'OsmAnd+ 地图',
    doubleGis: '2GIS 地图',
    tencent: '腾讯地图',
    here: 'HERE WeGo',
    petal: 'Petal 地图',
    tomtomgo: 'TomTom Go',
    tomtomgofleet: 'TomTom Go Fleet',
    copilot: 'CoPilot 导航',
    sygicTruck: 'Sygic 卡车导航',
    flitsmeister: 'Flitsmeister 导航',
    truckmeister: 'Truckmeister 卡车导航',
    naver: 'Naver 地图',
    kakao: 'Kakao 地图',
    tmap: 'TMAP 地图',
    mapyCz: 'Mapy.cz 地图',
    mappls: 'Mappls 地图',
    moovit: 'Moovit 出行',
    neshan: 'Neshan 地图',
    airnavPro: 'AirNav Pro',
  }),
);

/** Hands a task to the dialler, the browser or a navigation app. */
export class SystemLauncher {
  async callPhone(phone: string): Promise<boolean> {
    const number = phone.replace(/\s+/g, '');
    // Encoded, so that no number adds parameters or service codes; only the "+" of a country code stays as it is.
    return number !== '' && openLink(`tel:${encodeURIComponent(number).replaceAll('%2B', '+')}`, ['tel']);
  }

  /** Opens the page that tells about the app's newest version. */
  async openInSystemBrowser(): Promise<boolean> {
    try {
      return await openLink(settings.appInfoPage);
    } catch {
      return false;
    }
  }

  async getInstalledMaps(): Promise<MapApp[]> {
    try {
      return await mapApps.installed();
    } catch {
      return [];
    }
  }

  /** Asks a navigation app for the way to a place. */
  async openMap({ mapType }: MapApp, title: string, latitude: number, longitude: number): Promise<boolean> {
    try {
      return await mapApps.showDirections({ mapType, title: title.trim() || undefined, latitude, longitude });
    } catch {
      return false;
    }
  }

  /** Hands a place to whatever map app the system offers. */
  async openSystemMap(title: string, latitude: number, longitude: number): Promise<boolean> {
    const place = `${decimalText(latitude)},${decimalText(longitude)}`;
    const name = encodeURIComponent(title.trim() || '目的地');
    for (const address of [`geo:${place}?q=${place}(${name})`, `geo:${place}`, `maps://?daddr=${place}&dirflg=d`])
      try {
        if (await openLink(address, ['geo', 'maps'])) return true;
      } catch {} // the next one may be understood
    return false;
  }

  /** Android offers no map app of the system's own, only those installed. */
  async hasSystemMapLauncher(): Promise<boolean> {
    return false;
  }

  getMapDisplayName({ mapType, mapName }: MapApp): string {
    return displayNames.get(mapType) ?? mapName;
  }
}

export const systemLauncherProvider = provider(() => new SystemLauncher());
