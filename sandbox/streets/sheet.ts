import { createCanvas, type SKRSContext2D } from '@napi-rs/canvas';
import type { Position } from 'geojson';
import { type Place, placeOf } from '../world/geometry';
import type { Point } from '../world/types';
import { spotOf } from './base_map';

/** Twice the size at which maps show it, for the dense screens of phones. */
export const side = 512;

export const colors = {
  water: '#a9d4f2',
  town: '#ebe7de',
  houses: '#dcd6ca',
  park: '#cfe6bd',
  street: '#ffffff',
  streetEdge: '#d5cfc3',
  road: '#ffe08a',
  roadEdge: '#dfae4f',
  name: '#4a4a52',
  waterName: '#3f7fb0',
  halo: '#ffffffd0',
};

/** One tile: where it lies, and how to draw on it. */
export class Sheet {
  readonly canvas = createCanvas(side, side);
  readonly context: SKRSContext2D = this.canvas.getContext('2d');
  /** Pixels of a kilometre. */
  readonly km: number;
  readonly middle: Place;

  constructor(
    readonly zoom: number,
    readonly x: number,
    readonly y: number,
  ) {
    const lat = (Math.atan(Math.sinh(Math.PI * (1 - (2 * (y + 0.5)) / 2 ** zoom))) * 180) / Math.PI;
    this.middle = { lng: ((x + 0.5) / 2 ** zoom) * 360 - 180, lat };
    this.km = (side * 2 ** zoom) / (40_075 * Math.cos((lat * Math.PI) / 180));
    this.context.lineCap = this.context.lineJoin = 'round';
  }

  at(point: Position): [x: number, y: number] {
    const [x, y] = spotOf(placeOf(point as Point));
    return [(x * 2 ** this.zoom - this.x) * side, (y * 2 ** this.zoom - this.y) * side];
  }
  /** Whether a thing of that many kilometres around a place reaches the tile. */
  reaches(place: Place, km: number): boolean {
    const [x, y] = this.at([place.lng, place.lat]);
    const room = km * this.km;
    return x > -room && y > -room && x < side + room && y < side + room;
  }
  trace(lines: Position[][]) {
    this.context.beginPath();
    for (const line of lines)
      line.forEach((point, index) => {
        const [x, y] = this.at(point);
        if (index) this.context.lineTo(x, y);
        else this.context.moveTo(x, y);
      });
  }
  stroke(color: string, width: number) {
    this.context.strokeStyle = color;
    this.context.lineWidth = width;
    this.context.stroke();
  }
  fill(color: string) {
    this.context.fillStyle = color;
    this.context.fill();
  }
}
