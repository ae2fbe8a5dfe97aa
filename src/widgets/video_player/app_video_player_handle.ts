import { isPlaying } from './use_video';

/** A page gives this handle to a player. Through it the page can start, pause and ask the player. */
export class AppVideoPlayerHandle {
  private video?: HTMLVideoElement;

  get isPlaying() {
    return this.video !== undefined && isPlaying(this.video);
  }
  pause() {
    this.video?.pause();
  }
  play() {
    this.video?.play().catch(() => {}); // refused: the user sees that nothing plays
  }
  /** For the player. */
  attach(video: HTMLVideoElement) {
    this.video = video;
    return () => {
      if (this.video === video) this.video = undefined;
    };
  }
}
