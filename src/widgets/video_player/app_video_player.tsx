import { Play } from 'lucide-react';
import { useEffect, useEffectEvent, useState } from 'react';
import { nav } from '../../navigation/navigator';
import { Spinner } from '../spinner';
import type { AppVideoPlayerHandle } from './app_video_player_handle';
import { useVideo } from './use_video';
import { type GestureOptions, useVideoGestures } from './use_video_gestures';
import { VideoControlsBar } from './video_controls_bar';
import { VideoFullscreenPage } from './video_fullscreen_page';
import styles from './video_player.module.css';

interface Props extends GestureOptions {
  /** A web address, or a file of the app: "file://…" or "/…". */
  url: string;
  autoPlay?: boolean;
  looping?: boolean;
  muted?: boolean;
  fit: 'cover' | 'contain';
  /** Whether the controls show once the video is loaded; a tap shows or hides them. */
  showControls?: boolean;
  showCenterPlayButton?: boolean;
  handle?: AppVideoPlayerHandle;
  /** Called just before the user starts the video with the player's own buttons. */
  onPlay?: () => void;
  onPlayingChanged?: (isPlaying: boolean) => void;
}

/** A video in the box that the page gives it. The page pauses it through the handle when it is left. */
export function AppVideoPlayer(props: Props) {
  return <Player key={props.url.trim()} {...props} />; // another video gets a new player
}

function Player(props: Props) {
  const { url, autoPlay = false, looping = false, muted = false, fit, showControls = true, handle } = props;
  const video = useVideo(url, ({ play }) => autoPlay && play());
  const { ref, isLoaded, isPlaying } = video;
  const { fingers, wasHeld, fastForwardSpeed } = useVideoGestures(video, props);
  const [areControlsVisible, setControlsVisible] = useState(showControls);

  useEffect(() => (ref.current ? handle?.attach(ref.current) : undefined), [handle, ref]);
  const report = useEffectEvent((playing: boolean) => props.onPlayingChanged?.(playing));
  useEffect(() => {
    if (isLoaded) report(isPlaying);
  }, [isLoaded, isPlaying]);

  const toggle = () => {
    if (isPlaying) return video.pause();
    props.onPlay?.();
    video.play();
  };
  const openFullscreen = async () => {
    const startPosition = (ref.current?.currentTime ?? 0) * 1000;
    video.pause();
    const page = { url, looping, muted, autoPlay: isPlaying || autoPlay, startPosition };
    const position = await nav.pushPage<number>(close => <VideoFullscreenPage {...page} onClose={close} />);
    if (position !== undefined) video.seekTo(position);
    if (isPlaying) video.play();
  };

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: shortcuts for what the controls do as well
    <div className={styles.player} {...fingers} onContextMenu={event => event.preventDefault()}>
      <video ref={ref} className={styles.picture} style={{ objectFit: fit }} loop={looping} muted={muted} playsInline />
      {video.isLoading && (
        <div className={styles.loading}>
          <Spinner size={28} />
        </div>
      )}
      {video.isFailed && <p className={styles.failure}>视频加载失败</p>}
      <button
        type="button"
        className={styles.surface}
        aria-label={areControlsVisible ? '隐藏控制栏' : '显示控制栏'}
        onClick={() => wasHeld.current || setControlsVisible(!areControlsVisible)}
      />
      {props.showCenterPlayButton && isLoaded && !isPlaying && (
        <button type="button" className={styles.centerButton} aria-label="播放视频" onClick={toggle}>
          <Play size={28} fill="currentColor" />
        </button>
      )}
      {areControlsVisible && isLoaded && (
        <VideoControlsBar video={video} onToggle={toggle} onFullscreen={openFullscreen} />
      )}
      {fastForwardSpeed && (
        <p className={styles.speed}>{fastForwardSpeed.toFixed(Number.isInteger(fastForwardSpeed) ? 0 : 1)}x 快进中</p>
      )}
    </div>
  );
}
