import { mediaAddress } from './media_address';

type AppAudioProcessingState = 'idle' | 'loading' | 'ready' | 'completed';

export interface AppAudioPlayerState {
  readonly playing: boolean;
  readonly processingState: AppAudioProcessingState;
}

interface Stream<T> {
  listen(listener: (event: T) => void): () => void;
}

/** What the app asks of the device's player for one sound at a time. Times are in milliseconds. */
export interface AudioPlayer {
  readonly playerStateStream: Stream<AppAudioPlayerState>;
  readonly positionStream: Stream<number>;
  /** Undefined while the length is unknown. */
  readonly durationStream: Stream<number | undefined>;
  /** A loaded sound has stopped because of an error. If loading fails, `setUrl` and `play` fail. */
  readonly errorStream: Stream<void>;
  /** Loads this sound in place of the last one. Resolves once it is loaded. */
  setUrl(url: string): Promise<void>;
  /** Resolves once the sound has started. */
  play(): Promise<void>;
  pause(): Promise<void>;
  seek(position: number): Promise<void>;
  stop(): Promise<void>;
}

/** The web engine's player. It asks the phone for the audio focus by itself whenever a sound starts. */
export class AppAudioPlayer implements AudioPlayer {
  private readonly audio = new Audio();
  private url = '';

  readonly playerStateStream = this.stream(
    ['loadstart', 'canplay', 'waiting', 'play', 'playing', 'pause', 'seeking', 'seeked', 'ended', 'emptied', 'error'],
    () => ({ playing: !this.audio.paused && !this.audio.error, processingState: this.processingState }),
  );
  readonly positionStream = this.stream(['timeupdate', 'seeking'], () => this.audio.currentTime * 1000);
  readonly durationStream = this.stream(['durationchange'], () => {
    const { duration } = this.audio;
    return Number.isFinite(duration) ? duration * 1000 : undefined;
  });
  readonly errorStream: Stream<void> = {
    listen: listener => this.on(['error'], () => this.audio.readyState > 0 && listener()),
  };

  /** Only one thing plays at a time: this sound or a video. */
  constructor() {
    const hasSound = (target: unknown) => target instanceof HTMLVideoElement && !target.muted;
    document.addEventListener('play', ({ target }) => hasSound(target) && this.audio.pause(), { capture: true });
    this.on(['play'], () => {
      for (const video of document.querySelectorAll('video')) if (hasSound(video)) video.pause();
    });
  }

  async setUrl(url: string) {
    this.stop();
    this.url = url;
    const address = await mediaAddress(url);
    if (this.url === url) {
      this.audio.src = address;
      await this.loaded();
    }
    if (this.url !== url) throw new Error('Another sound came meanwhile');
  }
  async play() {
    const { audio, url } = this;
    if (audio.error) {
      // After an error the element does nothing until it gets its address again.
      const position = audio.currentTime;
      await this.setUrl(url);
      audio.currentTime = position;
    }
    await audio.play();
  }
  async pause() {
    this.audio.pause();
  }
  async seek(position: number) {
    this.audio.currentTime = position / 1000;
  }
  async stop() {
    this.url = '';
    this.audio.removeAttribute('src');
    this.audio.load();
  }

  private get processingState(): AppAudioProcessingState {
    const { audio, url } = this;
    if (audio.error || !url) return 'idle';
    if (audio.ended) return 'completed';
    return audio.readyState >= audio.HAVE_FUTURE_DATA ? 'ready' : 'loading';
  }

  private loaded() {
    return new Promise<void>((resolve, reject) => {
      const end = this.on(['loadedmetadata', 'error'], () => {
        end();
        if (this.audio.error) reject(new Error(this.audio.error.message));
        else resolve();
      });
    });
  }
  private stream<T>(events: string[], read: () => T): Stream<T> {
    return { listen: listener => this.on(events, () => listener(read())) };
  }
  private on(events: string[], listener: () => void): () => void {
    for (const event of events) this.audio.addEventListener(event, listener);
    return () => {
      for (const event of events) this.audio.removeEventListener(event, listener);
    };
  }
}
