import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';
import { mediaAddress } from '../../platform/media_address';

/** Times are in milliseconds. */
interface VideoState {
  isLoaded: boolean;
  /** True until the video can start, and whenever it must wait for more data. */
  isLoading: boolean;
  isFailed: boolean;
  isPlaying: boolean;
  position: number;
  duration: number;
}

const notLoaded: VideoState = {
  isLoaded: false,
  isLoading: true,
  isFailed: false,
  isPlaying: false,
  position: 0,
  duration: 0,
};
const events = [
  'loadedmetadata',
  'durationchange',
  'play',
  'pause',
  'timeupdate',
  'seeking',
  'waiting',
  'playing',
  'ended',
  'error',
];

export interface Video extends VideoState {
  /** For the <video> that shows the picture. */
  ref: RefObject<HTMLVideoElement | null>;
  play: () => void;
  pause: () => void;
  /** Stays within the length of the video. Does nothing before the video is loaded. */
  seekTo: (position: number) => void;
  seekBy: (step: number) => void;
}

export const isPlaying = (video: HTMLVideoElement) => !video.paused && !video.ended && !video.error;

/** Loads the web address or file of the app that a text names. A blank text loads for ever. */
export function useVideo(url: string, onLoaded: (video: Video) => void): Video {
  const ref = useRef<HTMLVideoElement>(null);
  const [state, setState] = useState(notLoaded);

  const update = () => ref.current && setState(stateOf(ref.current));
  const seekTo = (position: number) => {
    if (!ref.current?.readyState) return;
    const { duration } = stateOf(ref.current);
    ref.current.currentTime = Math.min(Math.max(0, position), duration) / 1000;
    update();
  };
  const video: Video = {
    ...state,
    ref,
    play: () => ref.current?.play().catch(() => {}), // refused or paused: the user sees that nothing plays
    pause: () => ref.current?.pause(),
    seekTo,
    seekBy: step => ref.current && seekTo(ref.current.currentTime * 1000 + step),
  };

  const loaded = useEffectEvent(() => onLoaded(video));
  const changed = useEffectEvent(update);
  useEffect(() => {
    const element = ref.current;
    if (!element || !url.trim()) return;
    const removal = new AbortController();
    const { signal } = removal;
    element.addEventListener('loadedmetadata', () => loaded(), { signal });
    for (const event of events) element.addEventListener(event, () => changed(), { signal });
    mediaAddress(url).then(address => {
      if (!signal.aborted) element.src = address;
    });
    return () => {
      removal.abort();
      // Without this the browser goes on loading a video that nobody sees.
      element.removeAttribute('src');
      element.load();
    };
  }, [url]);
  return video;
}

const stateOf = (video: HTMLVideoElement): VideoState => ({
  isLoaded: video.readyState > 0,
  isLoading: video.readyState === 0 || (isPlaying(video) && video.readyState < HTMLMediaElement.HAVE_FUTURE_DATA),
  isFailed: video.error !== null,
  isPlaying: isPlaying(video),
  position: video.currentTime * 1000,
  duration: Number.isFinite(video.duration) ? video.duration * 1000 : 0,
});
