/*
 * Shows a map with markers and a route, and writes the events it reports into a line of text, in
 * the order they arrive. Buttons switch to satellite view, cover the map with another page, and
 * open the page for picking a point, whose result joins the same log.
 */
import { useState } from 'react';
import { nav } from '../../src/navigation/navigator';
import { type AppMapController, type AppMapMarker, mapIcons } from '../../src/widgets/map/app_map';
import { AppMapView } from '../../src/widgets/map/app_map_view';
import { PageNav } from '../../src/widgets/page_nav';

/**
 * The first entry has a latitude of 121.4, beyond the limit of 90, to try out a coordinate that
 * cannot exist. The last one has no icon. Circles are anchored at their middle, the others at
 * their lower edge, so that a pin's tip marks the spot.
 */
const markers: AppMapMarker[] = [
  ['错误的坐标', 121.4, 31.2, mapIcons.circle],
  ['蓝湖', 64.03, -22.15, mapIcons.circle],
  ['雷克雅未克', 64.146, -21.942, mapIcons.circle],
  ['赫本 Höfn，瓦特纳冰川脚下的龙虾小镇', 64.254, -15.208, mapIcons.location],
  ['阿克雷里', 65.683, -18.1, ''],
].map(([title, latitude, longitude, iconAsset], i) => ({
  id: String(i),
  position: { latitude: Number(latitude), longitude: Number(longitude) },
  title: String(title),
  iconAsset: String(iconAsset),
  anchorX: 0.5,
  anchorY: iconAsset === mapIcons.circle ? 0.5 : 1,
}));
/**
 * Leaves out 蓝湖 alone, so four points remain, the impossible one among them.
 */
const route = [
  {
    points: markers.filter(({ title }) => title !== '蓝湖').map(marker => marker.position),
    color: '#3c90ff',
    borderColor: '#0f43de',
    borderWidth: 13,
  },
];
/**
 * The corners come from three places: 阿克雷里 gives the north, 赫本 the east, 雷克雅未克 the south and west.
 * 蓝湖 lies slightly outside.
 */
const bounds = {
  northeast: { latitude: 65.683, longitude: -15.208 },
  southwest: { latitude: 64.146, longitude: -21.942 },
};

/** A map that fits its route and writes down what it tells its page. */
export default function MapPiece() {
  const [log, setLog] = useState<string[]>([]);
  const [isSatellite, setSatellite] = useState(false);
  // Appends to the latest log, so that events arriving together do not overwrite each other.
  const write = (text: string) => setLog(before => [...before, text]);
  const fit = (map: AppMapController) => map.setVisibleBounds(bounds);
  const pick = async () => {
    const start = { initialLatitude: 64.146, initialLongitude: -21.942 };
    // Resolves when the pick page closes; without a point the log says 没选.
    const picked = await nav.push('/common-location-pick', { ...start, title: '地图选点' });
    write(picked ? `选了${picked.latitude.toFixed(3)},${picked.longitude.toFixed(3)}` : '没选');
  };
  return (
    <div style={{ display: 'flex', flexDirection: 'column', height: '100%' }}>
      <p>{log.join(' ')}</p>
      <div style={{ display: 'flex', gap: 24, padding: 12 }}>
        <button type="button" onClick={() => setSatellite(!isSatellite)}>
          卫星地图
        </button>
        <button type="button" onClick={() => nav.pushPage(() => <PageNav title="上面的页面" />)}>
          盖住
        </button>
        <button type="button" onClick={pick}>
          选点
        </button>
      </div>
      <AppMapView
        options={{
          center: { latitude: 64.9, longitude: -18.6 },
          zoom: 6,
          mapType: isSatellite ? 'satellite' : 'standard',
        }}
        markers={markers}
        polylines={route}
        onMarkerTap={marker => write(`点了${marker.title}`)}
        onMapTap={() => write('点了地图')}
        onMapCreated={() => write('创建')}
        onMapLoaded={map => {
          // The bounds are set once the map reports that it has loaded, not already when it is
          // created.
          write('完成');
          fit(map);
        }}
        onLoadFailed={() => write('失败')}
      />
    </div>
  );
}
