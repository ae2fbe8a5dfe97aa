/*
 * Keeps one queue of recordings with its playback state, and turns commands and player events into
 * new states. Each change of the current item passes through switchTo, which publishes the new
 * item as loading before the player gets its address and the order to play. In the other
 * direction, the player's streams bring back progress, duration, errors and the end of an item,
 * which starts the next item if there is one. The small functions beside the class derive answers
 * for the pages from the state alone.
 */
import { AppAudioPlayer, type AppAudioPlayerState, type AudioPlayer } from '../../../platform/audio_player';
import { LatestWork, type Step } from '../../../utils/latest_work';
import { Notifier, provider } from '../../../utils/notifier';

export type AudioSourceType =
  | 'articleAudio'
  | 'destinationCityExplain'
  | 'destinationExplain'
  | 'poiExplain'
  | 'roadbookExplain'
  | 'tripDetailExplain'
  | 'tripExplain';

export interface AudioQueueItem {
  /** Unique within a queue. */
  readonly id: string;
  readonly url: string;
  readonly title: string;
  readonly sourceType: AudioSourceType;
  /** The uid of the recording. */
  readonly extra: string;
}

/** Times are in milliseconds. */
export interface GlobalAudioPlayerState extends AppAudioPlayerState {
  readonly queue: readonly AudioQueueItem[];
  /** -1 without a current item. */
  readonly currentIndex: number;
  readonly currentItem?: AudioQueueItem;
  readonly position: number;
  /** 0 while it is unknown. */
  readonly duration: number;
  readonly panelVisible: boolean;
  /** A message that was not shown yet. */
  readonly errorMessage?: string;
}

/** Pages compare this key to find their current row. */
export const playbackKey = ({ sourceType, extra }: Pick<AudioQueueItem, 'sourceType' | 'extra'>) =>
  `${sourceType}:${extra}`;
export const isCurrentKey = ({ currentItem }: GlobalAudioPlayerState, key: string) =>
  currentItem !== undefined && playbackKey(currentItem) === key;

export const hasNext = ({ currentIndex, queue }: GlobalAudioPlayerState) =>
  currentIndex >= 0 && currentIndex < queue.length - 1;
export const hasPrevious = ({ currentIndex }: GlobalAudioPlayerState) => currentIndex > 0;
/** A paused, finished or failed session has no floating disc. */
export const showFloatingEntry = (state: GlobalAudioPlayerState) => !state.panelVisible && isActive(state);
/** Whether something plays, or will play in a moment. */
export const isActive = ({ currentItem, playing, processingState }: GlobalAudioPlayerState) =>
  currentItem !== undefined && (playing || processingState === 'loading');

/**
 * Both optional fields are written out as undefined because set merges partial states: a missing
 * key would let the last item or message survive a reset.
 */
const noSession: GlobalAudioPlayerState = {
  queue: [],
  currentIndex: -1,
  currentItem: undefined,
  playing: false,
  processingState: 'idle',
  position: 0,
  duration: 0,
  panelVisible: false,
  errorMessage: undefined,
};

/** The app's audio player. Its one queue holds explanations or the audio of articles. */
export class GlobalAudioPlayerController extends Notifier<GlobalAudioPlayerState> {
  /** The latest request to the player. */
  private readonly requests = new LatestWork();
  /** The player may report the end of an item several times. Only the first report counts. */
  private isEndHandled = false;

  constructor(private readonly player: AudioPlayer = new AppAudioPlayer()) {
    super(noSession);
    player.playerStateStream.listen(event => this.handlePlayerState(event));
    player.errorStream.listen(() => this.fail());
    player.positionStream.listen(position => {
      // A duration of 0 means unknown, so clamping to it would hold the position at 0. Once 60000
      // is known, a report of 60040 becomes 60000.
      const { duration } = this.state;
      this.set({ position: duration > 0 ? Math.min(position, duration) : position });
    });
    player.durationStream.listen(duration => duration !== undefined && this.set({ duration }));
  }

  /**
   * An empty list leaves the present session untouched. The start is clamped into the list: with 3
   * items, 7 becomes 2 and -1 becomes 0. The copy keeps later changes to the caller's array out of
   * the state.
   */
  async playQueue(items: readonly AudioQueueItem[], startIndex = 0) {
    if (items.length) await this.switchTo(Math.max(0, Math.min(startIndex, items.length - 1)), [...items]);
  }
  playSingle(item: AudioQueueItem) {
    return this.playQueue([item]);
  }
  async playAt(index: number) {
    if (this.state.queue[index]) await this.switchTo(index);
  }
  async playNext() {
    if (hasNext(this.state)) await this.switchTo(this.state.currentIndex + 1);
  }
  async playPrevious() {
    if (hasPrevious(this.state)) await this.switchTo(this.state.currentIndex - 1);
  }

  async togglePlayPause() {
    const { currentItem, playing, processingState } = this.state;
    if (!currentItem) return;
    await this.request(async step => {
      if (playing) return step(this.player.pause());
      // handleEnd left the position at the end of the item, so a replay has to go back to the
      // start first.
      if (processingState === 'completed') await step(this.player.seek(0));
      await step(this.player.play());
    });
  }
  async seek(position: number) {
    if (!this.state.currentItem) return;
    const work = this.requests.join(async step => {
      await step(this.player.seek(position));
      this.set({ position });
    });
    await work.catch(() => this.fail());
  }

  /** Stops the player and empties the queue. */
  clearSession() {
    return this.request(async step => {
      // A failed stop is ignored, so that the queue is emptied either way.
      await step(this.player.stop().catch(() => {}));
      this.set(noSession);
    });
  }

  openPanel() {
    if (this.state.currentItem) this.set({ panelVisible: true });
  }
  closePanel() {
    if (this.state.panelVisible) this.set({ panelVisible: false });
  }
  clearError() {
    if (this.state.errorMessage) this.set({ errorMessage: undefined });
  }

  /**
   * Callers must pass an index inside the queue, since the cast would hide a missing item.
   * Spreading noSession resets position, duration and message, while panelVisible is carried over
   * so that an open player stays open.
   */
  private async switchTo(currentIndex: number, queue = this.state.queue) {
    const currentItem = queue[currentIndex] as AudioQueueItem;
    const { panelVisible } = this.state;
    this.set({ ...noSession, queue, currentIndex, currentItem, panelVisible, processingState: 'loading' });
    await this.request(async step => {
      await step(this.player.setUrl(currentItem.url));
      await step(this.player.play());
    });
  }

  private async request(work: (step: Step) => Promise<void>) {
    this.clearError();
    await this.requests.run(work).catch(() => this.fail());
  }
  /**
   * The queue and the current item stay, so the user can still pick a row again. With playing
   * false and the state idle, isActive turns false and the floating disc goes away.
   */
  private fail() {
    this.requests.end(); // one message is enough when the player reports a failure twice
    this.set({ playing: false, processingState: 'idle', errorMessage: '音频播放失败' });
  }

  /**
   * For the reports completed, completed, loading, the first calls handleEnd, the second is
   * dropped, and the third clears the flag for the next end. The flag must be read before it is
   * overwritten.
   */
  private handlePlayerState({ playing, processingState }: AppAudioPlayerState) {
    const isEnd = processingState === 'completed';
    const isFirstReport = isEnd && !this.isEndHandled;
    this.isEndHandled = isEnd;
    if (!isEnd) this.set({ playing, processingState });
    else if (isFirstReport) this.handleEnd();
  }
  private handleEnd() {
    if (hasNext(this.state)) this.playNext();
    else this.set({ playing: false, processingState: 'completed', position: this.state.duration });
  }
}

export const globalAudioPlayerControllerProvider = provider(() => new GlobalAudioPlayerController());
