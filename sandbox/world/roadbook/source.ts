import type { PictureKind } from '../../media/addresses';
import type { DaySource } from '../sources';

/** A roadbook that the operator's designers prepared for the main user. Things refer to each other by their Chinese name. */
export interface RoadbookSource {
  name: string;
  /** Parts separated by blanks. */
  subName: string;
  cover: PictureKind;
  /** Days from today to the first day; negative when it has begun. */
  startsIn: number;
  version: number;
  /** 1 跟队路书, 2 and 3 超级路书, 4 样例路书, 5 自由行路书. The user's list opens only those of type 3. */
  type: number;
  /** 3: it may no longer be read. */
  state?: number;
  /** Comma-separated. */
  label: string;
  /** 0 to 5. */
  travelLevel?: number;
  fitDate?: string;
  /** The designer's word on the whole journey. */
  tips: string[];
  /** Articles to read before the journey. */
  notices: string[];
  packing: [name: string, remark?: string][];
  documents: DocumentSource[];
  bills?: [type: string, val: number, currency: string, rate: number, day: number, desc: string][];
  /** The days, or the name of a designers' trip whose days are used. */
  days: BookDaySource[] | string;
}

/** Booking documents that belong together. */
export interface DocumentSource {
  /** 1 for the first day. */
  day: number;
  name: string;
  /** Addresses of pictures and PDF documents. */
  files: string[];
  /** The place that also shows these documents. */
  place?: string;
}

/** The places of a day are written as in trips (see `DaySource`), what the designer adds to them stands in `notes`. */
export interface BookDaySource extends Omit<DaySource, 'tips'> {
  cnName: string;
  cover: PictureKind;
  tipList: string[];
  notes?: Record<string, NoteSource>;
  /** Replaces the cities of the day's places. Cities that the sample world does not have get no weather. */
  cities?: string[];
}

export interface NoteSource {
  /** Replaces the place's own text. */
  intro?: string;
  /** Replaces the place's own tips. */
  tips?: string[];
  /** How many minutes one stays. Without it, the same as in trips. */
  minutes?: number;
  /** What one does there. `after` counts the minutes since the arrival. */
  actions?: [after: number, action: string, spendTime?: string][];
  /** A spoken explanation to hear on the way to the next place. */
  onTheWay?: string;
  /** Only for places that the designer has added. */
  type?: number;
  enName?: string;
  address?: string;
  phone?: string;
  hotelStar?: string;
  pictures?: PictureKind[];
  /** With tickets, the place is a transport that shows them. */
  tickets?: TicketSource[];
}

export interface TicketSource {
  kind: 'plane' | 'train' | 'ship' | 'bus';
  number: string;
  from: TicketEnd;
  to: TicketEnd;
}
/** Days count from the day of the roadbook on which the ticket stands: 0 is that day, -1 the one before. */
export type TicketEnd = [time: string, place: string, code: string, day?: number];
