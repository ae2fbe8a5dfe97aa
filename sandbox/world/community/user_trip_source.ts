import type { PictureKind } from '../../media/addresses';
import type { DaySource } from '../sources';

export interface UserTripSource {
  name: string;
  owner: string;
  destination: string;
  cover?: PictureKind;
  /** 2 customised by a designer, 3 made by the user. */
  type: 2 | 3;
  /** Days from today to the first day of the trip; negative when it has begun. */
  startsIn: number;
  /** The name of a template whose days are copied, or the trip's own days. */
  days: string | DaySource[];
  /** Places not yet put on a day. */
  planned?: string[];
  collaborators?: [nickName: string, active: boolean][];
  /** What the owner noted at places: text and pictures. */
  remarks?: Record<string, [content: string, ...pictures: PictureKind[]]>;
  /** What the owner noted on days, counted from 1. */
  dayNotes?: Record<number, [memo: string, ...pictures: PictureKind[]]>;
  settlementCurrency?: string;
  /** Type, minor units, currency, rate to the settlement currency, day of the trip, what for. */
  bills?: [type: string, val: number, currency: string, rate: number, day: number, desc: string][];
  pv: number;
}
