import type { PoiAroundPageArgs, PoiAroundPoint } from '../../../navigation/route_types';
import { LatestWork } from '../../../utils/latest_work';
import { family, Notifier } from '../../../utils/notifier';
import type { PathPoint } from '../../../utils/route_line';
import { type DestinationApi, destinationApiProvider } from '../../destination/data/destination_api';
import { placeType } from './place_types';
import type { DestinationPoiAroundItem } from './poi_around_models';

/** The kinds of facilities, in the order of their tabs. */
export const facilityTypes = [
  { type: placeType.sight, label: '景 点' },
  { type: placeType.food, label: '美 食' },
  { type: placeType.stay, label: '酒 店' },
  { type: placeType.shopping, label: '购 物' },
  { type: 100, label: '加油站' },
  { type: 101, label: '充电站' },
  { type: 102, label: '厕 所' },
  { type: 104, label: '停 车' },
] as const;

interface Point {
  readonly poiUid: string;
  readonly lat: number;
  readonly lng: number;
}
/** Where to search for facilities: around a place, or along a leg of a trip. */
export interface PoiAroundQuery {
  readonly mode: PoiAroundPageArgs['mode'];
  readonly start: Point;
  readonly end?: Point;
  readonly travelMode?: number;
  /** The kind of facilities that is shown first. */
  readonly type: number;
}

const pointOf = ({ poiUid, lat, lng }: PoiAroundPoint): Point => ({ poiUid, lat, lng });
/** Identifies a query. The names of the places do not matter. */
export const queryKey = ({ mode, start, end, travelMode, type = 1 }: Omit<PoiAroundPageArgs, 'showExpanded'>) =>
  JSON.stringify({
    mode,
    start: pointOf(start),
    end: end && pointOf(end),
    travelMode,
    type,
  } satisfies PoiAroundQuery);

export interface PoiAroundState {
  readonly status: 'loading' | 'loaded' | 'failed';
  readonly error?: unknown;
  readonly type: number;
  /** While another kind loads, this is still the old list. */
  readonly list: readonly DestinationPoiAroundItem[];
  /** The line of the leg on the map. */
  readonly path: readonly PathPoint[];
}

/** Facilities of one kind, near a place or along a leg. Kept until the app ends. */
export class PoiAroundNotifier extends Notifier<PoiAroundState> {
  private readonly lists = new LatestWork();
  private needsList = true;
  private needsPath: boolean;

  constructor(
    private readonly api: Pick<DestinationApi, 'getPoiAroundList' | 'getPoiAroundPath'>,
    private readonly query: PoiAroundQuery,
  ) {
    super({ status: 'loading', type: query.type, list: [], path: [] });
    this.needsPath = query.mode === 'routeAround';
  }

  /** Loads what is still missing. */
  open() {
    if (this.needsList) this.loadAroundList();
    if (this.needsPath) this.loadAroundPath();
  }
  /** Shows another kind of facilities. If the present one has failed, it is loaded again. */
  setType(type: number) {
    if (type === this.state.type && !this.needsList) return;
    this.set({ type });
    this.loadAroundList();
  }

  loadAroundList() {
    const { mode, start, end, travelMode } = this.query;
    this.needsList = false;
    if (mode === 'routeAround' && !end) return this.set({ status: 'loaded' });
    this.set({ status: 'loading' });
    return this.lists.run(async step => {
      try {
        const leg = { tLat: end?.lat, tLng: end?.lng, travelMode: travelMode?.toString() };
        const { data } = await step(this.api.getPoiAroundList(this.state.type, start.lat, start.lng, leg));
        const isEnd = (poiUid: string) => poiUid !== '' && (poiUid === start.poiUid || poiUid === end?.poiUid);
        this.set({ status: 'loaded', list: data.filter(({ poiUid }) => !isEnd(poiUid)) });
      } catch (error) {
        this.needsList = true;
        this.set({ status: 'failed', error, list: [] }); // for example, petrol stations must not be listed under "厕 所"
      }
    });
  }
  private async loadAroundPath() {
    const { start, end, travelMode } = this.query;
    if (!end) return;
    this.needsPath = false;
    try {
      const { lat, lng } = start;
      const { data } = await this.api.getPoiAroundPath(travelMode?.toString(), lat, lng, end.lat, end.lng);
      this.set({ path: data });
    } catch {
      this.needsPath = true;
    }
  }
}

const make = (key: string) => new PoiAroundNotifier(destinationApiProvider(), JSON.parse(key) as PoiAroundQuery);
/** The keys come from `queryKey`. */
export const poiAroundProvider = family(make);
/** The same for the pages of places, which search separately. */
export const destinationPoiAroundProvider = family(make);
