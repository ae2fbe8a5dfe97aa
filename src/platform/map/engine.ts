import type { Feature, FeatureCollection } from 'geojson';
import { type GeoJSONSource, type Map as GlMap, type MapMouseEvent, Marker } from 'maplibre-gl';
import { canDraw, isSameCoordinate } from './coordinate';
import { coveredEdges, coversOn } from './covered';
import { matchSize, parkGlMap, takeGlMap } from './gl_maps';
import { paddingWithin } from './padding';
import { pictureOf } from './picture';
import type { Ground } from './pin';
import { Pins } from './pins';
import { mapStyle, placeLayers } from './style';
import type { Coordinate, EngineMap, Insets, MapCallbacks, MapLine, MapMarker, MapOptions, MapView } from './types';

/** Puts a map into the host, which must be positioned. Throws where there is no WebGL 2. */
export function createMap(host: HTMLElement, options: MapOptions, callbacks: MapCallbacks): EngineMap {
  return new ShownMap(takeGlMap(host), options, callbacks);
}

/** Slow street tiles must not keep the markers off the map. */
const longestLoading = 5000;
/** The engine takes two taps within this time for a double tap. */
const doubleTapTime = 500;
/** Largest zoom for several places, so that near ones do not fill the screen, and the zoom for a single place. */
const [closestFit, townZoom] = [16, 11];
/** What the icon of a place needs around it, and the name above. */
const air: Insets = { left: 20, top: 58, right: 20, bottom: 14 };

class ShownMap implements EngineMap {
  isMovedByHand = false;
  private isRemoved = false;
  private isWhole = true;
  private readonly listeners: { unsubscribe(): void }[];
  private loading: ReturnType<typeof setTimeout> | undefined;
  private isSatellite: boolean;
  private readonly pins: Pins;
  private readonly lines = new Map<string, Feature>();
  private linesAdded = 0;
  private areLinesDue = false;
  private lastTap = Number.NEGATIVE_INFINITY;

  constructor(
    private readonly gl: GlMap,
    options: MapOptions,
    private readonly callbacks: MapCallbacks,
  ) {
    this.isSatellite = options.isSatellite;
    this.pins = new Pins(groundOf(gl));
    gl.setStyle(mapStyle(options, this.allLines()));
    this.apply(options);
    this.loading = setTimeout(() => this.announceLoaded(), longestLoading);
    this.listeners = [
      gl.on('style.load', () => this.sendLines()),
      gl.on('idle', () => this.announceLoaded()),
      gl.on('error', () => {
        this.isWhole = false;
      }),
      gl.on('click', event => {
        const marker = callbacks.markerTap && this.pins.at(event.originalEvent);
        if (marker) callbacks.markerTap?.(marker);
        else if (event.originalEvent.detail < 2) this.tapped(event); // else a mouse clicked twice
      }),
      ...(['zoom', 'rotate', 'pitch', 'moveend', 'resize'] as const).map(change =>
        gl.on(change, () => this.pins.arrange()),
      ),
      gl.on('movestart', ({ originalEvent }) => {
        if (originalEvent) this.isMovedByHand = true;
      }),
      // A finger's second tap sends no click. It only starts zooming, as two fingers do, too.
      gl.on('zoomstart', ({ originalEvent: event }) => {
        const isPinch = event && 'touches' in event && event.touches.length > 1;
        if (event && !isPinch && event.timeStamp - this.lastTap < doubleTapTime) callbacks.mapTapUndone();
      }),
    ];
  }

  private announceLoaded() {
    if (!this.loading) return;
    clearTimeout(this.loading);
    this.loading = undefined;
    this.callbacks.loaded();
  }

  private tapped({ point, lngLat, originalEvent }: MapMouseEvent) {
    this.lastTap = originalEvent.timeStamp;
    const place = this.gl.queryRenderedFeatures(point, { layers: placeLayers(this.gl) })[0]?.geometry;
    const [longitude = lngLat.lng, latitude = lngLat.lat] = place?.type === 'Point' ? place.coordinates : [];
    this.callbacks.mapTap({ latitude, longitude });
  }

  async updateOptions(options: MapOptions) {
    if (this.isRemoved) return false;
    if (options.isSatellite !== this.isSatellite) {
      this.isSatellite = options.isSatellite;
      this.gl.setStyle(mapStyle(options, this.allLines())); // a new style forgets the lines
    }
    this.apply(options);
    return true;
  }
  private apply({ center, zoom, canZoom, canScroll, canRotate, canTilt }: MapOptions) {
    const { dragPan, doubleClickZoom, scrollZoom, touchPitch, touchZoomRotate } = this.gl;
    for (const [gesture, isAllowed] of [
      [dragPan, canScroll],
      [doubleClickZoom, canZoom],
      [scrollZoom, canZoom],
      [touchPitch, canTilt],
    ] as const)
      isAllowed ? gesture.enable() : gesture.disable();
    // Two fingers zoom and turn in one gesture, around the middle of the map.
    if (canZoom) touchZoomRotate.enable({ around: 'center' });
    else touchZoomRotate.disable();
    if (canRotate) touchZoomRotate.enableRotation();
    else touchZoomRotate.disableRotation();
    const place = canDraw(center) && { center: toLngLat(center) };
    this.gl.jumpTo({ ...place, zoom: zoom - 1 }); // the engine's levels begin one lower
  }

  async setCenter(coordinate: Coordinate, animated: boolean) {
    if (this.isRemoved || !canDraw(coordinate)) return false;
    const { left, top, right, bottom } = sum(this.measureCovered(), air);
    this.gl.easeTo({
      center: toLngLat(coordinate),
      offset: [(left - right) / 2, (top - bottom) / 2],
      animate: animated,
      essential: true, // animates even with reduceMotion
    });
    return true;
  }

  async fit(northeast: Coordinate, southwest: Coordinate) {
    if (this.isRemoved || !canDraw(northeast) || !canDraw(southwest)) return false;
    this.isMovedByHand = false;
    const covered = this.measureCovered();
    const { clientWidth: width, clientHeight: height } = this.gl.getContainer();
    // If the map is low, the space for names gets smaller first.
    const { left, top, right, bottom } = covered;
    const room = paddingWithin(air, width - left - right, height - top - bottom);
    this.gl.fitBounds([toLngLat(southwest), toLngLat(northeast)], {
      padding: paddingWithin(sum(covered, room), width, height),
      maxZoom: isSameCoordinate(northeast, southwest) ? townZoom : closestFit,
      animate: false,
    });
    return true;
  }

  async uncover(place: Coordinate) {
    if (this.isRemoved || !canDraw(place)) return false;
    const { left, top, right, bottom } = sum(this.measureCovered(), air);
    const { clientWidth, clientHeight } = this.gl.getContainer();
    const { x, y } = this.gl.project(toLngLat(place));
    const beyond = (at: number, least: number, most: number) => at - Math.max(least, Math.min(at, most));
    const way: [number, number] = [beyond(x, left, clientWidth - right), beyond(y, top, clientHeight - bottom)];
    if (way.some(Boolean)) this.gl.panBy(way, { essential: true });
    return true;
  }

  private measureCovered(): Insets {
    matchSize(this.gl); // otherwise the engine notices its new size one picture too late
    return coveredEdges(this.gl.getContainer());
  }

  get view(): MapView {
    const { lng, lat } = this.gl.getCenter();
    const [zoom, bearing, pitch] = [this.gl.getZoom(), this.gl.getBearing(), this.gl.getPitch()];
    return { center: { latitude: lat, longitude: lng }, zoom, bearing, pitch };
  }
  set view({ center, ...view }: MapView) {
    if (!this.isRemoved) this.gl.jumpTo({ center: toLngLat(center), ...view });
  }

  async addMarker(marker: MapMarker) {
    if (this.isRemoved || !canDraw(marker.position)) return false;
    return this.pins.add(marker);
  }
  updateMarker(marker: MapMarker) {
    return this.pins.update(marker);
  }
  async clearMarkers() {
    this.pins.clear();
  }

  async addLine({ points, color, width }: MapLine) {
    const name = String(++this.linesAdded);
    this.lines.set(name, {
      type: 'Feature',
      properties: { color, width: width / devicePixelRatio, order: this.linesAdded },
      geometry: { type: 'LineString', coordinates: points.map(toLngLat) },
    });
    this.drawLines();
    return name;
  }
  async removeLine(name: string) {
    this.lines.delete(name);
    this.drawLines();
  }
  /** The engine gets the lines once, however many were changed in a row. */
  private drawLines() {
    if (this.areLinesDue) return;
    this.areLinesDue = true;
    queueMicrotask(() => {
      this.areLinesDue = false;
      if (!this.isRemoved) this.sendLines();
    });
  }
  private sendLines() {
    this.gl.getSource<GeoJSONSource>('lines')?.setData(this.allLines());
  }
  private allLines(): FeatureCollection {
    return { type: 'FeatureCollection', features: [...this.lines.values()] };
  }

  takePicture() {
    return new Promise<Blob>((resolve, reject) => {
      // The canvas can be read only while the engine draws. 'idle' comes at the end of the last drawing.
      this.gl.once('idle', () => {
        if (this.isWhole) resolve(pictureOf(this.gl.getContainer()));
        else reject(new Error('Parts of the map are missing'));
      });
      this.gl.triggerRepaint();
    });
  }

  remove() {
    if (this.isRemoved) return;
    this.isRemoved = true; // another page may now show the same map
    clearTimeout(this.loading);
    for (const listener of this.listeners) listener.unsubscribe();
    this.gl.stop();
    this.pins.close();
    this.lines.clear();
    this.sendLines();
    parkGlMap(this.gl);
  }
}

const groundOf = (gl: GlMap): Ground => ({
  container: gl.getContainer(),
  covers: () => coversOn(gl.getContainer()),
  isMoving: () => gl.isMoving(),
  project: place => gl.project(toLngLat(place)),
  stand: (element, place) => new Marker({ element, anchor: 'top-left' }).setLngLat(toLngLat(place)).addTo(gl),
});

const sum = (a: Insets, b: Insets): Insets => ({
  left: a.left + b.left,
  top: a.top + b.top,
  right: a.right + b.right,
  bottom: a.bottom + b.bottom,
});

const toLngLat = ({ latitude, longitude }: Coordinate): [number, number] => [longitude, latitude];
