import { type Map as GlMap, Marker } from 'maplibre-gl';
import { loadIcon } from './icon';
import type { MapMarker } from './types';

/** A marker: a picture that lies above the map and moves with it. */
export class Pin {
  private readonly image = new Image();
  private readonly marker = new Marker({ element: this.image, anchor: 'top-left' });

  constructor(
    private data: MapMarker,
    onTap: (marker: MapMarker) => void,
  ) {
    const { latitude, longitude } = data.position;
    this.marker.setLngLat([longitude, latitude]);
    this.image.draggable = false;
    this.image.addEventListener('click', event => {
      event.stopPropagation(); // else the map is tapped too
      onTap(this.data);
    });
  }
  get id() {
    return this.data.id;
  }

  /** Shows the marker as described; false when its icon is no picture. */
  async draw(data: MapMarker): Promise<boolean> {
    this.data = data;
    this.image.alt = data.title;
    this.image.style.zIndex = String(data.zIndex);
    try {
      const icon = await loadIcon(data.icon, this.image);
      const [width, height] = [icon.width * data.scaleX, icon.height * data.scaleY];
      this.image.style.width = `${width}px`;
      this.image.style.height = `${height}px`;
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
