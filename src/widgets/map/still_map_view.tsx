import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';
import { settings } from '../../config/settings';
import { files } from '../../platform/files';
import { createStillMap } from '../../platform/map/still_map';
import { attempt, delay, idle } from '../../utils/promises';
import type { AppMapController, AppMapOptions } from './app_map';
import { AppMapView, type MapViewProps, ShownMap } from './app_map_view';
import styles from './app_map_view.module.css';

const folder = '/still_maps';

/**
 * A map that the user cannot move, for pages that are often opened. The engine draws it only once. Later the stored
 * picture shows, which is seconds faster on an old phone.
 */
export function StillMapView(props: Omit<MapViewProps, 'polylines' | 'onMarkerTap' | 'onMapTap'>) {
  const { options, markers, onMapCreated, onMapLoaded, onLoadFailed } = props;
  const host = useRef<HTMLDivElement>(null);
  const { picture, keep } = useStoredPicture(host, options);
  const loaded = (map: AppMapController) => {
    if (!picture) keep(map);
    onMapLoaded?.(map);
  };
  const engine = picture && { createMap: createStillMap.bind(null, picture) };
  return (
    <div ref={host} className={styles.map}>
      {engine && (
        <ShownMap
          engine={engine}
          options={options}
          markers={markers}
          onFailed={() => onLoadFailed?.()}
          onMapCreated={onMapCreated}
          onMapLoaded={loaded}
        />
      )}
      {picture === '' && <AppMapView {...props} onMapLoaded={loaded} />}
    </div>
  );
}

/** The address of the map's picture: '' when it is still to be drawn, undefined until that is known. */
function useStoredPicture(host: RefObject<HTMLElement | null>, options: AppMapOptions) {
  const [found, setFound] = useState<{ drawing: string; address: string }>();
  const drawing = JSON.stringify(options);
  const path = () => pathOf(options, host.current as HTMLElement);
  const find = useEffectEvent(async () => {
    const address = await attempt('No picture of the map', () => files.url(path()));
    if (!address) await idle(); // taps of the user come before the engine
    setFound({ drawing, address: address ?? '' });
    if (!address) return;
    await delay(5000); // the page has all it shows
    await idle();
    import('../../platform/map/engine').catch(() => {}); // other pages will need it
  });
  useEffect(() => {
    find();
  }, []);

  const keep = async (map: AppMapController) => {
    await idle();
    await attempt('The map keeps no picture', async () => {
      const drawn = await map.takePicture();
      if (!host.current) return;
      const outdated = await files.list(folder);
      await files.write(path(), drawn);
      await files.delete(...outdated.filter(each => each !== path()));
    });
  };
  const isMoved = found?.address && found.drawing !== drawing;
  return { picture: isMoved ? '' : found?.address, keep };
}

/** All that the picture depends on. */
function pathOf({ center, zoom, mapType }: AppMapOptions, { clientWidth, clientHeight }: HTMLElement) {
  const { latitude, longitude } = center;
  const parts = [latitude, longitude, zoom, mapType, clientWidth, clientHeight, devicePixelRatio, settings.appVersion];
  return `${folder}/${parts.join(' ')}`;
}
