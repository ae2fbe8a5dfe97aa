import { AttributionControl, addProtocol, Map as GlMap, prewarm, ScaleControl, setWorkerUrl } from 'maplibre-gl';
import 'maplibre-gl/dist/maplibre-gl.css';
import workerUrl from 'maplibre-gl/dist/maplibre-gl-worker.mjs?worker&url';
import './gl_maps.css';
import { provideImages } from './style_images';
import { readTile } from './tiles';

setWorkerUrl(workerUrl); // without it the map stays blank in the built app
prewarm();
addProtocol('base', async ({ url }) => ({ data: await readTile(url.slice('base://'.length)) }));

/** If the first tap of a double tap has pressed a button that opened the map, the second tap must not zoom. */
let firstTapped: EventTarget | null = null;
addEventListener(
  'click',
  ({ detail, target }) => {
    if (detail === 1) firstTapped = target;
  },
  true,
);

/** Maps that no page shows. The next page gets one of them: its tiles are read and its letters drawn already. */
const parked: GlMap[] = [];
const mostParked = 2; // each holds one of the few WebGL contexts that a page may have

/** Puts a map into the host, which must be positioned. It has no style yet, or the last one. */
export function takeGlMap(host: HTMLElement): GlMap {
  const gl = parked.pop();
  if (!gl) return startGlMap(host);
  host.append(gl.getContainer());
  gl.resize();
  gl.jumpTo({ bearing: 0, pitch: 0 });
  return gl;
}

/** Makes the map as large as its place. False if the size is right already, or if the page has no layout now. */
export function matchSize(gl: GlMap): boolean {
  const { clientWidth, clientHeight } = gl.getContainer();
  const { offsetWidth, offsetHeight } = gl.getCanvas();
  if (clientWidth === offsetWidth && clientHeight === offsetHeight) return false;
  gl.resize();
  return true;
}

export function parkGlMap(gl: GlMap) {
  if (parked.length === mostParked) return gl.remove();
  gl.getContainer().remove();
  parked.push(gl);
}

function startGlMap(host: HTMLElement): GlMap {
  const container = document.createElement('div');
  container.className = 'gl-map';
  host.append(container);
  container.addEventListener(
    'dblclick',
    event => {
      if (!container.contains(firstTapped as Node | null)) event.stopPropagation();
    },
    true,
  );
  try {
    const gl = new GlMap({
      container,
      attributionControl: false,
      fadeDuration: 0,
      locale: { 'Map.Title': '地图', 'ScaleControl.Kilometers': '公里', 'ScaleControl.Meters': '米' },
      maxZoom: 20,
      reduceMotion: true, // no fling
      trackResize: false, // it would draw the map again when its page is covered
      validateStyle: false,
    });
    gl.addControl(new ScaleControl(), 'bottom-left');
    // The licences of the offline map ask for this line on every map.
    gl.addControl(
      new AttributionControl({ compact: false, customAttribution: 'Natural Earth · GeoNames' }),
      'bottom-left',
    );
    provideImages(gl);
    new ResizeObserver(() => matchSize(gl) && gl.redraw()).observe(container);
    return gl;
  } catch (error) {
    container.remove();
    throw error;
  }
}
