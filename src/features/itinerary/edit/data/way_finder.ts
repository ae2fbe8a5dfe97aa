import { Notifier } from '../../../../utils/notifier';
import { toast } from '../../../../utils/toast';
import { isRoutableMode } from '../../trip/data/trip_legs';
import type { PoiDirectionInfo } from '../../trip/data/trip_models';
import type { TravelLegDraft } from './open_sheet';

/** So long it waits for another choice before it looks for the way, in milliseconds. */
const pause = 500;

interface WayState {
  way: TravelLegDraft;
  /** How many answers are on their way. */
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
  /** Answers arrive until what it gives is called. */
  open = () => {
    this.isOpen = true;
    return () => {
      this.isOpen = false;
      clearTimeout(this.timer);
    };
  };

  /** What the user knows better. */
  enter(change: Partial<Pick<TravelLegDraft, 'duration' | 'distance'>>) {
    this.change({ ...change, travelInfoEdited: true });
  }
  /** Time and distance stay until those of the new mode come; where nobody knows them, the user enters them. */
  choose(travelMode: number) {
    if (travelMode === this.state.way.travelMode) return;
    clearTimeout(this.timer);
    if (isRoutableMode(travelMode)) {
      this.change({ travelMode, travelInfoEdited: false });
      const { way } = this.state;
      this.timer = setTimeout(() => this.find(way), pause);
    } else this.change({ travelMode, travelInfoEdited: false, duration: 0, distance: 0, path: [] });
  }
  /** What was typed since the way was `asked` for stays. */
  async find(asked = this.state.way) {
    this.set({ searches: this.state.searches + 1 });
    const found = await this.findWay(asked.travelMode);
    this.set({ searches: this.state.searches - 1 });
    const { way } = this.state;
    if (!this.isOpen || way.travelMode !== asked.travelMode) return;
    if (!found) return toast.text('获取路线信息失败，请稍候重试', 1000);
    const { duration = 0, distance = 0, path } = found;
    const isTyped = way.duration !== asked.duration || way.distance !== asked.distance; // meanwhile: it stays
    this.change(isTyped ? { path } : { path, duration, distance, travelInfoEdited: false });
    toast.text(duration || distance ? '更新成功' : '暂无数据，请自行填写', 1000);
  }

  private change(change: Partial<TravelLegDraft>) {
    const way = { ...this.state.way, ...change };
    this.set({ way });
    this.onChange(way);
  }
}
