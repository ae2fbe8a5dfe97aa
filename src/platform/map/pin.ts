import { type Map as GlMap, Marker } from 'maplibre-gl';
import { loadIcon } from './icon';
import type { MapMarker } from './types';

/** A marker: a picture that lies above the map and moves with it. */
export class Pin {
  private readonly element = document.createElement('div');
  private readonly marker = new Marker({ element: this.element, anchor: 'top-left' });

  constructor(
    private data: MapMarker,
    onTap: (marker: MapMarker) => void,
  ) {
    const { latitude, longitude } = data.position;
    this.marker.setLngLat([longitude, latitude]);
    this.element.addEventListener('click', event => {
      event.stopPropagation(); // else the map is tapped too
      onTap(this.data);
    });
  }
  get id() {
    return this.data.id;
  }

  /** Shows the marker as described, its old picture until the new one is ready; false when its icon is no picture. */
  async draw(data: MapMarker): Promise<boolean> {
    this.data = data;
    this.element.style.zIndex = String(data.zIndex);
    try {
      const { image, ...icon } = await loadIcon(data.icon);
      const [width, height] = [icon.width * data.scaleX, icon.height * data.scaleY];
      image.alt = data.title;
      image.draggable = false;
      image.style.width = `${width}px`;
      image.style.height = `${height}px`;
      this.element.replaceChildren(image);
      this.marker.setOffset([-data.anchorX * width, -data.anchorY * height]);
      return true;
    } catch (error) {
      console.debug(`Icon of map marker ${data.id} is broken: ${error}`);
      return false;
    }
  }
  addTo(gl: GlMap) {
    this.marker.addTo(gl);
  }
  remove() {
    this.marker.remove();
  }
}
