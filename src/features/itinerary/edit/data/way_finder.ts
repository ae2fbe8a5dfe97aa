import { Notifier } from '../../../../utils/notifier';
import { toast } from '../../../../utils/toast';
import { isRoutableMode } from '../../trip/data/trip_legs';
import type { PoiDirectionInfo } from '../../trip/data/trip_models';
import type { TravelLegDraft } from './open_sheet';

/** Milliseconds to wait for another choice before the way is looked up. */
const pause = 500;

interface WayState {
  way: TravelLegDraft;
  /** The number of searches without an answer yet. */
  searches: number;
}

/** The way from a stop to the next while the user changes it. */
export class WayFinder extends Notifier<WayState> {
  private isOpen = false;
  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor(
    way: TravelLegDraft,
    private readonly findWay: (travelMode: number) => Promise<PoiDirectionInfo | undefined>,
    private readonly onChange: (way: TravelLegDraft) => void,
  ) {
    super({ way, searches: 0 });
  }
  /** Call this when the sheet opens, and call the returned function when it closes. */
  open = () => {
    this.isOpen = true;
    return () => {
      this.isOpen = false;
      clearTimeout(this.timer);
    };
  };

  /** Takes the time and distance that the user types. */
  enter(change: Partial<Pick<TravelLegDraft, 'duration' | 'distance'>>) {
    this.change({ ...change, travelInfoEdited: true });
  }
  /** The old time and distance stay until the new ones arrive. Modes that cannot be looked up start with 0. */
  choose(travelMode: number) {
    if (travelMode === this.state.way.travelMode) return;
    clearTimeout(this.timer);
    if (isRoutableMode(travelMode)) {
      this.change({ travelMode, travelInfoEdited: false });
      const { way } = this.state;
      this.timer = setTimeout(() => this.find(way), pause);
    } else this.change({ travelMode, travelInfoEdited: false, duration: 0, distance: 0, path: [] });
  }
  /** Looks up the way. What the user has typed since then stays. */
  async find(asked = this.state.way) {
    this.set({ searches: this.state.searches + 1 });
    const found = await this.findWay(asked.travelMode);
    this.set({ searches: this.state.searches - 1 });
    const { way } = this.state;
    if (!this.isOpen || way.travelMode !== asked.travelMode) return;
    if (!found) return toast.text('获取路线信息失败，请稍候重试', 1000);
    const { duration = 0, distance = 0, path } = found;
    const isTyped = way.duration !== asked.duration || way.distance !== asked.distance; // the user has typed meanwhile
    this.change(isTyped ? { path } : { path, duration, distance, travelInfoEdited: false });
    toast.text(duration || distance ? '更新成功' : '暂无数据，请自行填写', 1000);
  }

  private change(change: Partial<TravelLegDraft>) {
    const way = { ...this.state.way, ...change };
    this.set({ way });
    this.onChange(way);
  }
}
