import { BackNavItem } from '../page_nav';
import { Spinner } from '../spinner';
import { useVideo } from './use_video';
import { VideoControlsBar } from './video_controls_bar';
import styles from './video_player.module.css';

interface Props {
  url: string;
  autoPlay: boolean;
  looping: boolean;
  muted: boolean;
  startPosition: number;
  /** Receives where the video stopped, or nothing when it had not even come to its start position. */
  onClose: (position?: number) => void;
}

/** Shows the whole picture, whatever the inline player cuts off. */
export function VideoFullscreenPage({ url, autoPlay, looping, muted, startPosition, onClose }: Props) {
  const video = useVideo(url, ({ seekTo, play }) => {
    if (startPosition > 0) seekTo(startPosition);
    if (autoPlay) play();
  });
  const { ref, isLoaded } = video;
  const close = () => onClose(isLoaded && ref.current ? ref.current.currentTime * 1000 : undefined);
  return (
    <div className={styles.fullscreen}>
      <video ref={ref} className={styles.picture} loop={looping} muted={muted} playsInline />
      {video.isLoading && (
        <div className={styles.loading}>
          <Spinner size={28} />
        </div>
      )}
      <div className={styles.back}>
        <BackNavItem onTap={close} />
      </div>
      {isLoaded && (
        <VideoControlsBar
          video={video}
          isFullscreen
          onToggle={video.isPlaying ? video.pause : video.play}
          onFullscreen={close}
        />
      )}
    </div>
  );
}
