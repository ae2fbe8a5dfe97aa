import { type Box, labelsWithRoom, markAt } from './label_room';
import { type Ground, Pin } from './pin';
import type { MapMarker } from './types';
import './pins.css';

/** The markers of one map. */
export class Pins {
  private pins: Pin[] = [];
  private isArranging = false;
  private isClosed = false;
  private covers: readonly Box[] = [];

  constructor(private readonly ground: Ground) {}

  /** False when the marker's icon is no picture. */
  async add(marker: MapMarker): Promise<boolean> {
    const pin = new Pin(marker);
    const isDrawn = await pin.draw(marker);
    if (this.isClosed || !isDrawn) return false;
    pin.addTo(this.ground);
    this.pins.push(pin);
    this.arrange();
    return true;
  }
  async update(marker: MapMarker): Promise<boolean> {
    const isDrawn = await this.pins.find(({ data }) => data.id === marker.id)?.draw(marker);
    this.arrange();
    return isDrawn ?? false;
  }
  clear() {
    for (const pin of this.pins) pin.remove();
    this.pins = [];
  }
  /** The map is closed. Markers that still load are not added any more. */
  close() {
    this.isClosed = true;
    this.clear();
  }

  /** The markers, the uppermost first. Later markers lie above earlier ones. */
  private get fromTop(): Pin[] {
    return this.pins.toReversed().sort((a, b) => b.data.zIndex - a.data.zIndex);
  }

  /** Finds room for the labels, before the next picture. */
  arrange() {
    if (this.isArranging) return;
    this.isArranging = true;
    requestAnimationFrame(() => {
      this.isArranging = false;
      if (this.isClosed) return;
      const pins = this.fromTop;
      const { clientWidth: right, clientHeight: bottom } = this.ground.container;
      const isMoving = this.ground.isMoving();
      if (!isMoving) this.covers = this.ground.covers();
      const marks = pins.map(pin => pin.mark(this.ground, isMoving));
      const shown = labelsWithRoom(marks, { left: 0, top: 0, right, bottom }, this.covers);
      for (const [i, pin] of pins.entries()) pin.showLabel(shown[i] as number);
    });
  }

  /** The marker that a finger in the window means. */
  at({ clientX: x, clientY: y }: MouseEvent): MapMarker | undefined {
    const pins = this.fromTop;
    const seen = pins.map(pin => pin.seen);
    return pins[markAt(seen, { x, y })]?.data;
  }
}
