import type { Ground } from './pin';
import { Pins } from './pins';
import type { Coordinate, EngineMap, MapCallbacks, MapMarker, MapOptions } from './types';

/** The line at the lower edge of the picture. */
const creditHeight = 17;

/** Shows the picture of a map that was drawn before, with new markers. It needs no map engine and cannot be moved. */
export function createStillMap(
  picture: string,
  host: HTMLElement,
  { center, zoom }: MapOptions,
  { loaded }: MapCallbacks,
): EngineMap {
  const container = document.createElement('div');
  container.className = 'still-map';
  const image = new Image();
  image.alt = '';
  image.src = picture;
  container.append(image);
  host.append(container);
  const pins = new Pins(groundOf(container, center, zoom));
  image.decode().then(loaded, loaded);

  const refuse = async () => false;
  return {
    isMovedByHand: false,
    view: { center, zoom: zoom - 1, bearing: 0, pitch: 0 },
    updateOptions: refuse,
    setCenter: refuse,
    fit: refuse,
    uncover: refuse,
    addLine: async () => '',
    removeLine: async () => {},
    takePicture: () => Promise.reject(new Error('It is a picture already')),
    addMarker: (marker: MapMarker) => pins.add(marker),
    updateMarker: (marker: MapMarker) => pins.update(marker),
    clearMarkers: async () => pins.clear(),
    remove: () => {
      pins.close();
      container.remove();
    },
  };
}

/** Web Mercator, as the engine draws it. */
function projection(center: Coordinate, zoom: number) {
  const world = 256 * 2 ** zoom;
  const y = (latitude: number) => Math.log(Math.tan(Math.PI / 4 + (latitude * Math.PI) / 360)) / (2 * Math.PI);
  return ({ latitude, longitude }: Coordinate) => {
    const turn = (longitude - center.longitude) / 360;
    return { x: (turn - Math.round(turn)) * world, y: (y(center.latitude) - y(latitude)) * world };
  };
}

function groundOf(container: HTMLElement, center: Coordinate, zoom: number): Ground {
  const fromCenter = projection(center, zoom);
  const project = (place: Coordinate) => {
    const { x, y } = fromCenter(place);
    return { x: container.clientWidth / 2 + x, y: container.clientHeight / 2 + y };
  };
  return {
    container,
    project,
    isMoving: () => false,
    covers: () => {
      const { clientWidth: right, clientHeight: bottom } = container;
      return [{ left: 0, top: bottom - creditHeight, right, bottom }];
    },
    stand: (element, place) => {
      const { x, y } = project(place);
      container.append(element);
      return {
        setOffset: ([left, top]) => {
          element.style.translate = `${Math.round(x + left)}px ${Math.round(y + top)}px`;
        },
        remove: () => element.remove(),
      };
    },
  };
}
