import { Events } from '../utils/events';

/** In the place of the phone's player: it starts and stops at once. */
export class AppAudioPlayer {
  playerStateStream = new Events<object>();
  positionStream = new Events();
  durationStream = new Events();
  errorStream = new Events();
  setUrl = async () => {};
  play = async () => this.playerStateStream.emit({ playing: true, processingState: 'ready' });
  pause = async () => this.playerStateStream.emit({ playing: false, processingState: 'ready' });
}
