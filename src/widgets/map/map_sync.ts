import { isSameCoordinate } from '../../platform/map/coordinate';
import type { EngineMap, MapLine, MapMarker, MapOptions } from '../../platform/map/types';

export interface MapContent {
  options: MapOptions;
  markers: readonly MapMarker[];
  lines: readonly MapLine[];
}

/** How long markers and lines must stay the same before they are applied. */
const quietTime = 300;

/** Changes a map so that it shows what its page describes, with as few calls to the engine as possible. */
export class MapSync {
  private timer: ReturnType<typeof setTimeout> | undefined;
  private running: Promise<void> = Promise.resolve();
  // What the map shows now.
  private options: MapOptions;
  private markers: readonly MapMarker[] = [];
  private lines: readonly MapLine[] = [];
  private lineNames: string[] = [];

  /** The map already has the content's options. Markers and lines follow at once, even if the streets still load. */
  constructor(
    private readonly map: EngineMap,
    private wanted: MapContent,
  ) {
    this.options = wanted.options;
    this.syncOverlays();
  }

  /** Options are applied at once, markers and lines a moment after the last change. */
  update(content: MapContent) {
    const isSame =
      isSameList(content.markers, this.wanted.markers, isSameMarker) &&
      isSameList(content.lines, this.wanted.lines, isSameLine);
    this.wanted = content;
    this.syncOptions();
    if (isSame) return;
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.syncOverlays(), quietTime);
  }
  /** Called before the map moves: waiting changes are applied now, not after the move. */
  hurry() {
    if (!this.timer) return;
    clearTimeout(this.timer);
    this.syncOverlays();
  }
  dispose() {
    clearTimeout(this.timer);
  }

  private async syncOptions() {
    const { options } = this.wanted;
    const before = this.options;
    if (JSON.stringify(options) === JSON.stringify(before)) return;
    this.options = options; // at once: applied a second time they would move the map back to its start
    if (!(await this.map.updateOptions(options)) && this.options === options) this.options = before;
  }

  /** Only one sync runs at a time. The next one waits, and then applies the newest content. */
  private syncOverlays() {
    this.timer = undefined;
    this.running = this.running
      .catch(() => {})
      .then(async () => {
        await this.syncMarkers(this.wanted.markers);
        await this.syncLines(this.wanted.lines);
      });
  }

  private async syncMarkers(markers: readonly MapMarker[]) {
    if (isSameList(markers, this.markers, isSameMarker)) return;
    if (!(await this.updateInPlace(markers))) {
      await this.map.clearMarkers();
      for (const marker of markers) await this.map.addMarker(marker);
    }
    this.markers = markers;
  }
  /** Gives the same markers new icons. False if there are other markers, or if one has moved. */
  private async updateInPlace(markers: readonly MapMarker[]): Promise<boolean> {
    const shown = new Map(this.markers.map(marker => [marker.id, marker]));
    const ids = new Set(markers.map(marker => marker.id));
    if (ids.has('') || ids.size !== markers.length || ids.size !== this.markers.length) return false;
    const isInPlace = (marker: MapMarker) => {
      const before = shown.get(marker.id);
      return before && isSameCoordinate(before.position, marker.position);
    };
    if (!markers.every(isInPlace)) return false;
    for (const marker of markers) {
      const before = shown.get(marker.id) as MapMarker;
      const isSame = before.zIndex === marker.zIndex && isSameMarker(before, marker);
      if (!isSame && !(await this.map.updateMarker(marker))) return false;
    }
    return true;
  }

  private async syncLines(lines: readonly MapLine[]) {
    if (isSameList(lines, this.lines, isSameLine)) return;
    for (const name of this.lineNames) await this.map.removeLine(name);
    this.lineNames = [];
    for (const line of lines) this.lineNames.push(await this.map.addLine(line));
    this.lines = lines;
  }
}

function isSameList<T>(a: readonly T[], b: readonly T[], isSame: (x: T, y: T) => boolean): boolean {
  return a === b || (a.length === b.length && a.every((x, i) => isSame(x, b[i] as T)));
}
const isSameLine = (a: MapLine, b: MapLine) =>
  a.color === b.color && a.width === b.width && isSameList(a.points, b.points, isSameCoordinate);

/** A new z-order or scale alone is no reason to draw. */
const isSameMarker = (a: MapMarker, b: MapMarker) =>
  a.id === b.id &&
  isSameCoordinate(a.position, b.position) &&
  a.icon === b.icon &&
  a.anchorX === b.anchorX &&
  a.anchorY === b.anchorY &&
  JSON.stringify(a.labels) === JSON.stringify(b.labels);
