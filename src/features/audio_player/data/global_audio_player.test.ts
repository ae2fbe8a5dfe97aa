import { beforeEach, expect, test } from 'vitest';
import type { AppAudioPlayerState, AudioPlayer } from '../../../platform/audio_player';
import { Events } from '../../../utils/events';
import {
  type AudioQueueItem,
  GlobalAudioPlayerController,
  isCurrentKey,
  showFloatingEntry,
} from './global_audio_player';

/** A player that loads and starts only when the test tells it to. */
class FakePlayer implements AudioPlayer {
  playerStateStream = new Events<AppAudioPlayerState>();
  positionStream = new Events<number>();
  durationStream = new Events<number | undefined>();
  errorStream = new Events();
  log: string[] = [];
  private waiting: { resolve: () => void; reject: (error: Error) => void }[] = [];

  setUrl = (url: string) => this.ask(`load ${url}`);
  play = () => this.ask('play');
  pause = async () => {
    this.log.push('pause');
    this.report(false, 'ready');
  };
  seek = async (position: number) => {
    this.log.push(`seek ${position}`);
  };
  stop = async () => {
    this.log.push('stop');
  };

  /** Ends the oldest open request. */
  async answer(error?: Error) {
    const { resolve, reject } = this.waiting.shift() as (typeof this.waiting)[number];
    if (error) reject(error);
    else resolve();
    await settled();
  }
  report(playing: boolean, processingState: AppAudioPlayerState['processingState']) {
    this.playerStateStream.emit({ playing, processingState });
  }
  /** Loads and starts the requested item. */
  async start() {
    await this.answer();
    this.durationStream.emit(60_000);
    this.report(true, 'ready');
    await this.answer();
  }
  private ask(what: string) {
    this.log.push(what);
    return new Promise<void>((resolve, reject) => this.waiting.push({ resolve, reject }));
  }
}

const settled = () => new Promise(resolve => setTimeout(resolve));
const broken = new Error('no network');
const item = (id: string): AudioQueueItem => ({ id, url: id, title: id, sourceType: 'poiExplain', extra: `uid-${id}` });
const queue = ['a', 'b', 'c'].map(item);

let player: FakePlayer;
let controller: GlobalAudioPlayerController;
beforeEach(() => {
  player = new FakePlayer();
  controller = new GlobalAudioPlayerController(player);
});

test.each([
  [0, 'a'],
  [7, 'c'],
  [-2, 'a'],
])('a queue started at %i begins with %s', (index, id) => {
  controller.playQueue(queue, index);
  expect(player.log).toEqual([`load ${id}`]);
  expect(showFloatingEntry(controller.state)).toBe(true);
});

test('a queue plays to its end and stops; then "play" starts its last item again', async () => {
  controller.playQueue(queue);
  for (const id of ['a', 'b', 'c']) {
    expect(isCurrentKey(controller.state, `poiExplain:uid-${id}`)).toBe(true);
    await player.start();
    player.positionStream.emit(60_200);
    expect(controller.state.position).toBe(60_000);
    player.report(true, 'completed');
    player.report(false, 'completed'); // the player reports the same end twice
  }
  expect(controller.state).toMatchObject({ currentIndex: 2, playing: false, processingState: 'completed' });
  expect(controller.state.position).toBe(60_000);
  expect(showFloatingEntry(controller.state)).toBe(false);

  player.log = [];
  controller.togglePlayPause();
  await settled();
  expect(player.log).toEqual(['seek 0', 'play']);
});

test('the failure of an item that was replaced does not touch the new one', async () => {
  controller.playQueue(queue);
  controller.playAt(1);
  await player.answer(broken);
  expect(controller.state).toMatchObject({ processingState: 'loading', errorMessage: undefined });
  await player.start();
  expect(controller.state).toMatchObject({ currentIndex: 1, playing: true });
  expect(player.log).toEqual(['load a', 'load b', 'play']);
});

test('a pause while the sound still loads shows no error, and the sound stays paused', async () => {
  controller.playQueue(queue);
  await player.answer();
  player.report(true, 'loading');
  controller.togglePlayPause();
  await player.answer(broken); // the engine cuts "play" short
  expect(controller.state).toMatchObject({ playing: false, errorMessage: undefined });
  expect(player.log).toEqual(['load a', 'play', 'pause']);
});

test('a failure is told once for each try', async () => {
  controller.playQueue(queue);
  await player.answer(broken);
  expect(controller.state).toMatchObject({ currentIndex: 0, processingState: 'idle', errorMessage: '音频播放失败' });
  controller.clearError();

  controller.togglePlayPause();
  player.errorStream.emit();
  controller.clearError();
  await player.answer(broken);
  expect(controller.state.errorMessage).toBeUndefined();
});

test('a closed session stays closed when late answers arrive, but a new session plays', async () => {
  controller.playQueue(queue);
  controller.openPanel();
  await controller.clearSession();
  await player.answer();
  expect(controller.state).toMatchObject({ currentItem: undefined, panelVisible: false, processingState: 'idle' });
  expect(player.log).toEqual(['load a', 'stop']);

  controller.clearSession();
  controller.playSingle(item('d'));
  await settled();
  expect(controller.state.currentItem?.id).toBe('d');
});
